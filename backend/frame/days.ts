// Flight times are station-local, and calculated without time zones: days and minutes are plain numbers.

/** Days since 1970-01-01. */
export type Day = number;

/** Minutes since 1970-01-01 00:00 in the local time of a station. */
export type LocalMinute = number;

const dayLength = 24 * 60;

/** Reads the day from "YYYY-MM-DD", with or without a time after it. */
export function dayOf(text: string): Day {
  return Date.parse(`${text.slice(0, 10)}T00:00:00Z`) / (dayLength * 60_000);
}

export function dayText(day: Day): string {
  return new Date(day * dayLength * 60_000).toISOString().slice(0, 10);
}

/** 0 is Sunday. */
export function weekday(day: Day): number {
  return (day + 4) % 7;
}

export function atMinute(day: Day, minute: number): LocalMinute {
  return day * dayLength + minute;
}

export function dayAt(time: LocalMinute): Day {
  return Math.floor(time / dayLength);
}

/** "YYYY-MM-DDTHH:mm:ss" without an offset, as the wire has station-local times. */
export function localText(time: LocalMinute): string {
  return new Date(time * 60_000).toISOString().slice(0, 19);
}

/** An instant on the wire: "YYYY-MM-DDTHH:mm:ssZ". */
export function instantText(instant: Date | number): string {
  return `${new Date(instant).toISOString().slice(0, 19)}Z`;
}
