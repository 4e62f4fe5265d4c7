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

/** No summer time gets in the way: both days are read as UTC. */
export function nightsBetween(checkIn: string, checkOut: string): number {
  return Math.floor((Date.parse(checkOut) - Date.parse(checkIn)) / 86_400_000);
}

/** Why these days can't be booked; undefined when they can. */
export function stayFault(checkIn: string, checkOut: string, today: Date): string | undefined {
  if (checkOut <= checkIn || checkIn < dateTostring(today)) return 'Please check your check-in date';
  if (nightsBetween(checkIn, checkOut) > longestStay) return 'Maximum staying duration is 15 nights';
  if (checkIn > dateTostring(dateAddDay(today, daysAhead))) return 'Check-in Date Max before 365 days';
  return undefined;
}

/** What a search begins with. */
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
