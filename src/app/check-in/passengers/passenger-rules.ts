/*
 * Works out what the passenger list shows, without any state. journeysOf combines each journey
 * handed over with every passenger, and gives each pair its standing at the time `now` and the
 * entries that a tick would add. Two journeys and three passengers make six rows.
 */
import type { BookedJourney, BookedPassenger, BookedSegment } from 'contract/reservation';
import { type Standing, standingOf } from '../../travel/bookings/check-in-eligibility';
import { checkinName } from '../checkin-name';
import type { CheckinEntry, CheckPaxHandover } from '../step-handovers';

/** A passenger on one journey. */
export interface PassengerRow {
  passenger: BookedPassenger;
  standing: Standing;
  /** What a tick adds to the selection. */
  entries: CheckinEntry[];
}

export function journeysOf(
  opened: CheckPaxHandover,
  now: Date,
): { isWayBack: boolean; segments: BookedSegment[]; rows: PassengerRow[] }[] {
  const { journeysItem, journeysItemReturn, passengersItem = [] } = opened;
  // The comparison with `last` is by identity, so the journeys handed over must be the very
  // objects of this list. If the booking has A, B and C, and A and B are handed over, B is no way
  // back.
  const last = opened.getBookingInfoResponseJourneys.at(-1);
  return [journeysItem, ...(journeysItemReturn ? [journeysItemReturn] : [])].map((journey) => ({
    isWayBack: journey !== journeysItem && journey === last,
    segments: journey.segments,
    rows: passengersItem.map((passenger) => ({
      passenger,
      standing: standingOf(journey, passenger.passengerNumber, now),
      entries: entriesOf(opened, journey, passenger),
    })),
  }));
}

/** Returns an entry for every flight of the journey, even for those already checked in. */
function entriesOf(
  { upcomingSchedule: { recordLocator } }: CheckPaxHandover,
  { segments }: BookedJourney,
  { names, passengerNumber, passengerID }: BookedPassenger,
): CheckinEntry[] {
  // `isHaveSeat` is judged for each flight: a passenger with a seat on only the first of two
  // flights gets true, then false.
  return segments.map(({ segmentSellKey, paxSeats, departureStation, std, legs }) => ({
    recordLocator,
    Name: checkinName(names[0]!),
    SegmentSellKey: segmentSellKey,
    PassengerNumbers: passengerNumber,
    PassengerIds: passengerID,
    isHaveSeat: paxSeats.some((seat) => seat.passengerNumber === passengerNumber),
    departure: { departureStation, std, legs },
  }));
}
