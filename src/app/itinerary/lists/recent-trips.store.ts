import { inject, Injectable, signal } from '@angular/core';
import { catchError, concatMap, from, map, type Observable, of, toArray } from 'rxjs';
import { getTimeAgo } from '../../core/dates/time-ago';
import { Logger } from '../../core/log/logger';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { Visit } from '../../core/visit';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import {
  guestPurchases,
  memberPurchases,
  type RecentPurchase,
  replaceInBothLists,
} from '../../travel/bookings/recent-purchases';
import { followBooking, inOrderOfEvents, inOrderOfTravel, merged } from './trip-state';

const log = new Logger('RecentBuyComponent');

/** The bookings of this device, each as the airline has it now. */
@Injectable()
export class RecentTripsStore {
  readonly #credentials = inject(CredentialsService);
  readonly #i18n = inject(I18nService);
  readonly #lookup = inject(BookingLookup);
  readonly #walk = new Visit();

  readonly arrRecentBuy = signal<readonly RecentPurchase[]>([]);
  readonly isLoading = signal(false);
  /** The booking that was added last. */
  readonly newPNR = signal<string | undefined>(undefined);

  /** Asks for one booking after the other, in place of a walk that is still under way. */
  refresh(asNotifications: boolean, done: () => void): void {
    const ofBoth = asNotifications && this.#credentials.isAuthenticated();
    const stored = ofBoth ? [...guestPurchases.all, ...memberPurchases.all] : this.#ownList();
    this.#walk.begin();
    this.isLoading.set(true);
    this.arrRecentBuy.set(stored);
    this.newPNR.set(undefined);
    from(stored)
      .pipe(
        concatMap((entry, index) => this.#follow(entry, index === stored.length - 1)),
        toArray(),
        map((list) => (ofBoth ? list : merged(list, memberPurchases.all))),
        this.#walk.whileItLasts(),
      )
      .subscribe((list) => {
        this.arrRecentBuy.set(asNotifications ? inOrderOfEvents(list) : inOrderOfTravel(list));
        this.isLoading.set(false);
        done();
      });
  }

  markRead(entry: RecentPurchase): void {
    const read = { ...entry, isView: true };
    this.arrRecentBuy.update((list) => list.map((one) => (one === entry ? read : one)));
    replaceInBothLists(read);
  }

  #ownList(): RecentPurchase[] {
    return (this.#credentials.countsAsGuest() ? guestPurchases : memberPurchases).all;
  }

  /** A booking of which the airline says nothing is shown as it was stored. */
  #follow(stored: RecentPurchase, isLast: boolean): Observable<RecentPurchase> {
    return this.#lookup.find(stored.recordLocator, { session: 'reading', paths: 'b2c' }).pipe(
      map(({ booking }) => {
        const followed = followBooking(stored, booking);
        const entry = this.#dated(followed.entry);
        if (followed.hasMovedOn) replaceInBothLists(entry);
        if (isLast && 'isNew' in entry && booking.journeys.length > 0) this.newPNR.set(entry.recordLocator);
        return entry;
      }),
      catchError((error: unknown) => {
        log.error(error);
        return of(this.#dated(stored));
      }),
    );
  }

  #dated(entry: RecentPurchase): RecentPurchase {
    const { createdDate } = entry;
    return createdDate ? { ...entry, timeAgo: getTimeAgo(createdDate, this.#i18n.language) } : entry;
  }
}
