/*
 * Holds the count of pieces being edited for one passenger on one journey, and walks through all
 * journeys. A single signal says which passenger and journey that is, and the count, price,
 * heading and tabs follow from it. Leaving a passenger or journey first writes the count into the
 * record and only then moves on. The records are plain objects, not signals, so it is the move
 * that makes the views read them again.
 */
import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY } from 'rxjs';
import { RouteService } from '../../../api/route.service';
import { Logger } from '../../../core/log/logger';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { flightHeading } from '../../../shared/passenger-header/passenger-header.component';
import type { PassengerTab } from '../../../shared/passenger-header/passenger-strip.component';
import { fullName } from '../../../shared/passenger-name';
import { endsOf } from '../../../travel/add-ons/add-on-segment';
import { getSsrDetail, priceOf } from '../../../travel/add-ons/offers';
import { injectFlowExit } from '../frame/add-on-flow';
import { wrappingFlow } from './wrapping-flow';
import { newPieces, withinLimit, wrapLimit, wrapRecord } from './wraps';

const log = new Logger('MmbWrappingComponent');

/** The pieces to wrap. A count is written into the hub's records when its passenger or journey is left. */
@Injectable()
export class WrappingStore {
  readonly #pageState = inject(PageStateService);
  readonly #exit = injectFlowExit();
  readonly #handover = this.#pageState.read(wrappingFlow.handover)!;
  readonly #allFlightRoute = toSignal(
    inject(RouteService)
      .getOriginRoute()
      .pipe(
        catchError((failure: unknown) => {
          // A failed request is only logged. Without this, reading the signal would throw; now it
          // stays undefined and station names come out empty.
          log.error(failure);
          return EMPTY;
        }),
      ),
  );

  /** The passenger whose count is being edited. Each change reads the count from the records again. */
  readonly #place = signal({ journeyIndex: 0, paxIndex: 0 });

  readonly paxIndex = computed(() => this.#place().paxIndex);
  readonly #journeyIndex = computed(() => this.#place().journeyIndex);
  readonly #segments = computed(() => this.#handover.journeySegments[this.#journeyIndex()]!);

  readonly wrapCount = linkedSignal({
    source: this.#place,
    // Starts at 0 if the record holds bought pieces, because only new ones are edited here.
    computation: () => newPieces(this.#passenger().valewrapSsr),
  });
  /**
   * Comes from the handover, as a record no longer tells what was bought once new pieces replace
   * it.
   */
  readonly wrapBought = computed(() => this.#handover.wrapsBought[this.#journeyIndex()]![this.paxIndex()]!);
  /**
   * With 3 bought, a count of 17 makes 20 and is allowed, while 18 makes 21 and is over.
   */
  readonly isOverLimit = computed(() => this.wrapBought() + this.wrapCount() > wrapLimit);
  readonly isLast = computed(() => this.#journeyIndex() === this.#handover.journeySegments.length - 1);
  /** The price of one piece in rupiah. Undefined if the first station has no counter. */
  readonly wrpzPrice = computed(() =>
    priceOf(getSsrDetail(this.#handover.ssrAvail[this.#journeyIndex()], 'WRPZ')),
  );

  readonly ends = computed(() => endsOf(this.#segments()));
  readonly heading = computed(() => {
    const { selectedJourneys, classFlights } = this.#handover;
    const index = this.#journeyIndex();
    return flightHeading(selectedJourneys[index], classFlights[index], this.ends());
  });
  /**
   * Shows the records, not the count in hand, so a tab changes only when its passenger is left. A
   * dash means that there is no record yet, while 0 is a count that was stored. Without a price
   * the sum is 0.
   */
  readonly paxTab = computed(() => {
    // Reads `#place`, since a change of passenger writes a count without changing `#segments`.
    const { passenggers } = this.#handover.journeySegments[this.#place().journeyIndex]![0]!;
    return passenggers.map((passenger): PassengerTab => {
      const count = passenger.valewrapSsr[0]?.wrapCount;
      return {
        name: fullName(passenger),
        choice: `${count ?? '-'}`,
        price: (count ?? 0) * (this.wrpzPrice() ?? 0),
      };
    });
  });

  getStationName(code: string): string {
    return this.#allFlightRoute()?.find((station) => station.code === code)?.name ?? '';
  }

  changePassenger(paxIndex: number): void {
    // Must come before the move, or the count would be written to the passenger who is only now
    // being opened.
    this.#setPaxSSRData();
    this.#place.update((place) => ({ ...place, paxIndex }));
  }

  /**
   * Stops at the full limit without regard to bought pieces, so the count can exceed what may be
   * ordered. `isOverLimit` reports that, and writing the record cuts the count down.
   */
  increaseCount(): void {
    this.wrapCount.update((count) => Math.min(count + 1, wrapLimit));
  }

  decreaseCount(): void {
    this.wrapCount.update((count) => Math.max(count - 1, 0));
  }

  /**
   * Unlike the buttons, this allows for bought pieces at once: "19" with 3 bought becomes 17. Text
   * that is no number becomes 0.
   */
  type(text: string): void {
    this.wrapCount.set(withinLimit(Number(text), this.wrapBought()));
  }

  save(): void {
    this.#setPaxSSRData();
    // Published before the move, since `#segments` would give the next journey afterwards.
    this.#pageState.publishUpdate({ status: 'valewrap', state: 'update', data: this.#segments()[0] });
    // The passenger index is kept, so the next journey opens on the same passenger.
    if (this.isLast()) this.#exit();
    else this.#place.update((place) => ({ ...place, journeyIndex: place.journeyIndex + 1 }));
  }

  /** The count that is being edited is dropped. */
  close(): void {
    // Passengers left earlier have had their counts written already, and those stay in the
    // records.
    this.#exit();
  }

  #setPaxSSRData(): void {
    this.#passenger().valewrapSsr = wrapRecord(this.wrapCount(), this.wrapBought());
  }

  /**
   * A journey's counts are kept on its first segment alone, even if it has several.
   */
  #passenger() {
    return this.#segments()[0]!.passenggers[this.paxIndex()]!;
  }
}
