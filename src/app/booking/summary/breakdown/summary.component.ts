import { Component, computed, inject, input, type OnInit, untracked } from '@angular/core';
import type {
  BookedJourney,
  BookedPassenger,
  Booking,
  BookingRecord,
  JourneyStationDetail,
  MilesSummary,
} from 'contract/reservation';
import { Logger } from '../../../core/log/logger';
import { CurrencyService } from '../../../core/money/currency.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { PriceComponent } from '../../../shared/price.component';
import { isOfCompany } from '../../../travel/bookings/made-booking';
import { priceBreakdown } from './final-price';
import { PricePanelComponent } from './price-panel.component';
import { getPaxDesc, getStationName, journeyRows, milesRows } from './price-rows';

const log = new Logger('SummaryComponent');

/** Which prices of a booking are shown. By default, all of them. */
export interface PriceFlags {
  /** False for a booking that an agent has made: its traveller sees no amounts. */
  allowSeePrice?: boolean | null;
  /** Leaves only the totals. */
  hideDetailFare?: boolean | null;
  isFlightBXV?: boolean | null;
}

/**
 * What a booking costs, journey by journey. Fills the space below a header, and scrolls above its total. It
 * prices only the booking that it is created with, so the host creates it anew for another.
 */
@Component({
  selector: 'app-summary',
  imports: [PriceComponent, PricePanelComponent],
  templateUrl: './summary.component.html',
  styleUrl: './summary.component.css',
})
export class SummaryComponent implements OnInit {
  protected readonly credentials = inject(CredentialsService);
  protected readonly currency = inject(CurrencyService);
  protected readonly isOfCompany = isOfCompany;

  readonly journeysItem = input<readonly BookedJourney[] | null>();
  readonly passengersItem = input<readonly BookedPassenger[] | null>();
  readonly bookingSum = input<Booking['bookingSum'] | null>();
  readonly journeyStationDetailItem = input<readonly JourneyStationDetail[] | null>();
  readonly dataOther = input<PriceFlags | null>();
  readonly mileageSum = input<MilesSummary | null>();
  readonly booking = input<BookingRecord | null>();

  protected readonly isAllowGetCost = computed(() => this.dataOther()?.allowSeePrice ?? true);
  protected readonly isAllowGetDetailCost = computed(() => !this.dataOther()?.hideDetailFare);

  readonly #breakdown = computed(() =>
    untracked(() =>
      priceBreakdown(this.journeysItem() ?? [], this.passengersItem() ?? [], {
        isBxv: !!this.dataOther()?.isFlightBXV,
      }),
    ),
  );

  protected readonly journeys = computed(() => {
    const breakdown = this.#breakdown();
    const name = (code: string) => getStationName(code, this.journeyStationDetailItem() ?? []) || code;
    return breakdown.finalPrice.map((journey) => ({
      heading: `${name(journey.jry_departure)} - ${name(journey.jry_arrival)}`,
      rows: this.isAllowGetDetailCost() ? journeyRows(journey, breakdown) : [],
      subTotal: journey.sub_total,
    }));
  });

  protected readonly miles = computed(() => {
    const summary = this.mileageSum();
    return summary && milesRows(summary, this.#breakdown());
  });

  protected readonly party = computed(() => getPaxDesc(this.#breakdown()));

  /** The airline's own figure, never one added up here. */
  protected readonly grandTotal = computed(() => {
    const { totalCost } = this.bookingSum() ?? { totalCost: 0 };
    return Number.isFinite(totalCost) ? totalCost : null;
  });

  ngOnInit(): void {
    log.debug(this.journeysItem(), this.passengersItem(), this.bookingSum(), this.booking());
    log.debug(this.journeyStationDetailItem(), this.dataOther(), this.mileageSum());
    log.debug(this.#breakdown());
  }
}
