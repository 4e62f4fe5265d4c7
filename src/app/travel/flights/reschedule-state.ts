import type { BookedJourney, BookedPassenger, Booking, StationDetailsResponse } from 'contract/reservation';
import type { ChangedBooking } from 'contract/sale';
import { Handover } from '../../core/page-state/handover';
import type { FlightSearchRequest } from '../search/flight-search-request';
import type { ScheduleHandover } from '../search/search-handover';

/** A journey as the pages of a change show it: one of the booking, or one that takes its place. */
export interface RescheduleFlightEntry {
  depart: string;
  departName: string;
  arrival: string;
  arrivalName: string;
  /** "ZV680/ZV7512". Spelt like this wherever it is read. */
  fligtNumber: string;
  /** "1h 35m " */
  flyTime: string;
  /** "Direct", "1 Stop" */
  stopCount: string;
  std: string;
  sta: string;
  isChecked: boolean;
  /** The booking's own record; a new flight has none yet. */
  journey: BookedJourney | null;
}

/** What passengers have on one segment of a journey that goes. */
export interface SegmentServices {
  /** The journey's place in `selectedToRemoveFlight`. */
  journeyIndex: number;
  ssrPaxes: { paxNumber: number; ssrChoosen: string[] }[];
}

/**
 * The booking whose flights are being changed. Its bag is filled by every look at a booking, so being there says
 * nothing: only a `RescheduleSearch` changes flights.
 */
export interface RescheduleState {
  /** The code of the booking. */
  pnr: string;
  /** The journeys that go, in the booking's order. */
  selectedToRemoveFlight: RescheduleFlightEntry[];
  /** All journeys of the booking, in its order: those that stay must fit the new ones. */
  journeys?: readonly RescheduleFlightEntry[];
  /** One entry for each of their segments, in order. */
  segmentSsrsSelected: SegmentServices[];
  /** All of the booking, with what they have paid. */
  passengers: readonly BookedPassenger[];
  /** When it was last changed, as far as all of this knows. */
  modifiedDate: string;
  rescheduleResponse?: ChangedBooking;
}

export const RESCHEDULE_STATE = new Handover<RescheduleState>(['pnr'], 'storageReschedule');

/** What the itinerary leaves in the same bag, for the page on which journeys are ticked. */
export interface RescheduleStart {
  pnr: string;
  getBooking: Booking;
  requestBooking: FlightSearchRequest;
  stationDetail: StationDetailsResponse;
}

export const RESCHEDULE_START = new Handover<RescheduleStart>(
  ['pnr', 'getBooking', 'requestBooking', 'stationDetail'],
  'storageReschedule',
);

/** Opens a schedule page to replace journeys of a booking. Every other search that opens one sells a new booking. */
export interface RescheduleSearch extends ScheduleHandover {
  reschedule: RescheduleState;
}

export const RESCHEDULE_SEARCH = new Handover<RescheduleSearch>(['reschedule']);
