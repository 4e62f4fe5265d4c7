import type { BookedJourney, BookedPassenger, BookedSegment } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';
import { isPastCutOff } from '../../travel/bookings/check-in-window';
import { checkinName } from '../checkin-name';
import type { CheckinEntry, CheckPaxHandover } from '../step-handovers';

/** What a passenger can do on a journey: check in, see the boarding pass, or neither, and why. */
export type Standing = 'open' | 'checkedIn' | 'closed' | 'restricted';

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

export function standingOf(journey: BookedJourney, passengerNumber: number, now: Date): Standing {
  if (getStatus(journey, passengerNumber) !== LiftStatusEnum.DEFAULT) return 'checkedIn';
  if (journey.segments.some((segment) => isPastCutOff(segment, now))) return 'closed';
  return restrictionSeat(journey, passengerNumber) ? 'restricted' : 'open';
}

/** The first flight that is boarded or still to be checked in decides. Without one, nothing is left to do. */
function getStatus({ segments }: BookedJourney, passengerNumber: number): LiftStatusEnum {
  return (
    segments
      .flatMap(({ paxSegments }) => paxSegments)
      .filter((entry) => entry.passengerNumber === passengerNumber)
      .map(({ liftStatus }) => liftStatus)
      .find((status) => status === LiftStatusEnum.BOARDED || status === LiftStatusEnum.DEFAULT) ??
    LiftStatusEnum.CHECKED_IN
  );
}

/** Rows 11 and 15 of the A320 lie next to its emergency exits: who sits there is checked in by a person. */
function restrictionSeat({ segments }: BookedJourney, passengerNumber: number): boolean {
  return segments.some(
    ({ legs, paxSeats }) =>
      legs[0]?.legInfo.equipmentType === '320' &&
      paxSeats.some((seat) => seat.passengerNumber === passengerNumber && /11|15/.test(seat.unitDesignator)),
  );
}

/** A passenger is checked in for a journey as a whole: also for those of its flights that are done already. */
function entriesOf(
  { recordLocator, journeyIndex, journeyHistories, upcomingSchedule }: CheckPaxHandover,
  { segments }: BookedJourney,
  { names, passengerNumber, passengerID }: BookedPassenger,
): CheckinEntry[] {
  return segments.map(({ segmentSellKey, paxSeats, departureStation, std, legs }) => ({
    recordLocator,
    Name: checkinName(names[0]!),
    SegmentSellKey: segmentSellKey,
    PassengerNumbers: passengerNumber,
    PassengerIds: passengerID,
    journeyIndex,
    journeyHistories,
    isHaveSeat: paxSeats.some((seat) => seat.passengerNumber === passengerNumber),
    upcomingSchedule,
    departure: { departureStation, std, legs },
  }));
}
