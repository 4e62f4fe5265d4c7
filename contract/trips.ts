// Lists of a member's bookings, the tracking of bags, and ratings.
import { z } from 'zod';
import { signatureSchema, stationSchema } from './wire.ts';

/** POST /api/booking/GetUpcomingFlight, /GetHistoryFlight and /GetActivityFlight */
export const flightListSchema = z.strictObject({ signature: signatureSchema });

/** A booking; in the activity list one of its journeys, a round trip in two rows. */
export interface UpcomingFlightEntry {
  recordLocator: string;
  /** "Confirm" for a confirmed booking, "Hold", "Hold Canceled". */
  bookingStatus: string;
  /** In UTC without a zone, "YYYY-MM-DDTHH:mm:ss"; empty without a hold. */
  holdDateTime: string;
  /** Rupiah. */
  balanceDue: number;
  journeyHistories: JourneyHistory[];
  /** City names of the row's journey. */
  dep: string;
  arr: string;
  /** Station-local departure. */
  std: string;
  jmlPax: number;
}

/** A booking whose last flight has landed. The history tells no more of it. */
export type FlownTrip = Pick<UpcomingFlightEntry, 'recordLocator' | 'bookingStatus' | 'journeyHistories'>;

/** One flight of a booking, or one journey with all its flights. */
export interface FlightScheduleEntry {
  flightNo: string;
  depStation: string;
  depCity: string;
  /** Station-local and without a zone; a blank or a "T" stands between day and time. */
  deptime: string;
  flightDate: string;
  arrStation: string;
  arrCity: string;
  arrTime: string;
  checkin: boolean;
  onBoard: boolean;
}

/** One journey, with each of its flights in `segmentHistories`. */
export interface JourneyHistory extends FlightScheduleEntry {
  /** 1 outbound, 2 return. */
  journeyNumber: 1 | 2;
  segmentHistories: SegmentHistory[];
}

export interface SegmentHistory {
  departure: string;
  arrival: string;
  flightNo: string;
  passenggers: {
    firstName: string;
    lastName: string;
    /** "Default", "CheckedIn", "Boarded" or "NoShow" */
    status: string;
  }[];
}

/** GET /api/common/GetListBarcode?recordLocator= */
export interface BagTagRecord {
  barcodeId: string;
  barcode: string;
  paxName: string;
  /** Kilograms. */
  weight: number;
  recordLocator: string;
  route: { origin: string; dest: string; airline: string; flightNum: string }[];
}

/** GET /api/common/GetTrackingDetail?barcodeId= */
export interface BagTracking {
  area: BagTrackingEvent[];
}
export interface BagTrackingEvent {
  trackedAt: string;
  /** Words joined by underscores. */
  name: string;
}

/** POST /api/common/RatingApps; GET /api/common/GetRatingApps?PNR= answers it, or null */
export const appRatingSchema = z.strictObject({
  PNR: z.string(),
  /** "happy" or "unhappy" */
  Satisfaction: z.string(),
  Star: z.number(),
  Comment: z.string(),
  /** The contact's e-mail address. */
  CreatedBy: z.string(),
});
export type AppRatingRequest = z.infer<typeof appRatingSchema>;

const score = z.number().int().min(0).max(5);

const scores = {
  IsAircraftQuality: score,
  IsCheckin: score,
  IsEasyTrx: score,
  IsFnB: score,
  IsFriendly: score,
  IsPunctuality: score,
  IsServiceQuality: score,
  IsWebApps: score,
};
const reasons = Object.keys(scores) as (keyof typeof scores)[];

/** POST /api/common/InsertRateTrips: a score is the number of stars where something went wrong, else 0. */
export const tripRatingSchema = z
  .strictObject({
    Arrival: stationSchema,
    Departure: stationSchema,
    /** "ZV683" */
    Flightnumber: z.string(),
    PNR: z.string().uppercase('must be in capitals'),
    Rute: z.string(),
    STD: z.string(),
    Rate: score.min(1),
    Remarks: z.string(),
    ...scores,
  })
  .refine(({ Rute, Departure, Arrival }) => Rute === `${Departure} - ${Arrival}`, {
    path: ['Rute'],
    error: 'must be the two stations, as in "CGK - DPS"',
  })
  .refine((rating) => reasons.every((reason) => [0, rating.Rate].includes(rating[reason])), {
    path: ['Rate'],
    error: 'must be the score of every reason that is marked',
  })
  .refine((rating) => reasons.some((reason) => rating[reason]), { path: ['Rate'], error: 'needs a reason' });
export type TripRatingRequest = z.infer<typeof tripRatingSchema>;

/** GET /api/common/GetRateTrips: a query of `PNR`, `Departure` and `Arrival`; empty for an unrated flight. */
export interface TripRating {
  arrival: string;
  departure: string;
  flightnumber: string;
  pnr: string;
  rute: string;
  std: string;
  rate: number;
  remarks: string;
  isAircraftQuality: number;
  isCheckin: number;
  isEasyTrx: number;
  isFnB: number;
  isFriendly: number;
  isPunctuality: number;
  isServiceQuality: number;
  isWebApps: number;
}
