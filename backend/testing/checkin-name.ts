import type { CheckinName } from '../../contract/check-in.ts';
import type { PassengerName } from '../../contract/reservation.ts';

/** A booking's name as check-in and the gate are asked with it. */
export function asName({ title, firstName, lastName }: PassengerName): CheckinName {
  return { Title: title, FirstName: firstName, LastName: lastName };
}
