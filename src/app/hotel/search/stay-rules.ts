import type { HotelSearchRequest } from 'contract/hotel';
import { dateAddDay, dateTostring } from '../../core/dates/calendar';

/** The days of a stay, "YYYY-MM-DD", and the nights between them. */
export type Stay = Pick<HotelSearchRequest, 'StartDate' | 'ReturnDate' | 'Night'>;

const longestStay = 15;
const daysAhead = 365;

/** Tomorrow, for one night. */
export function nextStay(today: Date): Stay {
  const day = (ahead: number) => dateTostring(dateAddDay(today, ahead));
  return { StartDate: day(1), ReturnDate: day(2), Night: 1 };
}

/** Reads both days as UTC, so that summer time can't change the count. */
export function nightsBetween(checkIn: string, checkOut: string): number {
  return Math.floor((Date.parse(checkOut) - Date.parse(checkIn)) / 86_400_000);
}

/** Returns why these days can't be booked, or undefined if they can. */
export function stayFault(checkIn: string, checkOut: string, today: Date): string | undefined {
  if (checkOut <= checkIn || checkIn < dateTostring(today)) return 'Please check your check-in date';
  if (nightsBetween(checkIn, checkOut) > longestStay) return 'Maximum staying duration is 15 nights';
  if (checkIn > dateTostring(dateAddDay(today, daysAhead))) return 'Check-in Date Max before 365 days';
  return undefined;
}

/** Returns the initial search. */
export function firstSearch(today: Date): HotelSearchRequest {
  return {
    Adult: 2,
    Room: 1,
    ...nextStay(today),
    City: 'BALI',
    CityDesc: 'DENPASAR',
    HotelToken: '',
    Page: 1,
  };
}
