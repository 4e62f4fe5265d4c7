import { computed, inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, map, mergeMap, type Observable, startWith } from 'rxjs';
import { isRefusal } from '../../../api/failures';
import { Logger } from '../../../core/log/logger';
import { Visit } from '../../../core/visit';
import { type AddedBooking, addedBooking } from '../../../travel/bookings/added-booking';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { isPaid } from '../../../travel/bookings/made-booking';
import { memberPurchases } from '../../../travel/bookings/recent-purchases';
import { injectMemberFlights } from '../member-flights';
import { historyCard } from './history-card';

const log = new Logger('FlightHistoryComponent');

/** The paid bookings of the device's list, each looked up again. */
@Injectable()
export class FlightHistoryStore {
  readonly #lookup = inject(BookingLookup);
  readonly #memberFlights = injectMemberFlights();
  readonly #reading = new Visit();
  #hasAirlinesList = false;

  /** In the order of the answers. */
  readonly #paid = signal<readonly AddedBooking[]>([]);
  /** The code that was last added to the device's list. */
  readonly #newest = signal<string | undefined>(undefined);

  readonly isLoading = signal(false);
  /** Whether a booking or the airline's list couldn't be loaded. */
  readonly isIncomplete = signal(false);
  readonly cards = computed(() =>
    this.#paid().map((entry) => ({
      entry,
      trip: historyCard(entry, entry.recordLocator === this.#newest()),
    })),
  );

  getHistoriesFlight(): void {
    this.#reading.begin();
    const stored = storedCodes();
    // Keeps the cards of the last visit until each is updated.
    this.#paid.update((paid) => paid.filter(({ recordLocator }) => stored.includes(recordLocator)));
    this.isLoading.set(true);
    this.isIncomplete.set(false);
    const airlinesList = this.#hasAirlinesList ? EMPTY : this.#memberFlights();
    airlinesList
      .pipe(
        map(() => {
          this.#hasAirlinesList = true;
          return storedCodes().filter((code) => !stored.includes(code));
        }),
        catchError((error: unknown) => {
          log.error(error);
          this.isIncomplete.set(true);
          return EMPTY;
        }),
        // The device's own list needn't wait for the airline's.
        startWith(stored),
        mergeMap((codes) => codes),
        mergeMap((code) => this.#getBookingPnr(code)),
        this.#reading.whileItLasts(),
      )
      .subscribe({
        next: (entry) => this.#offer(entry),
        complete: () => {
          this.#newest.set(storedCodes()[0]);
          this.isLoading.set(false);
        },
      });
  }

  #getBookingPnr(code: string): Observable<AddedBooking | undefined> {
    return this.#lookup.find(code, { session: 'reading', paths: 'b2c', beside: ['stations'] }).pipe(
      map(({ record, stations }) => addedBooking(record, stations)),
      catchError((error: unknown) => {
        log.error(error);
        // After a refusal, nothing is missing: the airline doesn't know the code.
        if (!isRefusal(error)) this.isIncomplete.set(true);
        return EMPTY;
      }),
    );
  }

  #offer(entry: AddedBooking | undefined): void {
    if (!entry) return;
    const paid = this.#paid();
    const place = paid.findIndex(({ recordLocator }) => recordLocator === entry.recordLocator);
    const cards = isPaid(entry.requestBooking.booking) ? [entry] : [];
    this.#paid.set(paid.toSpliced(place < 0 ? paid.length : place, place < 0 ? 0 : 1, ...cards));
  }
}

/** Newest first. */
const storedCodes = () => [
  ...new Set(memberPurchases.all.toReversed().map(({ recordLocator }) => recordLocator)),
];
