import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import {
  type BagOption,
  bagOptions,
  isBooked,
  noBagQuestion,
  pickAmong,
  withPick,
} from '../../../seats/bags/bag-options';
import type { PaxHeaderData } from '../../../shared/passenger-header/mmb-header-pax.component';
import { injectIsMember } from '../../../shared/passenger-name';
import { injectFlowExit } from '../frame/add-on-flow';
import { injectSegmentOffer } from '../frame/segment-offer';
import { baggageFlow } from './baggage-flow';

/** One bag for each passenger of a journey. The picks reach the hub's record only when they are saved. */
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
  /** In the order of the passengers. */
  readonly #picks = linkedSignal(() =>
    this.#passengers.map(({ bagSsrs }) => pickAmong(this.#options(), bagSsrs)),
  );

  readonly state = this.#offer.state;
  readonly paxIndex = signal(0);
  /** Kilograms that the member's tier adds. */
  readonly extraBaggage = this.#passengers.some(injectIsMember())
    ? (this.handover.benefitByTier?.extraBaggage ?? 0)
    : 0;

  readonly listBag = computed(() =>
    this.#options().map((option) => ({
      option,
      isChoosen: option === this.#picks()[this.paxIndex()],
      isBooked: isBooked(this.#passengers[this.paxIndex()]!.bagSsrs, option.ssrCode),
    })),
  );
  readonly dataHeader = computed((): PaxHeaderData => ({
    departure: this.handover.dep,
    arrival: this.handover.arr,
    passengers: this.#passengers,
    selectedPaxInfo: this.#picks().map((pick) => ({
      names: pick ? [pick.name] : [],
      totalPrice: pick?.price ?? 0,
    })),
    bundlingName: this.handover.classFlight,
  }));

  constructor() {
    this.load();
  }

  load(): void {
    this.#offer.load(this.handover.segment, this.handover.requestBooking.Signature);
  }

  /** A second tap on the pick takes it back. */
  toggle(option: BagOption): void {
    const index = this.paxIndex();
    this.#picks.update((picks) => picks.with(index, picks[index] === option ? undefined : option));
  }

  /** Bags that didn't load keep nobody from the next flight, and cost no earlier pick. */
  async save(): Promise<void> {
    if (this.state() === 'failed') return this.#moveOn();
    await this.#saving.run(async () => {
      const picks = this.#picks();
      const hasBags = picks.some(Boolean);
      if (!hasBags && !(await this.#overlays.confirm(...noBagQuestion))) return;
      if (this.#life.destroyed) return;

      for (const [index, passenger] of this.#passengers.entries())
        passenger.bagSsrs = withPick(passenger.bagSsrs, picks[index]);
      const data = this.handover.segment;
      this.#pageState.publishUpdate({ status: 'baggage', state: hasBags ? 'add' : 'delete', data });
      this.#moveOn();
    });
  }

  #moveOn(): void {
    this.#exit(this.handover.isHaveNextFlight ? 'NEXTFLIGHT' : 'MMB');
  }

  close(): void {
    this.#exit();
  }
}
