/*
 * Hands one booking record to the price summary and computes nothing itself. The sum, journeys and
 * passengers are picked out of the record in the template, and the back press leaves as an event
 * for the parent to act on.
 */
import { Component, input, output } from '@angular/core';
import type { BookingRecord, JourneyStationDetail, MilesSummary } from 'contract/reservation';
import { type PriceFlags, SummaryComponent } from '../../booking/summary/breakdown/summary.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** The prices behind the retail hub's total. */
@Component({
  selector: 'app-payment-detail',
  imports: [PageHeaderComponent, SummaryComponent],
  template: `
    @let booking = dataSummary().bookingInfo.booking;
    <app-page-header pageTitle="Payment Detail" (back)="backButton.emit({ from: 'PAYMENT_DETAIL' })" />
    <app-summary
      [bookingSum]="booking.bookingSum"
      [journeysItem]="booking.journeys"
      [passengersItem]="booking.passengers"
      [journeyStationDetailItem]="journeyStationDetailItem()"
      [dataOther]="dataOther()"
      [booking]="dataSummary()"
      [mileageSum]="mileageSum()"
    />
  `,
  styles: ':host { display: contents }',
})
export class PaymentDetailComponent {
  /**
   * Also passed on whole, so the picked parts and the full record in the summary stem from the
   * same booking.
   */
  readonly dataSummary = input.required<BookingRecord>();
  readonly journeyStationDetailItem = input<readonly JourneyStationDetail[]>();
  readonly dataOther = input<PriceFlags>();
  /**
   * Undefined while the parent binds nothing; null is accepted too, and either reaches the summary
   * unchanged.
   */
  readonly mileageSum = input<MilesSummary | null>();
  readonly backButton = output<{ from: 'PAYMENT_DETAIL' }>();
}
