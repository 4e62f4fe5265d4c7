/*
 * Turns a booking as it arrives into one that pages can read without null checks on its lists. The
 * booking is copied from the outside in, through passengers to their fees and through journeys to
 * their segments, and the received record stays unchanged. Stations are completed separately.
 */
import type {
  BookedPassenger,
  BookedSegment,
  Booking,
  BookingRecord,
  PassengerFee,
  StationDetailsResponse,
} from 'contract/reservation';
import type { Sent } from 'contract/sent';

/** Fills in what an answer lacks. If a passenger has no infant, `infant` is absent, not empty. */
export function wholeBooking(record: Sent<BookingRecord>): BookingRecord {
  const { booking } = record.bookingInfo;
  // `typeOfSale` is rebuilt with its promotion code alone, so its other fields don't survive,
  // unlike those of the booking around it.
  const whole: Booking = {
    ...booking,
    typeOfSale: { promotionCode: booking.typeOfSale.promotionCode ?? '' },
    passengers: booking.passengers.map(wholePassenger),
    journeys: (booking.journeys ?? []).map((journey) => ({
      ...journey,
      segments: journey.segments.map(wholeSegment),
    })),
  };
  return { ...record, bookingInfo: { ...record.bookingInfo, booking: whole } };
}

function wholePassenger({ infant, ...passenger }: Sent<BookedPassenger, 'passengers'>): BookedPassenger {
  // `infant` is taken out of `passenger` beforehand, or the spread would bring back a null or
  // empty one. Without names the condition yields undefined, null or 0, and spreading these adds
  // no key. One name gives length 1, and the infant is added.
  return {
    ...passenger,
    passengerTravelDocuments: passenger.passengerTravelDocuments ?? [],
    passengerAddresses: passenger.passengerAddresses ?? [],
    passengerFees: (passenger.passengerFees ?? []).map(wholeFee),
    ...(infant?.names?.length && { infant: { ...infant, names: infant.names } }),
  };
}

function wholeFee(fee: Sent<PassengerFee, 'passengerFees'>): PassengerFee {
  return {
    ...fee,
    feeCode: fee.feeCode ?? '',
    ssrCode: fee.ssrCode ?? '',
    flightReference: fee.flightReference ?? '',
    serviceCharges: fee.serviceCharges ?? [],
  };
}

function wholeSegment(segment: Sent<BookedSegment, 'segments'>): BookedSegment {
  return {
    ...segment,
    fares: segment.fares.map((fare) => ({ ...fare, paxFares: fare.paxFares ?? [] })),
    paxSSRs: segment.paxSSRs ?? [],
    paxSeats: segment.paxSeats ?? [],
  };
}

/** An order of a hotel room or a membership has no journeys, and so no stations. */
export function wholeStations(details: Sent<StationDetailsResponse>): StationDetailsResponse {
  return details.map((one) => ({ ...one, journeyStationDetail: one.journeyStationDetail ?? [] }));
}
