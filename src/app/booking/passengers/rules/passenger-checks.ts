import type { PaxContact } from 'contract/passengers';
import { getMonthAge, monthCompare } from '../../../core/dates/calendar';
import { isValidEmail } from '../../../core/dates/form-values';
import { meant } from '../../../core/meant';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { nameOf, type PassengerEntry } from './passenger-entry';

/** How long a passport must outlast the trip. */
const passportMonths = 6;
/** Whole months, counted to today. */
const oldestInfant = 24;

/** In what the checks before "Submit" differ from step to step. */
export interface CheckManner {
  readonly needsBirthday: 'always' | 'abroad';
  /** The key of the message about a passport that expires too soon. */
  readonly passportExpiring: string;
}

type Trip = Pick<FlightSearchRequest, 'TripInfo' | 'Date' | 'ReturnDate'>;

export const isInternationalTrip = ({ TripInfo }: Pick<Trip, 'TripInfo'>) => TripInfo === 'International';

/** The keys of all that is wrong with a passenger who has a name. */
export function validationPax(entry: PassengerEntry, trip: Trip, manner: CheckManner): string[] {
  const abroad = isInternationalTrip(trip);
  const showsPassport = abroad || entry.DoctypeId === 'P';
  // A search for one way may have no return.
  const lastDay = trip.ReturnDate > trip.Date ? trip.ReturnDate : trip.Date;
  const checks: [fails: boolean, text: string][] = [
    [!entry.Dob && (abroad || manner.needsBirthday === 'always'), 'passengers.check.birthday'],
    [abroad && !entry.DocNumberId, 'passengers.check.passport_number'],
    [abroad && !entry.DocIssue, 'passengers.check.passport_country'],
    [showsPassport && !entry.DocExp, 'passengers.check.passport_expiry'],
    [showsPassport && monthCompare(entry.DocExp, lastDay) < passportMonths, manner.passportExpiring],
  ];
  return checks.filter(([fails]) => fails).map(([, text]) => text);
}

/** The sentences about the first passenger who can't be sent; none when all can. */
export function firstRefusal(
  entries: readonly PassengerEntry[],
  trip: Trip,
  manner: CheckManner,
  textOf: (key: string) => string,
): string | undefined {
  for (const entry of entries) {
    if (!entry.FirstName || !entry.LastName) return textOf('passengers.check.name');
    const faults = validationPax(entry, trip, manner);
    if (faults.length) return faults.map((key) => `${nameOf(entry)} ${textOf(key)}`).join(',');
  }
  return undefined;
}

export function overgrownInfant(entries: readonly PassengerEntry[]): PassengerEntry | undefined {
  return entries.find(({ PaxType, Dob }) => PaxType === 'INF' && getMonthAge(Dob) > oldestInfant);
}

export function isPhoneNumber(text: string | null | undefined): boolean {
  const { length } = meant.number(text ?? '');
  return length >= 8 && length <= 14;
}

/** Whether the airline could write to the contact, and call. */
export function isReachable({ Email, PhoneNoCode, PhoneNo }: PaxContact): boolean {
  return isValidEmail(Email) && !!PhoneNoCode && isPhoneNumber(PhoneNo);
}
