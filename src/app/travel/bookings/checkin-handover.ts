import type { StationDetailsResponse } from 'contract/reservation';
import type { FlightScheduleEntry } from 'contract/trips';
import { Handover } from '../../core/page-state/handover';
import { entriesPerSegment } from './schedule-entries';

/** A booking with its flights: an entry of the member's upcoming list, or one made from station details. */
export interface UpcomingSchedule {
  recordLocator: string;
  /** Missing if the record was made from station details. */
  bookingStatus?: string;
  journeyHistories: FlightScheduleEntry[];
}

export function upcomingScheduleOf(code: string, stations: StationDetailsResponse): UpcomingSchedule {
  return {
    recordLocator: code.toUpperCase(),
    journeyHistories: entriesPerSegment(stations[0]?.journeyStationDetail ?? []),
  };
}

/** Opens check-in. */
export interface CheckinHandover {
  upcomingSchedule: UpcomingSchedule;
  journeyIndex: number;
}

export const CHECKIN_HANDOVER = new Handover<CheckinHandover>(['upcomingSchedule']);
