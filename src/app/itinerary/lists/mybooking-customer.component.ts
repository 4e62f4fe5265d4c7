/*
 * Shows a guest's bookings as recent or past ones and lets the guest add another by its code. The
 * bookings are kept in `guestPurchases`, which the adding also writes to, and the list component
 * on screen is told to refresh whenever something may have changed. That happens on return to the
 * page, on a pull and after adding. The data of the route can choose the view.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { isShown, guestPurchases } from '../../travel/bookings/recent-purchases';
import { injectAddBooking } from '../add-trip/add-booking';
import { AddTripButtonComponent } from '../add-trip/add-trip-button.component';
import { lookupToast } from '../lookup/lookup-report';
import { PastFlightComponent } from './past-flight.component';
import { RecentBuyComponent } from './recent-buy.component';
import { TripsHeaderComponent } from './trips-header.component';

/** How long the refresher stays open, in milliseconds. The list shows by itself that it is loading. */
const pullTime = 2000;

/** A guest's bookings: those made on this device, and those added by their code. */
@Component({
  selector: 'app-mybooking-customer',
  imports: [
    AddTripButtonComponent,
    EmptyStateComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LoaderComponent,
    NgTemplateOutlet,
    PastFlightComponent,
    RecentBuyComponent,
    TranslatePipe,
    TripsHeaderComponent,
  ],
  templateUrl: './mybooking-customer.component.html',
  styles: `
    /* Lets the last card scroll above the floating plus. */
    .page {
      padding-bottom: 88px;
    }
  `,
})
export class MybookingCustomerComponent {
  readonly #pageState = inject(PageStateService);
  readonly #route = inject(ActivatedRoute);
  /**
   * The bookings found are stored in `guestPurchases`, the same list that `isExistRecentBuy` looks
   * at.
   */
  readonly #adding = injectAddBooking({
    list: guestPurchases,
    duration: lookupToast.duration,
    expired: 'err.itinerary.expired',
  });
  /**
   * Holds whichever of the two lists is on screen, and undefined while neither is, hence the
   * optional calls.
   */
  private readonly list = viewChild<RecentBuyComponent | PastFlightComponent>('list');
  /**
   * The callback looks up the list only when it runs, since no list exists yet while the fields
   * are set up.
   */
  readonly #refreshOnReturn = refreshOnReturn(() => this.list()?.refresh());

  protected readonly isPastView = signal(false);
  protected readonly isLoading = this.#adding.isLoading;

  constructor() {
    // Done before the first rendering, so that the address for past flights doesn't show the
    // recent ones first.
    this.#showViewOfRoute();
  }

  /**
   * Ionic calls this each time the page is entered, also when it kept the page alive and the
   * constructor doesn't run again.
   */
  ionViewWillEnter(): void {
    // Drops the hand-overs of a booking opened earlier, so that its data can't turn up in the next
    // one.
    this.#pageState.clear(ANY_HANDOVER);
    this.#refreshOnReturn();
  }

  /**
   * One booking that `isShown` accepts is enough. The list can hold bookings and this still be
   * false, for instance when none of them is to be shown.
   */
  protected isExistRecentBuy(): boolean {
    return guestPurchases.all.some(isShown);
  }

  protected doRefresh(refresher: IonRefresher): void {
    this.#showViewOfRoute();
    this.list()?.refresh();
    // Closes after a fixed time and doesn't wait for the refresh, which may take longer.
    setTimeout(() => void refresher.complete(), pullTime);
  }

  protected async addBook(): Promise<void> {
    // Without a booking added there is nothing new to show, so view and list stay as they are.
    if (!(await this.#adding.addBook())) return;
    this.#showViewOfRoute();
    // After a very quick answer, the loader never replaced the list, which must then be refreshed.
    this.list()?.refresh();
  }

  #showViewOfRoute(): void {
    const { sub } = this.#route.snapshot.data;
    // A route without `sub` leaves the view alone, so a refresh there keeps the one that is open.
    if (sub) this.isPastView.set(sub === 'PAST');
  }
}
