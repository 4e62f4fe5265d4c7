import { dateDiff, type DateInput, dateTostring, offsetInMinutes } from './calendar';

/*
 * Flight times are what the clocks of the stations show, in texts without an offset. A span between two
 * stations is reckoned from those digits and the stations' offsets alone, so it is the same on every device.
 */

interface Leg {
  carrierCode: string;
  flightNumber: string;
}

const minute = 60_000;

/** The whole minutes in the air between the two stations' clock times. */
export function getFlightMinutes(std: DateInput, sta: DateInput, deptLTV: number, arrvLTV: number): number {
  return Math.floor(Math.abs(stationInstant(sta, arrvLTV) - stationInstant(std, deptLTV)) / minute);
}

/** A journey's flight time, as `showTotalTime` writes it: "1d 2h 5m ". */
export function showFlightTime(std: DateInput, sta: DateInput, deptLTV: number, arrvLTV: number): string {
  return inWords(getFlightMinutes(std, sta, deptLTV, arrvLTV));
}

/** A leg's flight time: "2h 0m ". Days are left out, since no leg takes one. */
export function getDiffTime(std: DateInput, sta: DateInput, deptLTV: number, arrvLTV: number): string {
  const { hours, minutes } = split(getFlightMinutes(std, sta, deptLTV, arrvLTV));
  return `${hours}h ${minutes}m `;
}

/** The time on the ground between two legs, also over a day: "0 h 45 m ", "25 h 0 m ". */
export function getTransitTime(
  nextStd: DateInput,
  sta: DateInput,
  nextDeptLTV: number,
  arrvLTV: number,
): string {
  const minutes = getFlightMinutes(sta, nextStd, arrvLTV, nextDeptLTV);
  return `${Math.floor(minutes / 60)} h ${minutes % 60} m `;
}

/** The time between two instants, without its zero parts: "1d 5m ". */
export function showTotalTime(a: DateInput, b: DateInput): string {
  return inWords(getTimeInMinute(a, b));
}

/** The whole minutes between two instants, whichever comes first. */
export function getTimeInMinute(a: DateInput, b: DateInput): number {
  return Math.floor(dateDiff(a, b) / minute);
}

/** "+1 day" if a flight lands on the day after its departure, by the stations' clocks. Empty on the same day. */
export function daysLater(std: string, sta: string, language: string): string {
  const [left, landed] = [std, sta].map((time) => Date.parse(time.slice(0, 10)));
  const days = (landed! - left!) / (24 * 60 * minute);
  const format = { style: 'unit', unit: 'day', unitDisplay: 'long', signDisplay: 'always' } as const;
  return days ? new Intl.NumberFormat(language, format).format(days) : '';
}

/** "Direct", "1 Stop", "2 Stop" */
export function getStopCountByLegs(legs: readonly unknown[] | null | undefined): string {
  return legs && legs.length > 1 ? `${legs.length - 1} Stop` : 'Direct';
}

/** "ZV680/ZV7512" */
export function getFlightNumberByLegs(segments: readonly { legs?: readonly Leg[] | null }[]): string {
  return segments
    .flatMap(({ legs }) => legs ?? [])
    .map(({ carrierCode, flightNumber }) => `${carrierCode}${flightNumber}`)
    .join('/');
}

/** The instant, in milliseconds, at which the clock of a station with that offset shows the time. */
export function stationInstant(time: DateInput, offset: number): number {
  // A text in the airline's own format needs no parsing, which saves time in long lists of flights.
  const isPlain = typeof time === 'string' && /^[\d-]{10}T[\d:]{8}$/.test(time);
  const digits = isPlain ? time : dateTostring(time, 'YYYY-MM-DDTHH:mm:ss');
  return Date.parse(`${digits}Z`) - offsetInMinutes(offset) * minute;
}

/** What a station's clock and calendar showed so many minutes earlier: "2027-03-01T23:40:00". */
export function clockTimeBefore(time: DateInput, minutes: number): string {
  return new Date(stationInstant(time, 0) - minutes * minute).toISOString().slice(0, 19);
}

function split(minutes: number) {
  return {
    days: Math.floor(minutes / 1440),
    hours: Math.floor(minutes / 60) % 24,
    minutes: minutes % 60,
  };
}

function inWords(total: number): string {
  const { days, hours, minutes } = split(total);
  return [days && `${days}d `, hours && `${hours}h `, minutes && `${minutes}m `].filter(Boolean).join('');
}
