import type {
  AvailabilityResponse,
  DuoDestinationEntry,
  FlightPackageOption,
  SsrPrice,
} from 'contract/availability';
import type { TripWeather } from './trip-weather';
import type { FlightSearchRequest, RequestType, Trip } from './flight-search-request';
import { Handover } from '../../core/page-state/handover';

/** The state of a navigation to the search page. */
export interface SearchEntryState {
  departure?: string;
  departDesc?: string;
  arival?: string;
  arrDesc?: string;
  bestfare?: BestFareRoute;
  /** A promoted product, with its code. */
  promoData?: { type: RequestType; code: string };
  useMileage?: boolean;
  useTrailMiles?: boolean;
  /** The premium class. */
  crestline?: boolean;
  /** The health declaration opens with the page. */
  triggerCovidPopUp?: boolean;
}

/** A fare teaser that the traveller tapped. No page shows any at present. */
export interface BestFareRoute {
  fromCode?: string;
  fromCity?: string;
  toCode?: string;
  toCity?: string;
  trip?: Trip;
  date?: string;
  returnDate?: string;
}

/** The hand-over of a search to the schedule page, which adds the airline's answer to it. */
export interface ScheduleHandover {
  requestBooking: FlightSearchRequest;
  /** Without schedules until the schedule page has requested them, and if there are no flights. */
  scheduleBooking: AvailabilityResponse;
  isCanChangeDate: boolean;
  /** What the bundles cost on the departure and on the return. */
  ssrList: [SsrPrice[], SsrPrice[]?];
  bundlingList: FlightPackageOption[];
  /** The package that the list starts with. */
  bundlingCode: string;
  /** Only from screens that request the weather. */
  weatherData?: TripWeather;
}

/** Only this hand-over has `bundlingList`: lists of destinations and festival flights have the other keys. */
export const SCHEDULE_HANDOVER = new Handover<ScheduleHandover>([
  'requestBooking',
  'scheduleBooking',
  'bundlingList',
]);

/** The search, which is part of the hand-over of every step of a new booking. */
export const SEARCH_IN_PROGRESS = new Handover<Pick<ScheduleHandover, 'requestBooking'>>(['requestBooking']);

/** The hand-over of a search by budget to its list of destinations. These take the place of the flights. */
export interface DestinationsHandover {
  requestBooking: FlightSearchRequest;
  scheduleBooking: readonly DuoDestinationEntry[];
}

export const DESTINATIONS_HANDOVER = new Handover<DestinationsHandover>([
  'requestBooking',
  'scheduleBooking',
]);
