import { inject } from '@angular/core';
import { forkJoin, map } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { nullOnFailure } from '../../api/failures';
import { ownOrganisation } from '../../core/session/auth-credentials';
import type { PaymentHandover } from '../payment/payment-handover';
import { mayPay } from './allowance';
import { buildKey } from './booked-search';
import { BookingLookup, type FoundBooking } from './booking-lookup';
import { hidesDetailFare, redeemedMiles } from './made-booking';

/** All that the airline tells of a booking to those who know its code. */
export type WholeBooking = FoundBooking<'b2c', 'stations' | 'ticket' | 'miles'>;

/** Creates the payment pages' hand-over for what is due on a made booking. Nothing more is sold. */
export function madeBookingPayment(found: WholeBooking) {
  const { request, record, booking, stations } = found;
  const { RecordLocator, Signature } = request;
  const redeemed = redeemedMiles(found.miles);
  return {
    mileageSummary: redeemed,
    trailMilesSummary: redeemed,
    dataSsr: {
      customerNumber: '',
      Signature,
      IsHxfrPromo: false,
      OrgCode: ownOrganisation,
      RecordLocator,
      IsPackageInc: false,
      IsInsurance: false,
      IncAmount: 0,
      ssrSegments: [],
    },
    dataBooking: record,
    dataSummary: record,
    journeyStationDetailItem: stations?.at(0)?.journeyStationDetail ?? [],
    recordLocator: RecordLocator,
    keySelected: buildKey(booking),
    hideDetailFare: hidesDetailFare(booking),
    allowSeePrice: mayPay(found),
  } satisfies PaymentHandover;
}

/**
 * Returns a function that reads a booking for the payment pages, in the session that has just changed its
 * flights. What is due can also be paid without the names of the stations.
 */
export function injectReadBack() {
  const lookup = inject(BookingLookup);
  const bookings = inject(BookingFromRecordLocatorService);

  return (RecordLocator: string, Signature: string) =>
    forkJoin({
      found: lookup.find(RecordLocator, {
        session: { signature: Signature },
        paths: 'b2c',
        beside: ['ticket', 'miles'],
      }),
      stations: bookings.getStationDetailB2C({ RecordLocator, Signature }).pipe(nullOnFailure()),
    }).pipe(map(({ found, stations }) => madeBookingPayment({ ...found, stations })));
}
