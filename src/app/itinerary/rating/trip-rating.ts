import type { BookedJourney } from 'contract/reservation';
import type { TripRatingRequest } from 'contract/trips';
import { LiftStatusEnum } from '../../core/constants/enums';
import { Handover } from '../../core/page-state/handover';
import { flightOf } from '../../travel/bookings/booked-flights';
import type { RecentPurchase } from '../../travel/bookings/recent-purchases';

/** An entry of a list of trips. It has its flights once the airline was asked for them. */
export type RatedTrip = Pick<RecentPurchase, 'recordLocator' | 'requestBooking'>;

/** The flight that a rating is about. */
export type RatedSegment = Pick<
  TripRatingRequest,
  'Arrival' | 'Departure' | 'Flightnumber' | 'PNR' | 'Rute' | 'STD'
>;

export const RATING_HANDOVER = new Handover<{ schedule: RatedSegment }>(['schedule']);

export type Score = Extract<keyof TripRatingRequest, `Is${string}`>;

/** What can have gone wrong, in the order in which it is offered. */
export const badRatingResponse: readonly { text: string; score: Score }[] = [
  { text: 'Transaction Issue', score: 'IsEasyTrx' },
  { text: 'Check-in Method', score: 'IsCheckin' },
  { text: 'Unfriendly Staff', score: 'IsFriendly' },
  { text: 'Service Quality', score: 'IsServiceQuality' },
  { text: 'Aircraft Quality', score: 'IsAircraftQuality' },
  { text: 'Food and Beverages', score: 'IsFnB' },
  { text: 'Punctuality', score: 'IsPunctuality' },
  { text: 'Web/Navira Skyvale Apps', score: 'IsWebApps' },
];

export interface Verdict {
  /** 0 until one is chosen. */
  stars: number;
  reasons: Score[];
  remark: string;
}

export interface SegmentRow {
  flight: RatedSegment;
  /** The first passenger has boarded it. */
  isFlown: boolean;
}

/** Every flight of the trip, the way there first. */
export function segmentRows({ recordLocator, requestBooking: kept }: RatedTrip): SegmentRow[] {
  const journeys: BookedJourney[] = kept && 'booking' in kept ? kept.booking.journeys : [];
  return journeys
    .flatMap(({ segments }) => segments)
    .map(({ departureStation, arrivalStation, flightDesignator, std, paxSegments }) => ({
      flight: {
        Arrival: arrivalStation,
        Departure: departureStation,
        Flightnumber: flightOf({ flightDesignator }),
        PNR: recordLocator.toUpperCase(),
        Rute: `${departureStation} - ${arrivalStation}`,
        STD: std,
      },
      isFlown: paxSegments[0]?.liftStatus === LiftStatusEnum.BOARDED,
    }));
}

/** The value of a marked reason is the number of stars, not `true`. */
export function ratingRequest(flight: RatedSegment, { stars, reasons, remark }: Verdict): TripRatingRequest {
  const score = (reason: Score) => (reasons.includes(reason) ? stars : 0);
  return {
    ...flight,
    Rate: stars,
    Remarks: remark,
    IsAircraftQuality: score('IsAircraftQuality'),
    IsCheckin: score('IsCheckin'),
    IsEasyTrx: score('IsEasyTrx'),
    IsFnB: score('IsFnB'),
    IsFriendly: score('IsFriendly'),
    IsPunctuality: score('IsPunctuality'),
    IsServiceQuality: score('IsServiceQuality'),
    IsWebApps: score('IsWebApps'),
  };
}
