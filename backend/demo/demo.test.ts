/*
 * Opens airlines at chosen moments and reads their demo bookings back as a traveller would. The
 * checks compare flight times with the opening moment, and booking states with what the names
 * promise.
 */
import { expect, test } from 'vitest';
import { minute } from '../frame/clock.ts';
import { openAirline } from '../testing/open-airline.ts';
import { airlineOnMonday, traveller } from '../testing/traveller.ts';
import type { DemoName } from './trips.ts';

async function read(airline: ReturnType<typeof openAirline>, name: DemoName) {
  const booking = await (await traveller(airline)).booking(airline.demo.booking(name).code);
  return { ...booking, segment: booking.journeys[0]!.segments[0]! };
}

// At 3 a.m. in Jakarta, just after midnight in Bali but not in Jakarta, and in a year's last minutes.
test.each(['2027-03-01T20:00:00Z', '2027-07-09T16:30:00Z', '2027-12-31T16:50:00Z'])(
  'an airline that opens at %s has flights about to leave, and one in the air',
  async (now) => {
    const airline = openAirline(now);
    // The booking gives local times without a zone. Reading them as UTC puts them ahead by the
    // airport's offset, which is then taken off: at 20:00 UTC, a departure at 03:20 in Jakarta
    // seems 440 minutes away, and 440 - 420 leaves 20.
    const fromNow = (time: string, offset: number) =>
      (Date.parse(`${time}Z`) - Date.parse(now)) / minute - offset;
    const minutesOf = async (name: DemoName) => {
      // Departure and arrival each need the offset of their own airport, as Bali is an hour ahead
      // of Jakarta.
      const { std, sta, legInfo } = (await read(airline, name)).segment.legs[0]!;
      return [fromNow(std, legInfo.deptLTV), fromNow(sta, legInfo.arrvLTV)];
    };
    expect(await minutesOf('leavesIn20Minutes')).toEqual([20, 105]);
    expect(await minutesOf('leavesIn40Minutes')).toEqual([40, 125]);
    expect(await minutesOf('leavesInHours')).toEqual([300, 410]);
    expect(await minutesOf('inTheAir')).toEqual([-45, 65]);
  },
);

// Due money and a deadline are separate columns because they can differ: the lapsed booking still
// has a balance but no hold. Unpaid extras leave the status at 2, the same as for a paid booking.
test.each<[DemoName, status: number, isDue: boolean, hasDeadline: boolean, lift: number]>([
  ['direct', 2, false, false, 0],
  ['held', 1, true, true, 0],
  ['unpaidExtras', 2, true, true, 0],
  ['lapsed', 4, true, false, 0],
  ['checkedIn', 2, false, false, 1],
  ['inTheAir', 2, false, false, 2],
  ['flown', 2, false, false, 2],
  ['noShow', 2, false, false, 3],
])('the booking "%s" is in the state that its name says', async (name, ...state) => {
  const { bookingInfo, bookingSum, bookingHold, segment } = await read(airlineOnMonday(), name);
  const { liftStatus } = segment.paxSegments[0]!;
  expect([bookingInfo.bookingStatus, bookingSum.balanceDue > 0, !!bookingHold, liftStatus]).toEqual(state);
});

test('the codes of the demo bookings are told only by an airline that was opened for that', async () => {
  expect((await openAirline().send('GET', '/demo/bookings/held')).status).toBe(404);
});
