import type { Trip } from '../../../travel/search/flight-search-request';

/** Days are texts, "YYYY-MM-DD": they compare as they stand, and no time zone can shift them. */
export type Day = string;

/** What is being chosen in a calendar. A leg of a multi-city trip has one day, like a one-way trip. */
export interface DateChoice {
  Type: Trip | 'MultiCity';
  DepartureDate?: Day;
  ReturnDate?: Day;
}

/** What a host tells the calendar, and gets back with the new days in it. */
export interface CalendarFlightData extends DateChoice {
  /** With both stations, each day shows its lowest fare. */
  departStation?: string;
  arrivalStation?: string | null;
  /** The host decides between one way and round trip. */
  IsDUO?: boolean;
  /** The picker that a host shows next. */
  switchModal?: string | null;
  DepartureDateLabel?: string;
}

/** The host's record with the chosen days in place of those it came with. */
export function answerOf(asked: CalendarFlightData, choice: DateChoice): CalendarFlightData {
  const { Type, DepartureDate, ReturnDate } = choice;
  // The label is what the airline has always been sent with a single day.
  return { ...asked, Type, DepartureDate, ReturnDate, DepartureDateLabel: 'test', switchModal: null };
}

/** The choice after a tap on a day, or as it was when that day can't be taken. */
export function pickDay(choice: DateChoice, day: Day, today: Day): DateChoice {
  if (waitsForReturn(choice))
    return day >= choice.DepartureDate! && day > today ? { ...choice, ReturnDate: day } : choice;
  return day >= today ? { Type: choice.Type, DepartureDate: day } : choice;
}

export function isComplete(choice: DateChoice): boolean {
  return !!choice.DepartureDate && !waitsForReturn(choice);
}

function waitsForReturn({ Type, DepartureDate, ReturnDate }: DateChoice): boolean {
  return Type === 'RoundTrip' && !!DepartureDate && !ReturnDate;
}

/** The place of a day in the chosen trip. */
export type Mark = 'first' | 'within' | 'last' | 'only';

export function markOf(choice: DateChoice, day: Day): Mark | undefined {
  const { DepartureDate, ReturnDate } = choice;
  if (day === DepartureDate) return ReturnDate && ReturnDate !== day ? 'first' : 'only';
  if (day === ReturnDate) return 'last';
  return DepartureDate && ReturnDate && day > DepartureDate && day < ReturnDate ? 'within' : undefined;
}
