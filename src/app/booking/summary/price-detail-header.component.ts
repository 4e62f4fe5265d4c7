/*
 * Frames the price breakdown as a sheet with a header of its own. The inputs go straight through
 * to the breakdown, which does the pricing, and the header's back event closes the sheet.
 */
import { Component, inject, input } from '@angular/core';
import type {
  BookedJourney,
  BookedPassenger,
  Booking,
  BookingRecord,
  JourneyStationDetail,
  MilesSummary,
} from 'contract/reservation';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { type PriceFlags, SummaryComponent } from './breakdown/summary.component';

/** The sheet behind the caret of a header's total. */
@Component({
  selector: 'app-price-detail-header',
  imports: [PageHeaderComponent, SummaryComponent],
  template: `
    <app-page-header pageTitle="Total Fare" leave="close" (back)="handleBackButton()" />
    <app-summary
      [journeysItem]="journeysItem()"
      [passengersItem]="passengersItem()"
      [bookingSum]="bookingSum()"
      [journeyStationDetailItem]="journeyStationDetailItem()"
      [dataOther]="dataOther()"
      [mileageSum]="mileageSum()"
      [booking]="getBooking()"
    />
  `,
})
export class PriceDetailHeaderComponent {
  readonly #sheet = inject(OpenSheet);

  /**
   * Journeys and passengers have to be there when the sheet is created: the breakdown reads them
   * once, untracked, and does not price again when they change.
   */
  readonly journeysItem = input<readonly BookedJourney[]>();
  readonly passengersItem = input<readonly BookedPassenger[]>();
  readonly bookingSum = input<Booking['bookingSum']>();
  readonly journeyStationDetailItem = input<readonly JourneyStationDetail[]>();
  /**
   * When left out, amounts and details are both shown.
   */
  readonly dataOther = input<PriceFlags>();
  /**
   * Without a summary, the breakdown gets no rows for miles.
   */
  readonly mileageSum = input<MilesSummary | null>();
  /**
   * Holds the record itself, not a function, and reaches the breakdown as its booking input.
   */
  readonly getBooking = input<BookingRecord>();

  protected handleBackButton(): void {
    this.#sheet.close();
  }
}
