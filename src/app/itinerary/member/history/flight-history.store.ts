import { computed, inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, from, map, mergeMap, type Observable } from 'rxjs';
import { isRefusal } from '../../../api/failures';
import { Logger } from '../../../core/log/logger';
import { Visit } from '../../../core/visit';
import { type AddedBooking, addedBooking } from '../../../travel/bookings/added-booking';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { isPaid } from '../../../travel/bookings/made-booking';
import { memberPurchases } from '../../../travel/bookings/recent-purchases';
import { historyCard } from './history-card';

const log = new Logger('FlightHistoryComponent');

/** Those bookings of the device's list that are paid, each looked up afresh. The list itself stays as it is. */
@Injectable()
export class FlightHistoryStore {
  readonly #lookup = inject(BookingLookup);
  readonly #reading = new Visit();

  /** In the order of the answers. */
  readonly #paid = signal<readonly AddedBooking[]>([]);
  /** The code that came into the device's list last. */
  readonly #newest = signal<string | undefined>(undefined);

  readonly isLoading = signal(false);
  /** The airline couldn't be asked about a booking, so no cards doesn't mean no trips. */
  readonly isIncomplete = signal(false);
  readonly cards = computed(() =>
    this.#paid().map((entry) => ({
      entry,
      trip: historyCard(entry, entry.recordLocator === this.#newest()),
    })),
  );

  getHistoriesFlight(): void {
    const codes = memberPurchases.all.map(({ recordLocator }) => recordLocator);
    this.#newest.set(codes.at(-1));
    this.#paid.set([]);
    this.isLoading.set(true);
    this.isIncomplete.set(false);
    this.#reading.begin();
    from(codes)
      .pipe(
        mergeMap((code) => this.#getBookingPnr(code)),
        this.#reading.whileItLasts(),
      )
      .subscribe({ next: (entry) => this.#offer(entry), complete: () => this.isLoading.set(false) });
  }

  #getBookingPnr(code: string): Observable<AddedBooking | undefined> {
    return this.#lookup.find(code, { session: 'reading', paths: 'b2c', beside: ['stations'] }).pipe(
      map(({ record, stations }) => {
        if (!stations) this.isIncomplete.set(true);
        return addedBooking(record, stations);
      }),
      catchError((error: unknown) => {
        log.error(error);
        // A code that the airline refuses is answered for good.
        if (!isRefusal(error)) this.isIncomplete.set(true);
        return EMPTY;
      }),
    );
  }

  #offer(entry: AddedBooking | undefined): void {
    if (!entry || !isPaid(entry.requestBooking.booking)) return;
    if (this.#paid().some(({ recordLocator }) => recordLocator === entry.recordLocator)) return;
    this.#paid.update((paid) => [...paid, entry]);
  }
}
