import { afterNextRender, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Logger } from '../../core/log/logger';
import { meant } from '../../core/meant';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectLinkToHere } from '../../core/link-to-here';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { injectLoadFailure } from '../../travel/bookings/load-failure';
import { BookingArrival } from './booking-arrival';
import { CHOSEN_BOOKING } from './chosen-booking';
import { ItineraryLoadingComponent } from './itinerary-loading.component';

// Two older addresses of the itinerary. Each redirects at once, and leaves no entry in the history.

const log = new Logger('ItineraryRetailComponent');

const meanwhile = `
  <app-page-header pageTitle="Itinerary" leave="none" />
  <ion-content><app-itinerary-loading /></ion-content>
`;

function forwardTo(pnr: string | null | undefined, way: 'navigateForward' | 'navigateBack'): void {
  const navigation = inject(NavController);
  const linkToHere = injectLinkToHere();
  // Not earlier: Ionic's outlet would open this page with the direction of the redirect.
  afterNextRender(
    () =>
      void navigation[way](['/public-itinerary'], {
        queryParams: { pnr },
        replaceUrl: true,
        info: linkToHere(),
        animated: false,
      }),
  );
}

@Component({
  selector: 'app-itinerary',
  imports: [IonContent, ItineraryLoadingComponent, PageHeaderComponent],
  template: meanwhile,
})
export class ItineraryComponent {
  constructor() {
    forwardTo(inject(PageStateService).peek(CHOSEN_BOOKING).recordLocator, 'navigateForward');
  }
}

@Component({
  selector: 'app-itinerary-retail',
  imports: [IonContent, ItineraryLoadingComponent, PageHeaderComponent],
  template: meanwhile,
})
export class ItineraryRetailComponent {
  readonly #lookup = inject(BookingLookup);
  readonly #arrival = inject(BookingArrival);
  readonly #handleError = injectLoadFailure();

  constructor() {
    HealthDocStore.deleteAll();
    const pnr = inject(ActivatedRoute).snapshot.queryParamMap.get('pnr');
    if (pnr) this.#report(meant.bookingCode(pnr));
    // After a payment, the itinerary may already be in the history.
    forwardTo(pnr, 'navigateBack');
  }

  /** Isn't cancelled with the page, which is gone before the airline answers. The itinerary leads on to a hotel's page. */
  #report(pnr: string): void {
    this.#lookup.find(pnr, { session: 'reading', paths: 'b2c', beside: ['stations', 'ticket'] }).subscribe({
      next: (found) => this.#arrival.report(found),
      error: (failure: unknown) => {
        log.debug('Could not load Itinerary information: ', failure);
        this.#handleError(failure);
      },
    });
  }
}
