import type { CheckinName } from 'contract/check-in';
import type { BookedJourney, BookedPassenger } from 'contract/reservation';
import type { OneOrMore } from 'contract/wire';
import { Handover } from '../core/page-state/handover';
import type { CheckinHandover } from '../travel/bookings/checkin-handover';
import type { Departure } from '../travel/bookings/check-in-window';

/** Opens the choice of passengers. */
export interface CheckPaxHandover extends CheckinHandover {
  passengersItem?: BookedPassenger[];
  journeysItem: BookedJourney;
  journeysItemReturn: BookedJourney | null;
  getBookingInfoResponseJourneys: BookedJourney[];
}

export const CHECK_PAX_HANDOVER = new Handover<CheckPaxHandover>(['journeysItem', 'upcomingSchedule']);

/** One passenger on one segment. */
export interface CheckinEntry {
  recordLocator: string;
  Name: CheckinName;
  SegmentSellKey: string;
  PassengerNumbers: number;
  PassengerIds: number;
  isHaveSeat: boolean;
  /** For telling whether check-in had already closed when it was refused. */
  departure: Departure;
}

/** Whom to check in, in the order of ticking. */
export type CheckinSelection = OneOrMore<CheckinEntry>;

export const CHECKIN_SELECTION = new Handover<CheckinSelection>(['0']);
