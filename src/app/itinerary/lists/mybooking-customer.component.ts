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
import { counts, guestPurchases } from '../../travel/bookings/recent-purchases';
import { injectAddBooking } from '../add-trip/add-booking';
import { AddTripButtonComponent } from '../add-trip/add-trip-button.component';
import { lookupToast } from '../lookup/lookup-report';
import { PastFlightComponent } from './past-flight.component';
import { RecentBuyComponent } from './recent-buy.component';
import { TripsHeaderComponent } from './trips-header.component';

/** How long the sign of a pull stays, in milliseconds. The list shows its own waiting. */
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
    /* The last card scrolls clear of the plus. */
    .page {
      padding-bottom: 88px;
    }
  `,
})
export class MybookingCustomerComponent {
  readonly #pageState = inject(PageStateService);
  readonly #route = inject(ActivatedRoute);
  readonly #adding = injectAddBooking({
    list: guestPurchases,
    duration: lookupToast.duration,
    expired: 'err.itinerary.expired',
  });
  private readonly list = viewChild<RecentBuyComponent | PastFlightComponent>('list');
  #hasLeft = false;

  protected readonly isPastView = signal(false);
  protected readonly isLoading = this.#adding.isLoading;

  constructor() {
    this.#showViewOfRoute();
  }

  /** The page waits on its stack while the traveller books, pays or checks in. */
  ionViewWillEnter(): void {
    this.#pageState.clear(ANY_HANDOVER);
    if (this.#hasLeft) this.list()?.refresh();
  }

  ionViewDidLeave(): void {
    this.#hasLeft = true;
  }

  protected isExistRecentBuy(): boolean {
    return guestPurchases.all.some(counts);
  }

  protected doRefresh(refresher: IonRefresher): void {
    this.#showViewOfRoute();
    this.list()?.refresh();
    setTimeout(() => void refresher.complete(), pullTime);
  }

  protected async addBook(): Promise<void> {
    if (!(await this.#adding.addBook())) return;
    this.#showViewOfRoute();
    // A list that gave way to the loader reads the device anew. After a very quick answer it never did.
    this.list()?.refresh();
  }

  #showViewOfRoute(): void {
    const { sub } = this.#route.snapshot.data;
    if (sub) this.isPastView.set(sub === 'PAST');
  }
}
