/*
 * Shows the price breakdown of a booking that was already made. The page calculates nothing
 * itself: it reads the payment hand-over once and passes its parts to the summary, so what appears
 * is decided by whoever wrote the hand-over.
 */
import { Component, inject } from '@angular/core';
import { SummaryComponent } from '../../booking/summary/breakdown/summary.component';
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { HeaderComponent } from '../../shared/header/header.component';
import { PAYMENT_DETAIL_HANDOVER } from './handovers';

/** What a made booking costs, and for what. */
@Component({
  selector: 'app-flight-itinerary-payment-detail',
  imports: [HeaderComponent, SummaryComponent],
  template: `
    <app-header pageTitle="Total Fare" (backButtonEmitter)="handleBackButton()" />
    <app-summary
      [bookingSum]="fare.bookingSum"
      [journeysItem]="fare.journeysItem"
      [passengersItem]="fare.passengersItem"
      [journeyStationDetailItem]="fare.journeyStationDetailItem"
      [dataOther]="fare"
      [mileageSum]="fare.trailMilesSummary"
      [booking]="fare.booking"
    />
  `,
})
export class PaymentDetailComponent {
  /**
   * The summary also gets this whole object as `dataOther`, so a field renamed in the hand-over
   * can matter there, too.
   */
  protected readonly fare = inject(PageStateService).read(PAYMENT_DETAIL_HANDOVER)!;
  protected readonly handleBackButton = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
}
