/*
 * Puts a header with a total and a caret over a sample booking that carries many services.
 * prepare() sells the trip, adds the services and stores the flights and miles in page state. It
 * then writes the cost into a signal at module level, which the component shows multiplied by the
 * currency rate.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CurrencyService } from '../../core/money/currency.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { SampleTrip } from '../../travel/sample-trip';

const total = signal(0);

export async function prepare(): Promise<void> {
  // inject() needs the injection context, which is gone after the first await, so both services
  // are fetched up front.
  const pageState = inject(PageStateService);
  const trip = inject(SampleTrip);
  const sold = await trip.sell();
  await trip.add(sold, ['MLRD', 'MLKD', 'XB10', 'INS', 'BPF', 'KMD', 'LHX', 'WRPZ', 'SID2', 'PSJD']);
  pageState.merge(FLIGHT_SELECTION, {
    ...sold,
    trailMilesSummary: { redeemMiles: 1200, redeemMilesTotal: 9600 },
  });
  // Asked for after the services are added, so that their prices count in it.
  total.set(await trip.total());
}

/** A header as the payment pages have it, over a booking with much on it. */
@Component({
  selector: 'app-price-breakdown-gallery',
  imports: [HeaderComponent, IonContent],
  template: `
    <app-header
      pageTitle="Price breakdown"
      isShowBackButton="false"
      isShowFlightCost
      isShowPrice
      isShowIconCaretDown
      [totalPrice]="total() * currency.getRateValue"
    />
    <ion-content>
      <div class="page"><p class="notice">The caret beside the total opens the breakdown.</p></div>
    </ion-content>
  `,
})
export default class PriceBreakdownGallery {
  protected readonly currency = inject(CurrencyService);
  protected readonly total = total;
}
