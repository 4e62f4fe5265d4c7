/*
 * Sets up a gallery page that shows `RecentBuyComponent` in its notification form, filled with
 * demo bookings. `prepare` looks each sample up and keeps it in `guestPurchases`, the store shared
 * with the list. It has to finish before the page refreshes the list for the samples to be in it.
 */
import { type AfterViewInit, Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addedBooking } from '../../travel/bookings/added-booking';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { guestPurchases, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import { demoBooking } from '../../travel/demo-booking';
import { RecentBuyComponent } from './recent-buy.component';

/** The device's bookings as an inbox shows them. */
@Component({
  imports: [IonContent, PageHeaderComponent, RecentBuyComponent],
  template: `
    <app-page-header pageTitle="Notifications" backTo="/gallery" />
    <ion-content>
      <div class="page"><recent-buy isPageNotif /></div>
    </ion-content>
  `,
})
export default class TripNotifications implements AfterViewInit {
  private readonly list = viewChild.required(RecentBuyComponent);

  ngAfterViewInit(): void {
    // The required view child can't be read before the view exists: in the constructor this would
    // throw.
    this.list().refresh();
  }
}

/** One booking for each thing that a notification can say. */
const samples: Record<string, Partial<RecentPurchase>> = {
  held: {},
  direct: { isView: true },
  checkedIn: {},
  flown: { isCheckedIn: true },
};

export async function prepare(): Promise<void> {
  // Injected before the first `await`, after which the injection context is gone.
  const lookup = inject(BookingLookup);
  for (const [name, state] of Object.entries(samples)) {
    const { code } = await demoBooking(name);
    const { record, stations } = await firstValueFrom(
      lookup.find(code, { session: 'none', paths: 'b2c', beside: ['stations'] }),
    );
    // The sample's state is spread last so that it wins over what the look-up gave, such as
    // `isView: true` for "direct".
    guestPurchases.keep({ ...addedBooking(record, stations)!, ...state });
  }
}
