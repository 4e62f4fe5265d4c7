import { computed, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../api/add-on.service';
import { failureAsValue, isFailure, isRefusal } from '../../api/failures';
import { SeatService } from '../../api/seat.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { CurrencyService } from '../../core/money/currency.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import type { PaxHeaderChoice } from '../../shared/passenger-header/mmb-header-pax.component';
import { fullName } from '../../shared/passenger-name';
import type { SeatAssignment, SeatData, SeatSegment } from '../../travel/seats/seat-segment';
import { SeatLookup, type SeatMapSeat } from '../map/seat-rows';
import type { SeatPolicy } from './seat-policy';
import { assignmentOf, cancellation, choiceOf, freeZone, mapRequest, type SeatChoice } from './seat-requests';
import { vacated } from './vacated';

/**
 * Seats the passengers of one segment: loads its cabin, keeps their choices, assigns and cancels. Only what
 * the airline has confirmed is written into the segment. Create one for each, in an injection context.
 */
export class SeatSegmentSession {
  readonly #seats = inject(SeatService);
  readonly #addOns = inject(AddOnService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #report = injectFailureReport();
  readonly #action = new OneAtATime();
  #lastAction?: Promise<unknown>;
  /** Whether the airline refuses to show the cabin. The traveller has already been told why. */
  #isRefused = false;

  readonly #isLoading = signal(true);
  readonly #isCancelling = signal(false);
  readonly #seatData = signal<SeatData | undefined>(undefined);
  readonly #lookup = computed(() => {
    const data = this.#seatData();
    return data && new SeatLookup(data);
  });
  readonly #paxIndex = signal(0);
  readonly #blocked = signal<string[]>([]);
  readonly #pending = signal<readonly SeatChoice[]>([]);
  /** Replaced after every change of the segment's passengers, since these aren't signals. */
  readonly #assigned = signal<readonly SeatAssignment[]>([]);

  readonly isLoading = computed(() => this.#isLoading() || this.#isCancelling());
  readonly isCancelling = this.#isCancelling.asReadonly();
  /** Whether a seat is being assigned or cancelled, or the traveller is being asked. */
  readonly isBusy = this.#action.isRunning;
  /** For the map; missing when the airline didn't answer. */
  readonly seatData = this.#seatData.asReadonly();
  readonly paxIndex = this.#paxIndex.asReadonly();
  /** The others' seats, as they were when the passenger was selected. */
  readonly additionalNotAvailableSeat = computed(() => [
    ...this.#blocked(),
    ...(this.policy.companionSeats ?? []),
  ]);
  /** The seats that were assigned here and are still held. */
  readonly assigned = this.#assigned.asReadonly();

  /** What each passenger has: the choice that waits, or else the seat on the booking. */
  readonly selectedPaxInfo = computed(() => {
    const [pending, assigned] = [this.#pending().map(assignmentOf), this.#assigned()];
    return this.segment.passenggers.map((passenger): PaxHeaderChoice => {
      const chosen = [...pending, ...assigned].find(
        (one) => one.passengerNumber === passenger.passenggerNumber,
      );
      const { unitDesignator, price = 0 } = chosen ?? passenger;
      const counts = unitDesignator && (chosen || price || this.policy.showsUnpricedSeats);
      return { names: counts ? [unitDesignator] : [], totalPrice: counts ? price : 0, isAssign: true };
    });
  });
  readonly seatConfirm = computed(() => this.selectedPaxInfo()[this.paxIndex()]?.names[0] ?? '');
  /** The passengers' names by their seats. */
  readonly party = computed(() => {
    const chosen = this.selectedPaxInfo();
    return new Map(
      this.segment.passenggers.flatMap((passenger, index) => {
        const seat = chosen[index]!.names[0] ?? passenger.unitDesignator;
        // Leaves out a choice that somebody else has taken in the meantime.
        return seat && this.#availability(seat) ? [[seat, fullName(passenger)] as const] : [];
      }),
    );
  });

  constructor(
    readonly segment: SeatSegment,
    readonly policy: SeatPolicy,
  ) {}

  get freeZone() {
    return freeZone(this.segment, this.policy);
  }

  /** Loads the cabin as it is now. */
  async load(): Promise<void> {
    this.#isLoading.set(true);
    const request = mapRequest(this.segment, this.policy, this.#currency.shownCurrency);
    const answer = await firstValueFrom(this.#seats.seatAvailibility(request));
    if (!isFailure(answer)) {
      const { equipmentInfos, seatGroupFees: seatGroupfees, seatByGenders } = answer;
      Object.assign(this.segment, { equipmentInfos, seatGroupfees, seatByGenders });
    }
    const hasCabin = !isFailure(answer) && answer.equipmentInfos?.[0]?.compartments;
    this.#seatData.set(hasCabin ? { ...this.segment } : undefined);
    this.#isLoading.set(false);
    this.#isRefused = isRefusal(answer);
    if (!this.#isRefused) return;
    this.#report(answer);
    this.#pageState.publishUpdate({ status: 'refused', data: request.Signature });
  }

  select(index: number): void {
    this.#paxIndex.set(index);
    this.#blocked.set(this.selectedPaxInfo().flatMap(({ names }, other) => (other === index ? [] : names)));
  }

  /** Takes a tapped seat for the selected passenger. */
  async choose(seat: SeatMapSeat): Promise<void> {
    if (this.#action.isRunning()) return;
    const number = this.segment.passenggers[this.paxIndex()]?.passenggerNumber ?? 0;
    const isSecondTap = this.assigned().some(
      ({ passengerNumber, unitDesignator }) => passengerNumber === number && unitDesignator === seat.name,
    );
    if (this.policy.assignsAtOnce && isSecondTap) return this.remove(this.paxIndex());

    const choice = choiceOf(seat, number, this.segment, this.policy, this.#customerNumber);
    const earlier = this.#pendingOf(number);
    this.#pending.update((all) =>
      earlier ? all.map((one) => (one === earlier ? choice : one)) : [...all, choice],
    );
    if (!this.policy.assignsAtOnce) return;
    await this.assign();
    // Drops a refused choice: this flow has no button to send it again.
    this.#pending.set([]);
  }

  /**
   * Assigns the waiting choices one after another. Those that fail go on waiting, and the traveller is told
   * why. Resolves to undefined while another action is running.
   */
  assign(): Promise<{ assigned: SeatAssignment[]; isComplete: boolean } | undefined> {
    return this.#run(async () => {
      const choices = this.#pending();
      if (!choices.length) return { assigned: [], isComplete: true };
      const uncover = this.#overlays.cover();
      try {
        const failures = await this.#send(choices);
        const done = choices.filter((choice) => !failures.has(choice));
        for (const choice of done) this.#write(assignmentOf(choice));
        this.#pending.set([...failures.keys()]);
        if (failures.size) this.#tell([...failures.values()][0]);
        return { assigned: done.map(assignmentOf), isComplete: !failures.size };
      } finally {
        uncover();
      }
    });
  }

  /** After a confirmation, removes a passenger's waiting choice, or else the seat on the booking. */
  async remove(index: number): Promise<void> {
    await this.#run(async () => {
      this.select(index);
      const isSure = await this.#overlays.confirm(
        'page.seat.label.dialog.cancel',
        'page.seat.label.dialog.messageCancel',
      );
      if (!isSure) return;
      const waiting = this.#pendingOf(this.segment.passenggers[index]!.passenggerNumber);
      if (!waiting) return this.#cancel(index);
      this.#pending.update((all) => all.filter((one) => one !== waiting));
      this.unmark();
    });
  }

  /** Renders a new map, without the mark on a tapped seat that was given up. */
  unmark(): void {
    this.#seatData.update((data) => data && { ...data });
  }

  /** Cancels a passenger's seat on the booking without asking. */
  async cancel(index: number): Promise<void> {
    await this.#run(() => this.#cancel(index));
  }

  /** Call it when the screen is gone: it tells the hub of a seat that was still being assigned. */
  async end(): Promise<void> {
    if (!this.isBusy()) return;
    await Promise.allSettled([this.#lastAction]);
    this.#pageState.publishUpdate({ status: 'seat', data: this.assigned() });
  }

  #run<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    return this.#action.run(() => (this.#lastAction = action()));
  }

  /** Resolves to the choices that the airline doesn't hold, with their failures. */
  async #send(choices: readonly SeatChoice[]): Promise<Map<SeatChoice, unknown>> {
    const heldBefore = this.segment.passenggers.map(({ unitDesignator }) => unitDesignator);
    const failures = new Map<SeatChoice, unknown>();
    for (const choice of choices) {
      const answer = await firstValueFrom(this.#seats.assignSeat(choice.request));
      if (isFailure(answer)) failures.set(choice, answer);
    }
    if (!failures.size) return failures;

    // The cabin shows whether somebody else has the seat, or only the answer was lost.
    await this.load();
    for (const choice of failures.keys()) {
      const seat = choice.request.unitDesignator;
      if (this.#availability(seat) === 'HeldForThisSession' && !heldBefore.includes(seat))
        failures.delete(choice);
    }
    return failures;
  }

  async #cancel(index: number): Promise<void> {
    const { seat, zone, record } = cancellation(this.segment.passenggers[index]!, this.segment);
    this.#isCancelling.set(true);
    try {
      const answer = await firstValueFrom(this.#seats.cancelSeat(seat));
      // The old cabin would go on blocking the seat. The new one also tells whether only the answer was lost.
      await this.load();
      if (isFailure(answer) && this.#availability(seat.UnitDesignator) !== 'Open') return this.#tell(answer);
      // Only now, since a seat that stays needs its zone. If this fails, the zone that is left costs nothing,
      // and doesn't prevent another.
      if (this.policy.cancelsZone && zone)
        await firstValueFrom(this.#addOns.CancelSsr(zone).pipe(failureAsValue()));
    } finally {
      this.#isCancelling.set(false);
    }

    this.#write(record);
    const ref = this.segment.departure + this.segment.arrival;
    // Flows that assign at once always report a list.
    const data = this.policy.assignsAtOnce ? [record] : record;
    this.#pageState.publishUpdate({ status: 'seat', data, ref });
  }

  #tell(failure: unknown): void {
    if (!this.#isRefused) this.#report(failure);
  }

  #write(record: SeatAssignment): void {
    const { passengerNumber, unitDesignator, ssr, price } = record;
    const passenger = this.segment.passenggers.find((one) => one.passenggerNumber === passengerNumber)!;
    if (passenger.unitDesignator !== unitDesignator)
      this.#seatData.update((data) => data && vacated(data, passenger.unitDesignator));
    Object.assign(passenger, { unitDesignator, ssr, price });
    const others = this.#assigned().filter((one) => one.passengerNumber !== passengerNumber);
    this.#assigned.set(unitDesignator ? [...others, record] : others);
  }

  #pendingOf(passengerNumber: number): SeatChoice | undefined {
    return this.#pending().find(({ request }) => request.passengerNumber === passengerNumber);
  }

  #availability(designator: string): string | undefined {
    return this.#lookup()?.availability(designator);
  }

  get #customerNumber(): string {
    const { activeCredentials, guestFirstCredentials } = this.#credentials;
    const buyer = this.policy.prefersMember ? activeCredentials : guestFirstCredentials;
    return buyer?.customer_number ?? '';
  }
}
