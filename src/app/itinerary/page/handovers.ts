import type { ManageHandover } from '../../travel/add-ons/manage-handover';
import { buildKey, buildReqBooking } from '../../travel/bookings/booked-search';
import type { FoundBooking } from '../../travel/bookings/booking-lookup';
import { allowsSeeingPrices, madeBookingPayment } from '../../travel/bookings/made-booking';
import type { UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import type { RescheduleStart } from '../../travel/flights/reschedule-state';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import type { Itinerary } from './itinerary';
import { asSold } from './search-terms';

function searchOf({ booking, request }: FoundBooking) {
  return buildReqBooking(booking, request.Signature, asSold);
}

function balanceOf(itinerary: Itinerary) {
  return madeBookingPayment(itinerary.request, {
    ...itinerary,
    stations: itinerary.journeyStationDetailItem,
  });
}

export function paymentHandover(itinerary: Itinerary): PaymentHandover {
  const hasFlights = itinerary.booking.journeys.length > 0;
  return { ...balanceOf(itinerary), requestBooking: hasFlights ? searchOf(itinerary) : undefined };
}

/** `fresh` is the booking as the session that will sell the extras has read it. */
export function manageHandover(shown: Itinerary, fresh: FoundBooking<'plain', 'ticket'>): ManageHandover {
  return {
    mileageSummary: shown.mileageSummary,
    trailMilesSummary: shown.mileageSummary,
    requestBooking: searchOf(fresh),
    keySelected: buildKey(fresh.booking),
    isFromMyBooking: true,
    journey: shown.booking.journeys,
    allowSeePrice: allowsSeeingPrices(fresh.booking, fresh.ticket),
    bundlingProduct: shown.record.priceInfoDetail.products[0]?.bundlingProduct,
  };
}

/** What the sheet of the premium class is opened with. */
export function upgradeOffer(itinerary: Itinerary): Omit<UpgradeHandover, 'fromScheduleActivity'> {
  const { trailMilesSummary: _, ...balance } = balanceOf(itinerary);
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
