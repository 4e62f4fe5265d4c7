import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { SeatPolicy } from '../../../seats/session/seat-policy';
import { SeatSegmentSession } from '../../../seats/session/seat-segment-session';
import { injectIsMember } from '../../../shared/passenger-name';
import { injectFlowExit } from '../frame/add-on-flow';
import { seatDiscount } from './seat-discount';
import { seatFlow } from './seat-flow';

const policy: SeatPolicy = {
  assignsAtOnce: true,
  cancelsZone: true,
  knowsFare: true,
  showsUnpricedSeats: true,
  prefersMember: true,
};

/** Goes through a journey's segments, each with its own seat session, and reports all seats at the end. */
@Injectable()
export class SeatStore {
  readonly #pageState = inject(PageStateService);
  readonly #isMember = injectIsMember();
  readonly #exit = injectFlowExit();

  readonly handover = this.#pageState.read(seatFlow.handover)!;
  readonly #sessions = this.handover.seatSegmentData.map((one) => new SeatSegmentSession(one, policy));
  readonly #indexSegment = signal(0);

  readonly session = computed(() => this.#sessions[this.#indexSegment()]!);
  readonly isHaveNextFlight = computed(() => this.#indexSegment() < this.#sessions.length - 1);

  /** The discount on the member's seat. It stays the same while other passengers choose. */
  readonly discount = linkedSignal({
    source: () => ({ index: this.session().paxIndex(), seats: this.session().assigned() }),
    computation: ({ index }, before?: { value: number }): number => {
      const { benefitByTier } = this.handover;
      const passenger = this.session().segment.passenggers[index]!;
      if (benefitByTier && this.#isMember(passenger)) return seatDiscount(benefitByTier, passenger.ssr);
      return before?.value ?? 0;
    },
  });

  constructor() {
    // The browser's "back" can close the flow at any moment, even while a seat is being assigned.
    inject(DestroyRef).onDestroy(() => this.#sessions.forEach((session) => void session.end()));
    this.#showSegment();
  }

  nextFlight(): void {
    this.#indexSegment.update((index) => index + 1);
    this.#showSegment();
  }

  saveSeat(): void {
    const sellRequests = this.#sessions.flatMap((session) => session.assigned());
    this.#pageState.publishUpdate({ status: 'seat', data: sellRequests });
    this.#exit(this.handover.hasNextJourney ? 'NEXTFLIGHT' : 'MMB');
  }

  /** The seats stay assigned. */
  close(): void {
    this.#exit();
  }

  #showSegment(): void {
    this.session().select(0);
    void this.session().load();
  }
}
