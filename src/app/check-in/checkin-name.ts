import type { CheckinName } from 'contract/check-in';
import type { PassengerName } from 'contract/reservation';

/** Check-in and barcodes identify a passenger only by the name. */
export function checkinName({ title, firstName, lastName }: PassengerName): CheckinName {
  return { Title: title, FirstName: firstName, LastName: lastName };
}
