/*
 * Checks when a bundle is closed on a flight, with the clock set to a fixed instant for each case.
 */
import { journey, schedule } from '../../../../testing/journeys';
import { clock } from '../../../core/dates/clock';
import { stdCheck } from './flight-bundles';

afterEach(() => clock.reset());

// The flight leaves Jakarta at 10:00 on 1 March, wherever the device is.
it.each([
  { code: 'BPB', now: '2026-02-28T11:00:00', duration: '02h 00m', isClosed: true },
  { code: 'BPB', now: '2026-02-28T10:00:00', duration: '02h 00m', isClosed: false },
  { code: 'BPP', now: '2026-02-01T10:00:00', duration: '00h 01m', isClosed: true },
  { code: 'BPP', now: '2026-02-01T10:00:00', duration: '00h 02m', isClosed: false },
  { code: 'BPB', now: '2026-02-01T10:00:00', duration: '02h 00m', flights: 2, isClosed: true },
])(
  '$code is closed at $now on $flights flights of $duration: $isClosed',
  ({ code, now, duration, flights = 1, isClosed }) => {
    clock.set(`${now}+07:00`);
    // Each empty array is one flight without fares, so two of them make a journey with a stop,
    // which is closed however early it is.
    const { flightInfo } = schedule(journey(100, ...Array.from({ length: flights }, () => []))).info;
    // At 11:00 the day before, 23 hours are left and the bundle is closed; at 10:00 exactly 24 are
    // left, which is still enough.
    expect(stdCheck(flightInfo[0]!, duration, code)).toBe(isClosed);
  },
);
