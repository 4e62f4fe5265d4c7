import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import {
  type BagOption,
  bagOptions,
  noBagQuestion,
  pickAmong,
  withPick,
} from '../../../seats/bags/bag-options';
import type { PaxHeaderData } from '../../../shared/passenger-header/mmb-header-pax.component';
import { injectIsMember } from '../../../shared/passenger-name';
import { type BagSsr, isHeld } from '../../../travel/add-ons/add-on-segment';
import { injectFlowExit } from '../frame/add-on-flow';
import { injectSegmentOffer } from '../frame/segment-offer';
import { baggageFlow } from './baggage-flow';

/**
 * Lets each passenger of a journey choose one more bag, besides those in the booking. The hub's records
 * change only when the choices are saved.
 */
@Injectable()
export class BaggageStore {
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #life = inject(DestroyRef);
  readonly #exit = injectFlowExit();
  readonly #saving = new OneAtATime();

  readonly handover = this.#pageState.read(baggageFlow.handover)!;
  readonly #passengers = this.handover.segment.passenggers;

  readonly #options = signal<readonly BagOption[]>([]);
  readonly #offer = injectSegmentOffer('getXtraBagsAvailability', (answer) =>
    this.#options.set(bagOptions(answer).sort((one, other) => one.price - other.price)),
  );
  /** The chosen bag of each passenger. */
  readonly #picks = linkedSignal(() =>
    this.#passengers.map(({ bagSsrs }) => pickAmong(this.#options(), bagSsrs)),
  );

  /** All bags of each passenger, with the chosen one. */
  readonly #bags = computed(() =>
    this.#passengers.map(({ bagSsrs }, index) => withPick(bagSsrs, this.#picks()[index])),
  );

  readonly state = this.#offer.state;
  readonly paxIndex = signal(0);
  /** Kilograms that the member's tier adds. */
  readonly extraBaggage = this.#passengers.some(injectIsMember())
    ? (this.handover.benefitByTier?.extraBaggage ?? 0)
    : 0;

  readonly listBag = computed(() =>
    this.#options().map((option) => {
      const bag = this.#bags()[this.paxIndex()]!.find(({ ssrCode }) => ssrCode === option.ssrCode);
      return { option, isChoosen: !!bag, isBooked: !!bag && isHeld(bag) };
    }),
  );
  readonly dataHeader = computed((): PaxHeaderData => ({
    departure: this.handover.dep,
    arrival: this.handover.arr,
    passengers: this.#passengers,
    selectedPaxInfo: this.#bags().map((bags) => ({
      names: this.#namesOf(bags),
      totalPrice: bags.reduce((sum, { price }) => sum + price, 0),
    })),
    bundlingName: this.handover.classFlight,
  }));

  constructor() {
    this.load();
  }

  load(): void {
    this.#offer.load(this.handover.segment, this.handover.requestBooking.Signature);
  }

  /** A second tap on the chosen bag removes it. */
  toggle(option: BagOption): void {
    const index = this.paxIndex();
    this.#picks.update((picks) => picks.with(index, picks[index] === option ? undefined : option));
  }

  /** If the bags couldn't be loaded, goes on to the next flight and keeps earlier choices. */
  async save(): Promise<void> {
    if (this.state() === 'failed') return this.#moveOn();
    await this.#saving.run(async () => {
      const bags = this.#bags();
      const hasBags = bags.some(({ length }) => length);
      if (!hasBags && !(await this.#overlays.confirm(...noBagQuestion))) return;
      if (this.#life.destroyed) return;

      this.#passengers.forEach((passenger, index) => (passenger.bagSsrs = bags[index]!));
      const data = this.handover.segment;
      this.#pageState.publishUpdate({ status: 'baggage', state: hasBags ? 'add' : 'delete', data });
      this.#moveOn();
    });
  }

  /** Several bags are shown by their weights: their names wouldn't fit the tab. */
  #namesOf(bags: readonly BagSsr[]): string[] {
    const name =
      bags.length === 1 && this.#options().find(({ ssrCode }) => ssrCode === bags[0]!.ssrCode)?.name;
    const weights = bags.map(({ totalWeight }) => totalWeight).join(' + ');
    return bags.length ? [name || `${weights} Kg`] : [];
  }

  #moveOn(): void {
    this.#exit(this.handover.isHaveNextFlight ? 'NEXTFLIGHT' : 'MMB');
  }

  close(): void {
    this.#exit();
  }
}
