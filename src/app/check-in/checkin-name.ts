import type { CheckinName } from 'contract/check-in';
import type { PassengerName } from 'contract/reservation';

/** Check-in and the gate know a passenger by nothing but the name. */
export function checkinName({ title, firstName, lastName }: PassengerName): CheckinName {
  return { Title: title, FirstName: firstName, LastName: lastName };
}
