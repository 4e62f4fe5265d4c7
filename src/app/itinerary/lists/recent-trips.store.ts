import { inject, Injectable, signal } from '@angular/core';
import { catchError, concatMap, filter, from, map, type Observable, of, toArray } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { Logger } from '../../core/log/logger';
import { CredentialsService } from '../../core/session/credentials.service';
import { Visit } from '../../core/visit';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import {
  isShown,
  guestPurchases,
  isConfirmed,
  mayBeShown,
  memberPurchases,
  purchasesOf,
  type RecentPurchase,
  updateInBothLists,
} from '../../travel/bookings/recent-purchases';
import { followBooking, noteBooking } from '../../travel/bookings/stored-booking';
import { inOrderOfEvents, inOrderOfTravel, merged } from './trip-order';

const log = new Logger('RecentBuyComponent');

/** The bookings on this device, updated with the airline's answers. */
@Injectable()
export class RecentTripsStore {
  readonly #credentials = inject(CredentialsService);
  readonly #lookup = inject(BookingLookup);
  readonly #walk = new Visit();

  readonly arrRecentBuy = signal<readonly RecentPurchase[]>([]);
  readonly isLoading = signal(false);
  /** Whether all were updated once. From then on, the list stays visible during a refresh. */
  readonly isFollowed = signal(false);
  /** The booking that was added last. */
  readonly newPNR = signal<string | undefined>(undefined);

  /** Updates one booking after the other. Ends a refresh that is still running. */
  refresh(asNotifications: boolean, done: () => void): void {
    const ofBoth = asNotifications && this.#credentials.isAuthenticated();
    const stored = ofBoth
      ? [...guestPurchases.all, ...memberPurchases.all]
      : purchasesOf(this.#credentials).all;
    const show = (list: RecentPurchase[]) => {
      const all = ofBoth ? list : merged(list, memberPurchases.all.filter(isShown));
      this.arrRecentBuy.set(asNotifications ? inOrderOfEvents(all) : inOrderOfTravel(all));
    };
    this.#walk.begin();
    this.isLoading.set(true);
    show(stored.filter(mayBeShown));
    from(stored)
      .pipe(
        concatMap((entry, index) => this.#follow(entry, index === stored.length - 1)),
        toArray(),
        this.#walk.whileItLasts(),
      )
      .subscribe((list) => {
        show(list);
        this.isFollowed.set(true);
        this.isLoading.set(false);
        done();
      });
  }

  markRead(entry: RecentPurchase): void {
    this.arrRecentBuy.update((list) => list.map((one) => (one === entry ? asRead(one) : one)));
    updateInBothLists(entry.recordLocator, asRead);
  }

  /** If the airline doesn't answer, the booking is shown as it was stored. */
  #follow(stored: RecentPurchase, isLast: boolean): Observable<RecentPurchase> {
    return this.#lookup.find(stored.recordLocator, { session: 'reading', paths: 'b2c' }).pipe(
      map(({ booking }) => {
        noteBooking(booking);
        if (isLast) {
          const isNew = 'isNew' in stored && booking.journeys.length > 0;
          this.newPNR.set(isNew ? stored.recordLocator : undefined);
        }
        return followBooking(stored, booking);
      }),
      filter(isShown),
      catchError((error: unknown) => {
        log.error(error);
        return of(stored).pipe(filter(isRefusal(error) ? isKnown : mayBeShown));
      }),
    );
  }
}

/** Whether to show a booking that the airline doesn't know. A hold needs a deadline that hasn't passed. */
const isKnown = (entry: RecentPurchase) => isShown(entry) && (isConfirmed(entry) || !!entry.expiredDate);

const asRead = (entry: RecentPurchase): RecentPurchase => ({ ...entry, isView: true });
