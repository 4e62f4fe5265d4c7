import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { Handover } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { AddOnItem } from '../../../travel/add-ons/add-on-segment';
import { SegmentWalk } from '../frame/steps/segment-walk';
import { type ItemOffer, linesOf, type MealOption, optionsOf } from './items/meal-options';
import { mealFlow } from './meal-flow';

/** What the airline has answered, by segment and passenger: who opens the flow again doesn't wait for it again. */
const MEAL_OFFERS = new Handover<{ tmpPassengerMeals: Partial<Record<string, ItemOffer>> }>([
  'tmpPassengerMeals',
]);

/** What the meal steps share: the segment in hand, its offer, and the ticks, which count once they are saved. */
@Injectable()
export class MealStore {
  readonly #pageState = inject(PageStateService);

  readonly handover = this.#pageState.read(mealFlow.handover)!;
  readonly walk = new SegmentWalk([this.handover.segments], {
    from: this.handover.selectedSegment,
    isEdit: !!this.handover.selectedSegment,
  });
  /** It stays when the segment changes. */
  readonly paxIndex = signal(0);

  readonly passengers = computed(() => this.walk.stop()?.segment.passenggers ?? []);
  /** They start from the hub's records, so that a visit never takes away what it didn't touch. */
  readonly #ticks = linkedSignal((): (readonly string[])[] =>
    this.passengers().map(({ mealSsrCodes }) => mealSsrCodes.map(({ ssrCode }) => ssrCode)),
  );
  readonly #offers = signal(this.#pageState.peek(MEAL_OFFERS).tmpPassengerMeals ?? {});
  /** By passenger; missing until the airline has answered for that passenger on the segment in hand. */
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
  /** The names of those on the booking, which aren't offered again. */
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

  /** Names a passenger on the segment in hand. */
  placeOf(paxIndex: number): string {
    return `${this.walk.stop()?.segment.segmentSellKey} ${paxIndex}`;
  }
}
