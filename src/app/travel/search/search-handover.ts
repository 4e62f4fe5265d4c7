import type {
  AvailabilityResponse,
  DuoDestinationEntry,
  FlightPackageOption,
  SsrPrice,
} from 'contract/availability';
import type { TripWeather } from './trip-weather';
import type { FlightSearchRequest, RequestType, Trip } from './flight-search-request';
import { Handover } from '../../core/page-state/handover';

/** What a screen may say, with the navigation, to the search page that it opens. */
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

/** What a search leaves for the schedule page, which puts its answer into it. */
export interface ScheduleHandover {
  requestBooking: FlightSearchRequest;
  /** No schedules until the schedule page has asked for them, and when nothing flies. */
  scheduleBooking: AvailabilityResponse;
  isCanChangeDate: boolean;
  /** What the bundles cost on the departure and on the return. */
  ssrList: [SsrPrice[], SsrPrice[]?];
  bundlingList: FlightPackageOption[];
  /** The package that the list starts with. */
  bundlingCode: string;
  /** From the screens that ask for it. */
  weatherData?: TripWeather;
}

/** By `bundlingList`: the lists of destinations and of the festival's flights leave the other two as well. */
export const SCHEDULE_HANDOVER = new Handover<ScheduleHandover>([
  'requestBooking',
  'scheduleBooking',
  'bundlingList',
]);

/** The search, which every step of a new booking carries on, whatever else it leaves. */
export const SEARCH_IN_PROGRESS = new Handover<Pick<ScheduleHandover, 'requestBooking'>>(['requestBooking']);

/** What a search by budget leaves for the list of its destinations, which stands where others have their flights. */
export interface DestinationsHandover {
  requestBooking: FlightSearchRequest;
  scheduleBooking: readonly DuoDestinationEntry[];
}

export const DESTINATIONS_HANDOVER = new Handover<DestinationsHandover>([
  'requestBooking',
  'scheduleBooking',
]);
