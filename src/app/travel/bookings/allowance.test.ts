/*
 * Tests what a booking still allows, using demo bookings that are loaded through `BookingLookup`.
 * Each of these tests signs in first, because the result of the lookup tells whether the user is a
 * guest. The last test needs no booking: it sets the clock and judges a journey made by hand.
 */
import type { BookedJourney } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { TestBed } from '@angular/core/testing';
import type { DemoName } from '../../../../backend/demo/trips';
import { useMorning } from '../../../testing/booking-change';
import { signIn } from '../../../testing/payment-step';
import { clock } from '../../core/dates/clock';
import { type Deed, isOpen, isUpgradable, obstacleTo } from './allowance';
import { BookingLookup } from './booking-lookup';

const airline = useMorning();

/**
 * Loads the ticket and the miles beside the booking, since `obstacleTo` reads all three.
 */
async function find(name: DemoName) {
  const whole = { session: 'fresh', paths: 'plain', beside: ['ticket', 'miles'] } as const;
  const { code } = airline().demo.booking(name);
  return firstValueFrom(TestBed.inject(BookingLookup).find(code, whole));
}

/**
 * Short names for the keys in `allowance.ts`, which keep the table below readable.
 */
const [lapsed, unpaid, miles, agency, closed] = [
  'err.itinerary.expired',
  'itin.label.complete.your.payment',
  'itin.label.paid.with.miles',
  'payment.obstacle.agency.advice',
  'itin.label.no.extras',
];

/** The obstacles for a guest, and those for a member (`member`) where they differ. */
it.each<{ name: DemoName; inMiles?: true; guest: Partial<Record<Deed, string>>; member?: object }>([
  { name: 'direct', guest: {} },
  { name: 'corporate', guest: {} },
  { name: 'held', guest: { reschedule: unpaid, refund: unpaid } },
  { name: 'unpaidExtras', guest: { reschedule: unpaid, refund: unpaid } },
  {
    name: 'lapsed',
    guest: {
      ...{ extras: lapsed, rapidTest: lapsed, reschedule: lapsed },
      ...{ upgrade: lapsed, refund: lapsed, pay: lapsed },
    },
  },
  {
    name: 'agent',
    guest: { extras: agency, rapidTest: agency, reschedule: agency, upgrade: agency },
    member: {},
  },
  { name: 'direct', inMiles: true, guest: { reschedule: miles, upgrade: miles } },
  { name: 'checkedIn', guest: { extras: closed, rapidTest: closed, upgrade: closed } },
  { name: 'noShow', guest: { extras: closed, rapidTest: closed, upgrade: closed } },
  { name: 'flown', guest: { extras: closed, rapidTest: closed, upgrade: closed } },
  { name: 'halfFlown', guest: {} },
  { name: 'lastOfThree', guest: {} },
])('"$name" allows all but $guest', async ({ name, inMiles, guest, member = guest }) => {
  // List every deed here: one that is missing would not be tested at all.
  const deeds: Deed[] = ['extras', 'rapidTest', 'reschedule', 'upgrade', 'refund', 'pay'];
  await signIn('guest');
  const found = await find(name);
  // Any number of redeemed miles other than 0 is an obstacle, but only to rescheduling and
  // upgrading.
  const wish = inMiles ? { ...found, miles: { ...found.miles, redeemMiles: 9000 } } : found;
  // Collects only the deeds that meet an obstacle. A deed that a row doesn't name is thus expected
  // to be allowed.
  const refused = (isGuest: boolean) =>
    Object.fromEntries(
      deeds.flatMap((deed) => {
        const obstacle = obstacleTo(deed, { ...wish, isGuest });
        return obstacle ? [[deed, obstacle]] : [];
      }),
    );
  // Judges the same booking as a guest's and as a member's. Only the agency's obstacle depends on
  // this, so a row without `member` expects the same for both.
  expect([found.isGuest, refused(true), refused(false)]).toEqual([true, guest, member]);
});

// Journeys are judged one by one here. Extras are closed only if no journey is open, which is why
// "halfFlown" has no obstacles in the table above.
it.each<[DemoName, boolean[]]>([
  ['return', [true, true]],
  ['halfFlown', [false, true]],
  ['lastOfThree', [false, false, true]],
  ['checkedIn', [false]],
  ['noShow', [false]],
])('of "%s" these journeys are open: %j', async (name, open) => {
  await signIn('member');
  const { booking, isGuest } = await find(name);
  expect([booking.journeys.map(isOpen), isGuest]).toEqual([open, false]);
});

// From 10:00 on 1 January to 10:00 on 3 January are exactly 48 hours, which is still enough. One
// minute less is refused.
it.each([
  ['2027-01-03T10:00:00', true],
  ['2027-01-03T09:59:00', false],
])('at 10:00 on 1 January in Bali, a flight of %s can be upgraded: %s', (std, may) => {
  clock.set('2027-01-01T10:00:00+08:00');
  // The time has no zone of its own; `deptLTV` gives the offset in minutes, and 480 are the 8
  // hours of the clock above. Without fares and passengers, only the notice decides.
  const segment = { std, legs: [{ legInfo: { deptLTV: 480 } }], fares: [], paxSegments: [] };
  expect(isUpgradable({ segments: [segment] } as unknown as BookedJourney)).toBe(may);
});
