import type { AvailabilitySchedule, FlightInfo } from 'contract/availability';
import type { BookedJourney, JourneyStationDetail } from 'contract/reservation';
import { LiftStatusEnum } from '../../core/constants/enums';
import type { UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { isPremium } from '../../travel/bookings/sold-as';

/** One premium fare on a flight of a booked journey. */
export interface UpgradeCandidate {
  /** The sell key of the journey. */
  journeyUpdate: string;
  /** Of the flight, without its carrier. */
  flightNumber: string;
  /** 0 is the way there, 1 the way back. */
  idx: number;
  /** Rupiah for one adult: the whole premium fare, not what it costs more. */
  totalPrice: number;
  departure: string;
  arrival: string;
}

interface MatchedJourney {
  dataInitUpgradeCrest: UpgradeCandidate;
  oldJourney: JourneyStationDetail;
  /** The journey's place in the booking. */
  idx: number;
}

/** A booked journey that is sold in the premium class. */
export interface OfferedJourney extends Omit<MatchedJourney, 'idx'> {
  /** It is listed, and there is nothing to choose. */
  isPremiumAlready: boolean;
  /** The journey in the premium search, with the key of its fare. */
  selectedFlightInfo: FlightInfo;
}

type BookedTrip = Pick<
  UpgradeHandover,
  'keySelected' | 'dataSummary' | 'journeyStationDetailItem' | 'journeysItem'
>;

/** The journeys of a booking that can be upgraded, by what the premium search has found. */
export function offeredJourneys(
  schedules: readonly AvailabilitySchedule[],
  trip: BookedTrip,
): OfferedJourney[] {
  const { journeys } = trip.dataSummary.bookingInfo.booking;
  const matched = pair(candidatesIn(schedules, trip), trip.journeyStationDetailItem);
  const offered = matched.flatMap(({ idx, ...match }): OfferedJourney[] => {
    const { journeyUpdate, idx: direction } = match.dataInitUpgradeCrest;
    const booked = journeys.at(idx);
    // By its key: a flight's number may well be part of another's.
    const selectedFlightInfo = schedules[direction]!.info.flightInfo.find(
      ({ journeySellKey }) => journeySellKey === journeyUpdate,
    );
    if (booked?.journeySellKey !== journeyUpdate || !selectedFlightInfo) return [];
    return [{ ...match, isPremiumAlready: isPremium(booked), selectedFlightInfo }];
  });
  const open = matched.length > 1 ? withoutCheckedIn(offered, trip.journeysItem ?? []) : offered;
  const upgraded = open.find(({ isPremiumAlready }) => isPremiumAlready);
  return open.filter((one) => one !== upgraded);
}

function candidatesIn(schedules: readonly AvailabilitySchedule[], { keySelected }: BookedTrip) {
  return schedules.flatMap(({ journeys, departureStation, arrivalStation }, idx) =>
    journeys
      .filter(({ journeySellKey }) => journeySellKey === keySelected.at(idx)?.journeykey)
      .flatMap(({ journeySellKey, totalAmountWithTax, segments }) =>
        segments.flatMap(({ flightNumber, fares }) =>
          fares
            .filter(({ productClass }) => productClass === 'CE')
            .map((): UpgradeCandidate => ({
              journeyUpdate: journeySellKey,
              flightNumber,
              idx,
              totalPrice: totalAmountWithTax,
              departure: departureStation,
              arrival: arrivalStation,
            })),
        ),
      ),
  );
}

/** One candidate belongs to the journey of its direction, two to the first two journeys. More can't be told apart. */
function pair(
  candidates: readonly UpgradeCandidate[],
  stations: readonly JourneyStationDetail[],
): MatchedJourney[] {
  if (candidates.length > 2) return [];
  return candidates.flatMap((candidate, place) => {
    const idx = candidates.length === 1 ? candidate.idx : place;
    const oldJourney = stations.at(idx);
    const isSameFlight = oldJourney?.segmentStationDetail.at(0)?.flightNo.includes(candidate.flightNumber);
    return oldJourney && isSameFlight ? [{ dataInitUpgradeCrest: candidate, oldJourney, idx }] : [];
  });
}

/** A journey whose first passenger is checked in gets a mark for each of its flights. Only a lone mark counts. */
function withoutCheckedIn(offered: OfferedJourney[], journeys: readonly BookedJourney[]): OfferedJourney[] {
  const marks = offered.flatMap((offer) => {
    const { segments = [] } =
      journeys.find(({ journeySellKey }) => journeySellKey === offer.oldJourney.journeySellKey) ?? {};
    const isCheckedIn = segments.at(0)?.paxSegments.at(0)?.liftStatus === LiftStatusEnum.CHECKED_IN;
    return isCheckedIn ? segments.map(() => offer) : [];
  });
  return marks.length === 1 ? offered.filter((one) => one !== marks[0]) : offered;
}
