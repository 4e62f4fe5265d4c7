/*
 * Shows a search for one booking and passes what it finds on to `/itinerary-retail`. The template
 * binds `search`, whose `find` asks `BookingLookup` by code and last name and whose `goOn`
 * receives the result. For a booking with journeys, `goOn` replaces the `MANAGE_HANDOVER` page
 * state before it navigates, so the state is in place when the next page opens. Entering this page
 * clears that state, and leaving it ends and forgets the search.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../../core/page-state/page-state.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { MANAGE_HANDOVER } from '../../travel/add-ons/manage-handover';
import { mayPay } from '../../travel/bookings/allowance';
import { buildKey, buildReqBooking } from '../../travel/bookings/booked-search';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { BookingSearch } from '../lookup/booking-search';
import { FindBookingComponent } from '../lookup/find-booking.component';

const retailLookup = { session: 'fresh', paths: 'plain', beside: ['stations', 'ticket'] } as const;

/** Finds the booking of a shop's or an agent's customer. Nothing of it is stored on the device. */
@Component({
  selector: 'app-mybooking-retail',
  imports: [FindBookingComponent, HeaderComponent, IonContent],
  template: `
    <app-header [isShowBackButton]="false" />
    <ion-content>
      <div class="page">
        <h1 class="for-readers" lang="en">Find My Booking</h1>
        <app-find-booking withIds [search]="search" />
      </div>
    </ion-content>
  `,
})
export class MybookingRetailComponent {
  readonly #lookup = inject(BookingLookup);
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #route = inject(ActivatedRoute);

  protected readonly search = new BookingSearch({
    find: ({ pnr, lastname }) => this.#lookup.find(pnr, retailLookup, lastname),
    goOn: (found, { pnr, lastname }) => {
      const { booking, request } = found;
      // Hotels and memberships have no flights to manage.
      if (booking.journeys.length > 0)
        this.#pageState.replace(MANAGE_HANDOVER, {
          requestBooking: buildReqBooking(booking, request.Signature),
          keySelected: buildKey(booking),
          isFromMyBooking: true,
          allowSeePrice: mayPay(found),
        });
      // `promo` is read from this page's own URL when the traveller moves on, and a missing one
      // becomes undefined instead of null.
      const promo = this.#route.snapshot.queryParamMap.get('promo') ?? undefined;
      return this.#navigation.navigateForward('/itinerary-retail', {
        queryParams: { pnr, lastname, promo },
        replaceUrl: true,
      });
    },
  });

  ionViewWillEnter(): void {
    // `goOn` writes the handover only if there are journeys. Without this step, a hotel found
    // after a flight would leave the flight's handover in place.
    this.#pageState.clear(MANAGE_HANDOVER);
  }

  /**
   * Ionic can keep a page alive after a forward navigation, so the clean-up can't wait for the
   * component to be destroyed.
   */
  ionViewWillLeave(): void {
    this.search.end();
    this.search.forget();
  }
}
