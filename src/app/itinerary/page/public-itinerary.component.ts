/*
 * Shows one booking from an `ItineraryStore` that belongs to this page alone. The query of the
 * address goes into the store through `enter`, and the store's `itinerary` signal then feeds the
 * computed fields: title, order status, next step and unpaid extras. While that signal is empty,
 * the computed fields fall back to an empty value, `false` or the plain title, so the page can
 * render before the booking is there. Two of the cards depend on conditions that are read from the
 * same signal.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import addCircleOutline from 'ionicons/svg/add-circle-outline.svg' with { loader: 'text' };
import arrowUndoOutline from 'ionicons/svg/arrow-undo-outline.svg' with { loader: 'text' };
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import calendarOutline from 'ionicons/svg/calendar-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import receiptOutline from 'ionicons/svg/receipt-outline.svg' with { loader: 'text' };
import { BookingStatusEnum } from '../../core/constants/enums';
import { injectPagePart } from '../../core/page-part';
import { HowToPayComponent } from '../../payment/instructions/how-to-pay.component';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { loadAdvice } from '../../travel/bookings/load-failure';
import { whenPayerReturns } from '../../travel/bookings/payer-is-back';
import { unpaidExtras } from '../../travel/bookings/unpaid-extras';
import { HealthTestsComponent } from './cards/health-tests.component';
import { tripTitle } from './itinerary';
import { ItineraryActions } from './itinerary-actions';
import { ItineraryLoadingComponent } from './itinerary-loading.component';
import { ItineraryStore } from './itinerary.store';
import { nextStepOf } from './next-step';
import { orderStatus } from './cards/order-status';
import { OrderStatusComponent } from './cards/order-status.component';
import { PassengerTripsComponent } from './cards/passenger-trips.component';
import { TripDetailComponent } from './cards/trip-detail.component';
import { WayOnComponent } from './cards/way-on.component';

/** One booking, by the code in the address. All ways to a booking lead here, for guests and members. */
@Component({
  selector: 'app-public-itinerary',
  imports: [
    EmptyStateComponent,
    HeaderComponent,
    HealthTestsComponent,
    HowToPayComponent,
    IconComponent,
    IonButton,
    IonContent,
    ItineraryLoadingComponent,
    LoadFailedComponent,
    OrderStatusComponent,
    PassengerTripsComponent,
    PictureComponent,
    TranslatePipe,
    TripDetailComponent,
    WayOnComponent,
  ],
  templateUrl: './public-itinerary.component.html',
  styleUrl: './public-itinerary.component.css',
  providers: [ItineraryStore, ItineraryActions],
})
export class PublicItineraryComponent {
  /**
   * Listed in this component's own `providers`, as are the actions, so each instance of the page
   * has its own store, which ends with it.
   */
  readonly store = inject(ItineraryStore);
  protected readonly actions = inject(ItineraryActions);
  /**
   * A required view query throws when it is read before the template has rendered. It is therefore
   * read in `ionViewWillEnter`, and not in the constructor or a field.
   */
  private readonly content = viewChild.required(IonContent);

  /**
   * Templates reach only members of the class, so the imported enum is exposed as a field, as is
   * `loadAdvice` below.
   */
  protected readonly bookingStatus = BookingStatusEnum;
  protected readonly crestlineLogo = '/pictures/crestline.svg';
  /**
   * An empty itinerary is passed on as it is, so `tripTitle` runs only with a booking at hand.
   */
  protected readonly trip = computed(() => {
    const itinerary = this.store.itinerary();
    return itinerary && tripTitle(itinerary);
  });
  /**
   * The title and the condition for the payment instructions both read this. Being computed, the
   * status is worked out once for each change of the itinerary, however many readers it has.
   */
  protected readonly order = computed(() => {
    const itinerary = this.store.itinerary();
    return itinerary && orderStatus(itinerary.booking);
  });
  /**
   * The `!!` turns a missing itinerary into `false`, so the result is a boolean in either case.
   */
  protected readonly hasUnpaidExtras = computed(() => {
    const itinerary = this.store.itinerary();
    return !!itinerary && unpaidExtras(itinerary.booking).length > 0;
  });
  /**
   * Takes the whole itinerary, whereas the order status and the unpaid extras need only its
   * `booking`.
   */
  protected readonly nextStep = computed(() => {
    const itinerary = this.store.itinerary();
    return itinerary && nextStepOf(itinerary);
  });
  /**
   * Without an order, the optional chaining gives undefined, so the plain itinerary title also
   * stands while nothing has been loaded. Both values are translation keys, not texts.
   */
  protected readonly title = computed(() =>
    this.order()?.asksForPayment ? 'itin.label.your.balance.due' : 'itin.label.your.itinerary',
  );
  /**
   * The condition is handed over as a function, so that it can be read again when the order
   * changes. The import names the same module as the `HowToPayComponent` import above, so the two
   * paths have to change together.
   */
  protected readonly hasCounters = injectPagePart(
    () => this.order()?.isPayable,
    () => import('../../payment/instructions/how-to-pay.component'),
  );
  /**
   * Gives undefined without an itinerary, which counts as no, just like a booking without such
   * tests.
   */
  protected readonly hasHealthTests = injectPagePart(
    () => this.store.itinerary()?.hasHealthTests,
    () => import('./cards/health-tests.component'),
  );
  protected readonly advice = loadAdvice;

  /**
   * The constructor is an injection context. Both `inject` and `takeUntilDestroyed` without an
   * argument need one, so this subscription can't move to a later hook as it stands.
   */
  constructor() {
    addIcons({
      addCircleOutline,
      arrowUndoOutline,
      briefcaseOutline,
      calendarOutline,
      chevronForwardOutline,
      receiptOutline,
    });
    // Also emits at each return, since Ionic's outlet sets the query of a kept page again.
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => this.store.enter(query));
    // Unlike `enter`, `askAgain` gets no query, so the store has to go by what it already knows.
    // The arrow function keeps `this` bound to the page.
    whenPayerReturns(() => this.store.askAgain());
  }

  /** The result of a change or a payment is at the top, but the traveller has left from further down. */
  ionViewWillEnter(): void {
    // When the store is as the traveller left it, the scroll position is kept. The scrolling is
    // animated by a promise that nobody waits for, hence the `void`.
    if (!this.store.isAsLeft) void this.content().scrollToTop();
  }
}
