/*
 * Makes a flight, hotel or membership purchase and puts it into the page state under the key that
 * belongs to its kind. Each method first obtains a session, then fills in sample values, lays the
 * caller's keys over them and replaces the entry in the page state. The caller gets the same
 * object that was handed to the page state. A flight is really sold through the app's services,
 * while a hotel and a membership are written out by hand on top of a new session.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { BookingService } from '../api/booking.service';
import { dayFromNow } from '../core/dates/calendar';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import { HOTEL_PAYMENT, type HotelPayment } from '../travel/payment/hotel-payment';
import { buildKey } from '../travel/bookings/booked-search';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../travel/payment/membership-handover';
import { PAYMENT_HANDOVER } from '../travel/payment/payment-handover';
import { saleOfUnpaidBooking } from '../travel/payment/unpaid-booking';
import { type SampleRoute, SampleTrip } from '../travel/sample-trip';
import type { FlightPurchase } from './purchase/hold-request';

/** For the gallery and for tests: purchases at the local airline, left in the page state for a payment page. */
@Injectable({ providedIn: 'root' })
export class SamplePurchase {
  readonly #trip = inject(SampleTrip);
  readonly #sessions = inject(BookingService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);

  /** The sample family's trip, as the add-ons hubs hand it over. With `isHeld` it has its code already. */
  async flight(
    keys: Partial<FlightPurchase> = {},
    { isHeld = false, ...route }: SampleRoute & { isHeld?: boolean } = {},
  ): Promise<FlightPurchase> {
    // The sale has to come first: its signature names the session from which the booking and the
    // stations are read.
    const { requestBooking } = await this.#trip.sell(route);
    const { Signature } = requestBooking;
    // Holding comes before the record is read, so that the record is taken from the booking as it
    // stands afterwards.
    const recordLocator = isHeld ? await this.#trip.hold() : undefined;
    const record = await firstValueFrom(this.#bookings.getBookingFromState(Signature));
    const stations = await firstValueFrom(this.#bookings.getstationdetailfromstate(Signature));
    // The keys come last and replace whole properties, without merging what is nested in them.
    // dataBooking and dataSummary are one and the same object unless a key replaces one, so a
    // change made through either shows in both.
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

  /** Two nights on Bali, ordered and not yet checked out. */
  async hotel(keys: Partial<HotelPayment> = {}): Promise<HotelPayment> {
    // The session's id is dropped, as the hotel's data has no place for it.
    await this.#newSession();
    // Serves as the contact and, copied into an object of its own, as the guest, so a later change
    // to one does not reach the other.
    const PaxContact = {
      Title: 'MRS',
      FirstName: 'Sari',
      LastName: 'Wijaya',
      FullName: 'Sari Wijaya',
      Email: 'sari@example.test',
      AreaCode: '62',
      Phone: '81234567890',
      CustomerNo: '',
      AccountLmsId: '',
    };
    // The rate, the booking and the order take this one number, so they agree unless the caller
    // replaces one of them.
    const price = 1_450_000;
    // The dates count from today, which keeps the stay in the future whenever this runs; day 60 to
    // day 62 makes the two nights.
    const hotel: HotelPayment = {
      RequestBookingHotel: {
        CityDesc: 'Kuta, Bali',
        City: 'Kuta',
        StartDate: dayFromNow(60),
        ReturnDate: dayFromNow(62),
        Room: 1,
        Adult: 2,
      },
      HotelChoosen: { id: 'H1' },
      RoomChoosen: { rateInfo: { currency: 'IDR', price: { totalRateWithTax: price } } },
      ContactGuest: {
        PaxContact,
        GuestHotel: { ...PaxContact, PaxType: 'ADT', SpecialRequest: '', SmokingPreference: null },
      },
      DataBook: { price },
      DataCommit: { token: 'sample-order', myorder: { total: price } },
      ...keys,
    };
    this.#pageState.replace(HOTEL_PAYMENT, hotel);
    return hotel;
  }

  /** A new membership of the sports community. */
  async membership(keys: Partial<MembershipHandover> = {}): Promise<MembershipHandover> {
    // The membership carries its own signature, which signatureOf finds there when a purchase has
    // no flight data.
    const signature = await this.#newSession();
    const price = 180_000;
    const membership: MembershipHandover = {
      isValeSportPayment: true,
      dataSummary: { bookingInfo: { booking: { bookingSum: { totalCost: price, balanceDue: price } } } },
      setMembershipParam: { signature, membership_category: 11, membership: 1, user: 2 },
      ...keys,
    };
    this.#pageState.replace(MEMBERSHIP_HANDOVER, membership);
    return membership;
  }

  /**
   * firstValueFrom subscribes, takes the first value and rejects if the stream fails or ends
   * without one.
   */
  async #newSession(): Promise<string> {
    return (await firstValueFrom(this.#sessions.getSessionBooking())).sessionId;
  }
}
