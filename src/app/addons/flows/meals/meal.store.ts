import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { Handover } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { AddOnItem } from '../../../travel/add-ons/add-on-segment';
import { SegmentWalk } from '../frame/steps/segment-walk';
import { type ItemOffer, linesOf, type MealOption, optionsOf } from './items/meal-options';
import { mealFlow } from './meal-flow';

/** The airline's answers by segment and passenger, kept for when the flow is opened again. */
const MEAL_OFFERS = new Handover<{ tmpPassengerMeals: Partial<Record<string, ItemOffer>> }>([
  'tmpPassengerMeals',
]);

/** The state of the meal steps: the current segment, its offer, and the ticks, which count once saved. */
@Injectable()
export class MealStore {
  readonly #pageState = inject(PageStateService);

  readonly handover = this.#pageState.read(mealFlow.handover)!;
  readonly walk = new SegmentWalk([this.handover.segments], {
    from: this.handover.selectedSegment,
    isEdit: !!this.handover.selectedSegment,
  });
  /** Not reset when the segment changes. */
  readonly paxIndex = signal(0);

  readonly passengers = computed(() => this.walk.stop()?.segment.passenggers ?? []);
  /** By passenger. Begin with the hub's choices, so that a visit removes only what is unticked. */
  readonly #ticks = linkedSignal((): (readonly string[])[] =>
    this.passengers().map(({ mealSsrCodes }) => mealSsrCodes.map(({ ssrCode }) => ssrCode)),
  );
  readonly #offers = signal(this.#pageState.peek(MEAL_OFFERS).tmpPassengerMeals ?? {});
  /** By passenger. Undefined until the airline has answered for the passenger on the current segment. */
  readonly #options = computed(() =>
    this.passengers().map((passenger, index): MealOption[] | undefined => {
      const offer = this.#offers()[this.placeOf(index)];
      return (
        offer &&
        optionsOf(offer, passenger).filter(
          ({ ssrCode, price }) => price > 0 && !this.handover.takeOutMeals.includes(ssrCode),
        )
      );
    }),
  );

  /** Of the selected passenger. */
  readonly hasOffer = computed(() => !!this.#options()[this.paxIndex()]);
  readonly listMeal = computed(() => this.#options()[this.paxIndex()] ?? []);
  /** The names of the meals in the booking, which aren't offered again. */
  readonly heldMeals = computed(() => {
    const { mealBought = [] } = this.passengers()[this.paxIndex()] ?? {};
    const [segment] = this.#offers()[this.placeOf(this.paxIndex())]?.ssrSegments ?? [];
    return (segment?.availablePaxSsrList ?? [])
      .filter(({ ssrCode }) => mealBought.includes(ssrCode))
      .map(({ ssrName }) => ssrName);
  });
  readonly ticked = computed(() => this.#ticks()[this.paxIndex()] ?? []);
  /** What a save would write, for each passenger. */
  readonly selectedPaxMeals = computed((): AddOnItem[][] =>
    this.passengers().map(({ mealSsrCodes }, index) => {
      const options = this.#options()[index];
      return options ? linesOf(options, this.#ticks()[index]!) : mealSsrCodes;
    }),
  );

  takeOffer(paxIndex: number, paxSsr: ItemOffer): void {
    this.#offers.update((offers) => ({ ...offers, [this.placeOf(paxIndex)]: paxSsr }));
    this.#pageState.merge(MEAL_OFFERS, { tmpPassengerMeals: this.#offers() });
  }

  tick(codes: readonly string[]): void {
    this.#ticks.update((ticks) => ticks.with(this.paxIndex(), codes));
  }

  save(): void {
    const { segment } = this.walk.stop()!;
    const meals = this.selectedPaxMeals();
    segment.passenggers.forEach((passenger, index) => (passenger.mealSsrCodes = meals[index]!));
    this.#pageState.publishUpdate({ status: 'meals', state: 'add', data: segment });
  }

  /** The key of a passenger on the current segment, in `MEAL_OFFERS`. */
  placeOf(paxIndex: number): string {
    return `${this.walk.stop()?.segment.segmentSellKey} ${paxIndex}`;
  }
}
