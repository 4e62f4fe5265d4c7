import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { AddOnItem } from '../../../travel/add-ons/add-on-segment';
import { SegmentWalk } from '../frame/steps/segment-walk';
import { type ItemOffer, linesOf, optionsOf } from './items/meal-options';
import { mealFlow } from './meal-flow';

/** What the meal steps share: the segment in hand, its offer, and the ticks, which count once they are saved. */
@Injectable()
export class MealStore {
  readonly #pageState = inject(PageStateService);

  readonly handover = this.#pageState.read(mealFlow.handover)!;
  readonly walk = new SegmentWalk([this.handover.segments, this.handover.segmentReturn], {
    from: this.handover.startingSegmentIndex,
    isEdit: !!this.handover.selectedSegment,
    liftStatusCheckReturn: this.handover.liftStatusCheckReturn,
  });
  /** It stays when the segment changes. */
  readonly paxIndex = signal(0);
  /** Missing until the airline has answered for the segment in hand. */
  readonly paxSsr = linkedSignal<unknown, ItemOffer | undefined>({
    source: this.walk.stop,
    computation: () => undefined,
  });

  readonly passengers = computed(() => this.walk.stop()?.segment.passenggers ?? []);
  /** They start from the hub's records, so that a visit never takes away what it didn't touch. */
  readonly #ticks = linkedSignal((): (readonly string[])[] =>
    this.passengers().map(({ mealSsrCodes }) => mealSsrCodes.map(({ ssrCode }) => ssrCode)),
  );
  readonly #options = computed(() => {
    const offer = this.paxSsr();
    const { takeOutMeals } = this.handover;
    return (
      offer &&
      this.passengers().map((passenger) =>
        optionsOf(offer, passenger).filter(
          ({ ssrCode, price }) => price > 0 && !takeOutMeals.includes(ssrCode),
        ),
      )
    );
  });

  /** Of the selected passenger. */
  readonly listMeal = computed(() => this.#options()?.[this.paxIndex()] ?? []);
  readonly ticked = computed(() => this.#ticks()[this.paxIndex()] ?? []);
  /** What a save would write, for each passenger. */
  readonly selectedPaxMeals = computed(
    (): AddOnItem[][] =>
      this.#options()?.map((options, index) => linesOf(options, this.#ticks()[index]!)) ??
      this.passengers().map(({ mealSsrCodes }) => mealSsrCodes),
  );

  tick(codes: readonly string[]): void {
    this.#ticks.update((ticks) => ticks.with(this.paxIndex(), codes));
  }

  save(): void {
    const { segment } = this.walk.stop()!;
    const meals = this.selectedPaxMeals();
    segment.passenggers.forEach((passenger, index) => (passenger.mealSsrCodes = meals[index]!));
    this.#pageState.publishUpdate({ status: 'meals', state: 'add', data: segment });
  }
}
