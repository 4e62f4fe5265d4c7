import type { DateChoice } from '../../booking/search/rules/date-choice';
import { lowestFares, type MonthManner } from '../../booking/search/rules/month';
import { dateTostring, toDateFromString } from '../../core/dates/calendar';
import type { QuickbookSelection } from '../selection';

/** Months are English in every language, and a day's first entry counts even when it has no fare. */
export const quickMonths: MonthManner = {
  nameOf: ({ first }) => dateTostring(first, 'MMMM YYYY', 'en'),
  numberOf: (day) => day.slice(-2),
  faresOf: (entries) =>
    lowestFares(
      entries.filter(
        (entry) => entry === entries.find(({ date }) => date.slice(0, 10) === entry.date.slice(0, 10)),
      ),
    ),
};

/** The days of a selection, as a calendar knows them. */
export function daysOf({ Type, DepartureDate, ReturnDate }: QuickbookSelection): DateChoice {
  const dayOf = (date: Date | null) => (date ? dateTostring(date) : undefined);
  return { Type, DepartureDate: dayOf(DepartureDate), ReturnDate: dayOf(ReturnDate) };
}

/** The selection with these days in place of its own. */
export function withDays(selection: QuickbookSelection, days: DateChoice): QuickbookSelection {
  const dateOf = (day?: string) => (day ? toDateFromString(day, 'YYYY-MM-DD') : null);
  return {
    ...selection,
    Type: days.Type === 'RoundTrip' ? 'RoundTrip' : 'OneWay',
    DepartureDate: dateOf(days.DepartureDate),
    ReturnDate: dateOf(days.ReturnDate),
  };
}
