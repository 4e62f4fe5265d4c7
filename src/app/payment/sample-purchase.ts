import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import { buildKey } from '../travel/payment/made-booking';
import { PAYMENT_HANDOVER } from '../travel/payment/payment-handover';
import { saleOfUnpaidBooking } from '../travel/payment/unpaid-booking';
import { type SampleRoute, SampleTrip } from '../travel/sample-trip';
import type { FlightPurchase } from './purchase/hold-request';

/** For the gallery and for tests: purchases at the local airline, left in the page state for a payment page. */
@Injectable({ providedIn: 'root' })
export class SamplePurchase {
  readonly #trip = inject(SampleTrip);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);

  /** The sample family's trip, as the add-ons hubs hand it over. With `isHeld` it has its code already. */
  async flight(
    keys: Partial<FlightPurchase> = {},
    { isHeld = false, ...route }: SampleRoute & { isHeld?: boolean } = {},
  ): Promise<FlightPurchase> {
    const { requestBooking } = await this.#trip.sell(route);
    const { Signature } = requestBooking;
    const recordLocator = isHeld ? await this.#trip.hold() : undefined;
    const record = await firstValueFrom(this.#bookings.getBookingFromState(Signature));
    const stations = await firstValueFrom(this.#bookings.getstationdetailfromstate(Signature));
    const purchase: FlightPurchase = {
      requestBooking,
      dataSsr: saleOfUnpaidBooking(this.#credentials, Signature, recordLocator),
      dataBooking: record,
      dataSummary: record,
      journeyStationDetailItem: stations[0]!.journeyStationDetail,
      recordLocator: recordLocator ?? null,
      keySelected: buildKey(record.bookingInfo.booking),
      selectedBundles: [null, null],
      ...keys,
    };
    this.#pageState.replace(PAYMENT_HANDOVER, purchase);
    return purchase;
  }
}
