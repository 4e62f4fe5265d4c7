import type { CalendarPriceEntry } from 'contract/routes';
import { dateTostring, toDate } from '../../../core/dates/calendar';
import type { Language } from '../../../core/texts/i18n.service';
import type { Day } from './date-choice';

/** The months that can be flown in: this one and the two years after it. */
export const lastMonth = 24;

export interface Month {
  first: Day;
  last: Day;
  /** Sunday first; null before the first day and after the last. */
  weeks: (Day | null)[][];
}

/** The month that lies so many months after that of `today`. */
export function monthAfter(today: Day, months: number): Month {
  const [year, month] = today.split('-').map(Number) as [number, number];
  const length = toDate(year, month + months, 0).getDate();
  const dayOf = (day: number) => dateTostring(toDate(year, month - 1 + months, day));
  const days = Array.from({ length }, (_, index) => dayOf(index + 1));
  const cells = [...Array<null>(toDate(year, month - 1 + months, 1).getDay()).fill(null), ...days];
  const weeks = Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, column) => cells[week * 7 + column] ?? null),
  );
  return { first: dayOf(1), last: dayOf(length), weeks };
}

/** The lowest fare of each day, in rupiah. A day can be listed twice: the first fare counts. */
export function lowestFares(entries: readonly CalendarPriceEntry[]): Map<Day, number> {
  const fares = new Map<Day, number>();
  for (const { date, price } of entries) {
    const day = date.slice(0, 10);
    if (price && !fares.has(day)) fares.set(day, price * 1000);
  }
  return fares;
}

/** How a calendar writes its months, and which of the airline's fares it shows. */
export interface MonthManner {
  nameOf(month: Month, language: Language): string;
  numberOf(day: Day): string;
  faresOf(entries: readonly CalendarPriceEntry[]): Map<Day, number>;
}

export const searchMonths: MonthManner = {
  nameOf: ({ first }, language) => dateTostring(first, 'MMMM', language),
  numberOf: (day) => String(Number(day.slice(-2))),
  faresOf: lowestFares,
};
