import dayjs, { type Dayjs, type ManipulateType, type OpUnitType } from 'dayjs/esm';
import 'dayjs/esm/locale/id';
import utc from 'dayjs/esm/plugin/utc';
import { clock } from './clock';

dayjs.extend(utc);

/**
 * A date, milliseconds, or an ISO 8601 text; undefined stands for now. A text without an offset is a local
 * time. Where an instant is needed, it is read in the device's time zone.
 */
export type DateInput = Date | number | string | null | undefined;

export type DateUnit = ManipulateType;

const endsInOffset = /:\d\d.*(Z|[+-]\d\d:?\d\d)$/i;

function read(date: DateInput): Dayjs {
  return dayjs(date === undefined ? clock.now() : date);
}

/** Reads a text without an offset as UTC, so that the device's summer time can't change its digits. */
function readClock(date: DateInput): Dayjs {
  return typeof date === 'string' && !endsInOffset.test(date) ? dayjs.utc(date) : read(date);
}

export { getNow } from './clock';

/** "10:00" */
export function getNowTime(): string {
  return read(clock.now()).format('HH:mm');
}

export function getNowDate(): Date {
  return clock.now();
}

/** Takes a date, or a year, a month from 0 and a day. Day 0 is the last day of the month before. */
export function toDate(date?: DateInput): Date;
export function toDate(year: number, month: number, day: number): Date;
export function toDate(date?: DateInput, month?: number, day?: number): Date {
  return month === undefined ? read(date).toDate() : new Date(Number(date), month, day);
}

/** Reads a text by a pattern of fixed width, such as "DD/MM/YYYY HH:mm", on the device's clock. */
export function toDateFromString(text: string, format: string): Date {
  const digits = text.trim();
  const part = (token: string, absent: number) => {
    const start = format.indexOf(token);
    return start < 0 ? absent : parseInt(digits.slice(start, start + token.length), 10);
  };
  return new Date(
    part('YYYY', NaN),
    part('MM', 1) - 1,
    part('DD', 1),
    part('HH', 0),
    part('mm', 0),
    part('ss', 0),
  );
}

/** A pattern that writes the name of a day or a month. */
type WithNames = `${string}${'ddd' | 'MMM'}${string}`;

/**
 * Formats a date by a pattern such as "ddd, DD MMM YYYY". If it has names of days or months, it needs their
 * language: the traveller's, or 'en' for what is English for everybody. A text without an offset keeps its
 * digits in every time zone.
 */
export function dateTostring<Pattern extends string>(
  date: DateInput,
  format?: Pattern,
  ...[language = 'en']: Pattern extends WithNames ? [language: string] : [language?: string]
): string {
  return readClock(date)
    .locale(language.slice(0, 2))
    .format(format ?? 'YYYY-MM-DD');
}

/**
 * Formats an instant in Jakarta time, that of the airline's head office. A text without an offset keeps its
 * digits.
 */
export function airlineTime(instant: DateInput, format: string): string {
  const time = readClock(instant);
  return (time.isUTC() ? time : time.utcOffset(7 * 60)).format(format);
}

export function dateAdd(date: DateInput, amount: number, unit: DateUnit): Date {
  return read(date).add(amount, unit).toDate();
}

export function dateAddDay(date: DateInput, days: number): Date {
  return dateAdd(date, days, 'day');
}

/** "2027-01-12": the day that is so many days from today. */
export function dayFromNow(days: number): string {
  return dateTostring(dateAddDay(clock.now(), days));
}

/** a − b in whole units, cut toward zero. */
export const hoursCompare = (a: DateInput, b: DateInput) => difference(a, b, 'hour');
export const minutesCompare = (a: DateInput, b: DateInput) => difference(a, b, 'minute');
export const dayCompare = (a: DateInput, b: DateInput) => difference(a, b, 'day');
export const monthCompare = (a: DateInput, b: DateInput) => difference(a, b, 'month');
/** a − b in milliseconds. */
export const dateCompare = (a: DateInput, b: DateInput) => difference(a, b, 'millisecond');
/** The milliseconds between two dates, whichever comes first. */
export const dateDiff = (a: DateInput, b: DateInput) => Math.abs(dateCompare(a, b));

export function getMonthAge(date: DateInput): number {
  return monthCompare(clock.now(), date);
}

/** In years, with the fraction of the current one. */
export function getAge(date: DateInput): number {
  return difference(clock.now(), date, 'year', true);
}

/** NaN if a date is invalid. If it were 0, a traveller without a date of birth would pass for a newborn. */
function difference(a: DateInput, b: DateInput, unit: OpUnitType, withFraction = false): number {
  const [from, to] = [read(b), read(a)];
  return from.isValid() && to.isValid() ? to.diff(from, unit, withFraction) : NaN;
}

/** The same instant, not merely the same day. */
export function IsSameDate(a: DateInput, b: DateInput): boolean {
  return dateCompare(a, b) === 0;
}

/** True on Sundays, the first column of the calendars, which give them the style "cal-monday". */
export function IsDateMonday(date: DateInput): boolean {
  return read(date).day() === 0;
}

/** Strictly between the two. Without an end the range is open. */
export function isDateInRange(date: DateInput, start: DateInput, end: DateInput): boolean {
  return dateCompare(date, start) > 0 && (end === undefined || dateCompare(date, end) < 0);
}

export function isDateInRangeAndEquals(date: DateInput, start: DateInput, end: DateInput): boolean {
  return dateCompare(date, start) >= 0 && dateCompare(date, end) <= 0;
}

/**
 * "2021-08-01 10:00": an instant in the local time of a UTC offset, which is in hours if below 16, or else in
 * minutes. For the length of a flight, use `getFlightMinutes`, which is the same in every time zone.
 */
export function getTimeUtc(date: DateInput, offset: number): string {
  return read(date).utc().add(offsetInMinutes(offset), 'minute').format('YYYY-MM-DD HH:mm');
}

/** The back end gives offsets in minutes or in hours. */
export function offsetInMinutes(offset: number): number {
  return Math.abs(offset) < 16 ? offset * 60 : offset;
}
