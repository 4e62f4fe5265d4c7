import type { CheckinName } from '../../contract/check-in.ts';
import type { PassengerName } from '../../contract/reservation.ts';

/** Converts a name from a booking for the requests of check-in and boarding passes. */
export function asName({ title, firstName, lastName }: PassengerName): CheckinName {
  return { Title: title, FirstName: firstName, LastName: lastName };
}
