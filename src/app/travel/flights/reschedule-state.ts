import type { BookedJourney, BookedPassenger, Booking, StationDetailsResponse } from 'contract/reservation';
import type { ChangedBooking } from 'contract/sale';
import { Handover } from '../../core/page-state/handover';
import type { FlightSearchRequest } from '../search/flight-search-request';
import type { ScheduleHandover } from '../search/search-handover';

/** A journey as the reschedule pages show it: one of the booking, or its replacement. */
export interface RescheduleFlightEntry {
  depart: string;
  departName: string;
  arrival: string;
  arrivalName: string;
  /** "ZV680/ZV7512". All readers use the misspelt name. */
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

/** The passengers' services on one segment of a journey that is to be replaced. */
export interface SegmentServices {
  /** The journey's place in `selectedToRemoveFlight`. */
  journeyIndex: number;
  ssrPaxes: { paxNumber: number; ssrChoosen: string[] }[];
}

/**
 * The booking whose flights are being changed. The itinerary fills the same bag for any booking that may be
 * changed, so its presence proves nothing: only a `RescheduleSearch` changes flights.
 */
export interface RescheduleState {
  /** The code of the booking. */
  pnr: string;
  /** The journeys to be replaced, in the booking's order. */
  selectedToRemoveFlight: RescheduleFlightEntry[];
  /** All journeys of the booking, in its order. The new ones must fit those that stay. */
  journeys?: readonly RescheduleFlightEntry[];
  /** One entry for each segment of the journeys to be replaced, in order. */
  segmentSsrsSelected: SegmentServices[];
  /** All passengers of the booking, with their fees. */
  passengers: readonly BookedPassenger[];
  /** The date of the booking's last change. If the airline's differs, the booking has changed since. */
  modifiedDate: string;
  rescheduleResponse?: ChangedBooking;
}

export const RESCHEDULE_STATE = new Handover<RescheduleState>(['pnr'], 'storageReschedule');

/** The itinerary's hand-over, in the same bag, to the page on which journeys are selected. */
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

/** Opens a schedule page to replace journeys of a booking. Any other search there sells a new booking. */
export interface RescheduleSearch extends ScheduleHandover {
  reschedule: RescheduleState;
}

export const RESCHEDULE_SEARCH = new Handover<RescheduleSearch>(['reschedule']);
