import { inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectStillHere } from '../../core/routing/still-here';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../../travel/bookings/checkin-handover';
import type { RecentPurchase } from '../../travel/bookings/recent-purchases';
import { injectLookupReport } from '../lookup/lookup-report';

/** Opens bookings from a list. One at a time, since each may open a session. */
@Injectable()
export class TripOpener {
  readonly #credentials = inject(CredentialsService);
  readonly #lookup = inject(BookingLookup);
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #report = injectLookupReport();
  readonly #watchPage = injectStillHere();

  /** The code of the booking that is being opened. */
  readonly opening = signal<string | undefined>(undefined);

  /** Opens the itinerary, if the entry's last name is on the booking. */
  flightSearch(entry: RecentPurchase): Promise<void> {
    return this.#open(entry, async (isStillThere) => {
      const lookup = { session: 'fresh', paths: 'plain', afterwards: ['ticket'] } as const;
      await firstValueFrom(this.#lookup.find(entry.recordLocator, lookup, entry.lastname));
      if (isStillThere()) await this.#toItinerary(entry);
    });
  }

  /** Opens the itinerary at once, which looks the booking up itself. */
  show(entry: RecentPurchase): Promise<void> {
    return this.#open(entry, () => this.#toItinerary(entry));
  }

  /** Opens check-in, if the entry's last name is on the booking. */
  checkIn(entry: RecentPurchase): Promise<void> {
    const isGuest = this.#credentials.isB2CAuthenticated();
    return this.#open(entry, async (isStillThere) => {
      const lookup = { session: 'fresh', paths: 'plain' } as const;
      await firstValueFrom(this.#lookup.find(entry.recordLocator, lookup, entry.lastname));
      if (!isStillThere()) return;
      this.#pageState.replace(CHECKIN_HANDOVER, checkinOf(entry.recordLocator));
      const page = isGuest ? '/public/checkin' : '/flight/check-in';
      await this.#navigation.navigateForward(page);
    });
  }

  #toItinerary({ recordLocator: pnr, lastname }: RecentPurchase): Promise<boolean> {
    return this.#navigation.navigateForward('/public-itinerary', {
      queryParams: { pnr, lastname },
    });
  }

  /** `isStillThere` is false once the traveller has gone to another page, where they must stay. */
  async #open(entry: RecentPurchase, way: (isStillThere: () => boolean) => Promise<unknown>): Promise<void> {
    if (this.opening()) return;
    this.opening.set(entry.recordLocator);
    const isStillThere = this.#watchPage();
    try {
      await way(isStillThere);
    } catch (failure) {
      if (isStillThere()) this.#report(failure);
    } finally {
      this.opening.set(undefined);
    }
  }
}
