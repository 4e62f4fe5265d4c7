import type { SegmentStationDetail } from 'contract/reservation';
import { isAllowSeeTrack } from './tracked-booking';

/** From Bali to Surabaya: by the local clocks, it lands five minutes before it leaves. */
const flight = {
  std: '2027-03-01T10:00:00',
  departureStandardVariation: 480,
  sta: '2027-03-01T09:55:00',
  arrivalStandardVariation: 420,
} as SegmentStationDetail;

it.each([
  ['2027-03-01T02:00:00Z', false],
  ['2027-03-01T02:00:01Z', true],
  ['2027-03-01T02:54:59Z', true],
  ['2027-03-01T02:55:00Z', false],
])('at %s the flight is in the air: %s', (now, expected) => {
  expect(isAllowSeeTrack(flight, new Date(now))).toBe(expected);
});
