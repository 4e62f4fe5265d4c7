/*
 * Shapes the journeys of a booking into the flat attributes of one analytics event. The way back
 * uses the same names as the way out, with a prefix, and is left out for a one-way trip.
 */
import type { FlightScheduleEntry } from 'contract/trips';
import { dateTostring } from '../../core/dates/calendar';

export const bookingSuccess = 'Booking Flight - Booking Success';

/** What analytics reports about a booking that was opened: its first two journeys. */
export function bookingSuccessAttributes(
  [there, back]: readonly FlightScheduleEntry[],
  paxCount: number,
): Record<string, unknown> | undefined {
  // Without a first journey the result is undefined, and the caller then tracks nothing.
  return (
    there && {
      status: true,
      msg: '',
      isReturn: !!back,
      ...journeyAttributes(there, ''),
      ...(back && journeyAttributes(back, 'return_')),
      total_passengers: paxCount,
      SSR_Code: '',
    }
  );
}

/**
 * With the prefix "return_" the first key becomes "return_departure_date"; with an empty one it is
 * "departure_date".
 */
function journeyAttributes({ deptime, arrTime, depCity, arrCity }: FlightScheduleEntry, prefix: string) {
  return {
    [`${prefix}departure_date`]: deptime,
    [`${prefix}departure_time`]: dateTostring(deptime, 'HH.mm'),
    [`${prefix}arrival_date`]: arrTime,
    [`${prefix}arrival_time`]: dateTostring(arrTime, 'HH.mm'),
    [`${prefix}departure_city`]: depCity,
    [`${prefix}arrival_city`]: arrCity,
  };
}
