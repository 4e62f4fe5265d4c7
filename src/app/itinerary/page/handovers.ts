/*
 * Builds the objects that the itinerary hands to the pages after it: payment, extras, the premium
 * class and a change of flights. Each function derives its result from a booking that was already
 * found and returns it, and storing it is up to the caller. They share searchOf, which rebuilds a
 * search from the booking with the signature of the request that read it, so the next page goes on
 * in that session.
 */
import type { ManageHandover } from '../../travel/add-ons/manage-handover';
import { mayPay } from '../../travel/bookings/allowance';
import { buildKey, buildReqBooking } from '../../travel/bookings/booked-search';
import type { FoundBooking } from '../../travel/bookings/booking-lookup';
import { redeemedMiles } from '../../travel/bookings/made-booking';
import { madeBookingPayment } from '../../travel/bookings/read-back';
import type { UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import type { RescheduleStart } from '../../travel/flights/reschedule-state';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import type { Itinerary } from './itinerary';
import { asSold } from './search-terms';

function searchOf({ booking, request }: FoundBooking) {
  return buildReqBooking(booking, request.Signature, asSold);
}

export function paymentHandover(itinerary: Itinerary) {
  // A booking may have no journeys. Its requestBooking is then undefined, as there is no flight to
  // rebuild a search from.
  const hasFlights = itinerary.booking.journeys.length > 0;
  return {
    ...madeBookingPayment(itinerary),
    requestBooking: hasFlights ? searchOf(itinerary) : undefined,
  } satisfies PaymentHandover;
}

/** The look-up that the extras need, in the session that will sell them. */
export const forExtras = { session: 'fresh', paths: 'plain', afterwards: ['ticket', 'miles'] } as const;

/**
 * The type demands a look-up with ticket and miles, which is what forExtras asks for. The same
 * redeemed miles fill both summaries.
 */
export function manageHandover(found: FoundBooking<'plain', 'ticket' | 'miles'>): ManageHandover {
  const { booking } = found;
  const redeemed = redeemedMiles(found.miles);
  return {
    mileageSummary: redeemed,
    trailMilesSummary: redeemed,
    requestBooking: searchOf(found),
    keySelected: buildKey(booking),
    isFromMyBooking: true,
    journey: booking.journeys,
    allowSeePrice: mayPay(found),
  };
}

/** The input of the sheet about the premium class. */
export function upgradeOffer(itinerary: Itinerary): Omit<UpgradeHandover, 'fromScheduleActivity'> {
  // Takes trailMilesSummary out, since the rest is spread into the result.
  const { trailMilesSummary: _, ...balance } = madeBookingPayment(itinerary);
  return { ...balance, requestBooking: searchOf(itinerary) };
}

export function upgradeHandover(itinerary: Itinerary): UpgradeHandover {
  return { ...upgradeOffer(itinerary), fromScheduleActivity: 'public-itin' };
}

export function rescheduleStart(itinerary: Itinerary): RescheduleStart {
  return {
    getBooking: itinerary.booking,
    requestBooking: searchOf(itinerary),
    stationDetail: itinerary.stations ?? [],
    pnr: itinerary.request.RecordLocator,
  };
}
