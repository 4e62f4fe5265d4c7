/*
 * Follows stored entries through successive answers of the airline, with a clock that each test
 * can move. The same booking is given to `followBooking` again and again, so that a change of
 * stage comes either from the stored entry or from the time. `stageOf` and `isShown` then tell
 * what the traveller would see of the result, and `isView` whether it counts as news.
 */
import type { Booking } from 'contract/reservation';
import { BookingStatusEnum, LiftStatusEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { isPayable } from './made-booking';
import { isShown, type RecentPurchase } from './recent-purchases';
import { followBooking, stageOf } from './stored-booking';

const { HOLD_CANCELED, CONFIRMED, CLOSED } = BookingStatusEnum;
const { DEFAULT, CHECKED_IN, BOARDED } = LiftStatusEnum;

const modifiedDate = '2027-01-02T03:00:00Z';
const checkedInAt = '2027-01-09T05:00:00Z';
/**
 * The last arrival, 12:00 on the 14th in local time, less the 540 minutes that the station is
 * ahead of UTC.
 */
const landing = '2027-01-14T03:00:00.000Z';

const entry = (fields: Partial<RecentPurchase>) =>
  ({ recordLocator: 'A', status: 'Confirm', isView: true, ...fields }) as RecentPurchase;

/** Three journeys, the first with a change of planes. All stations are nine hours ahead of UTC. */
function booking(bookingStatus: BookingStatusEnum, liftStatus: LiftStatusEnum): Booking {
  // The times carry no zone, as local times of the station; only `legInfo` relates them to UTC.
  // Each flight gets the same lift status, but `followBooking` reads just that of the first
  // passenger on the first flight.
  const flight = (std: string, sta: string) => ({
    std: `2027-01-${std}:00`,
    sta: `2027-01-${sta}:00`,
    legs: [{ legInfo: { deptLTV: 540, arrvLTV: 540 } }],
    paxSegments: [{ liftStatus, activityDate: checkedInAt }],
  });
  return {
    bookingInfo: { bookingStatus, modifiedDate },
    bookingSum: { balanceDue: 0 },
    journeys: [
      { segments: [flight('10T06:00', '10T08:00'), flight('10T09:00', '10T11:00')] },
      { segments: [flight('12T10:00', '12T12:00')] },
      { segments: [flight('14T10:00', '14T12:00')] },
    ],
  } as Booking;
}

// An hour after the check-in and 15 hours before the first departure, which is at 21:00 UTC on the
// 9th.
beforeEach(() => clock.set('2027-01-09T06:00:00Z'));
afterEach(() => clock.reset());

it('takes one step for each answer, and is flown only once its last flight has landed', () => {
  const answer = booking(CONFIRMED, CHECKED_IN);
  let stored = entry({ status: 'Hold' });
  // Marks the entry as read before each answer, so "unread" can only come from the answer itself.
  const refresh = () => {
    stored = followBooking({ ...stored, isView: true }, answer);
    return [stageOf(stored), stored.isView ? 'read' : 'unread', stored.createdDate, stored.balanceDue];
  };

  // The airline already reports the check-in, but a hold first becomes a paid booking. The
  // check-in has to wait for the next answer.
  expect(refresh()).toEqual(['confirm', 'unread', modifiedDate, 0]);
  expect(stored).toMatchObject({
    trip: 'RoundTrip',
    std: '2027-01-10T06:00:00',
    std2: '2027-01-12T10:00:00',
  });
  expect(refresh()).toEqual(['checked-in', 'unread', checkedInAt, 0]);
  // A minute before the last landing. The entry is under way, so its date stays that of the
  // check-in, and without a new stage it stays read.
  clock.set('2027-01-14T02:59:00Z');
  expect(refresh()).toEqual(['checked-in', 'read', checkedInAt, 0]);
  // With the first journey over, the entry moves on to the second and third, although the booking
  // still has all three.
  expect(followBooking(stored, answer)).toMatchObject({
    std: '2027-01-12T10:00:00',
    std2: '2027-01-14T10:00:00',
  });
  clock.set('2027-01-14T03:01:00Z');
  expect(refresh()).toEqual(['finish', 'unread', landing, 0]);
  // `isDoneFlight` is stored by now, so the same answer is no news a second time.
  expect(refresh()).toEqual(['finish', 'read', landing, 0]);
});

it.each([DEFAULT, CHECKED_IN])('waits for the payment of its extras until it has landed: %i', (lift) => {
  // The booking is confirmed, yet the 150,000 due put it back to the stage of a hold, even for a
  // passenger who has checked in.
  const answer = { ...booking(CONFIRMED, lift), bookingSum: { balanceDue: 150_000 } } as Booking;
  const followed = () => followBooking(entry({}), answer);
  expect([stageOf(followed()), followed().balanceDue, isPayable(answer)]).toEqual(['hold', 150_000, true]);
  // The very instant of landing counts as landed. From then on nothing is due, whatever the
  // airline's sum says.
  clock.set(landing);
  expect([stageOf(followed()), followed().balanceDue, isPayable(answer)]).toEqual(['finish', 0, false]);
});

it.each([
  {
    is: 'a hold that has lapsed',
    was: 'Hold',
    answer: booking(HOLD_CANCELED, DEFAULT),
    now: 'Hold Canceled',
  },
  { is: 'boarded without being seen checked in', was: 'Confirm', answer: booking(CONFIRMED, BOARDED) },
  { is: 'without flights', was: 'Hold', answer: { ...booking(CONFIRMED, DEFAULT), journeys: [] } },
])('has no news of what is $is', ({ was, answer, now = was }) => {
  // The entry stays read in all three cases. Only the lapsed hold gets another status; without
  // journeys the stored entry comes back as it was, so it remains a hold although the airline has
  // confirmed it.
  expect(followBooking(entry({ status: was }), answer)).toMatchObject({ status: now, isView: true });
});

it('shows a hold again that the airline has called off, and then found paid', () => {
  // The status of an entry that isn't confirmed is taken from each answer anew, so a cancelled
  // hold isn't final.
  const lapsed = followBooking(entry({ status: 'Hold' }), booking(HOLD_CANCELED, DEFAULT));
  expect([lapsed, followBooking(lapsed, booking(CONFIRMED, DEFAULT))].map(isShown)).toEqual([false, true]);
});

it.each([DEFAULT, CHECKED_IN, BOARDED])(
  'is done, once, with a flight first seen after its landing: %i',
  (lift) => {
    // A month after the landing. The end takes precedence over the check-in, so `CHECKED_IN`
    // doesn't add a stage in between.
    clock.set('2027-02-14T00:00:00Z');
    const answer = booking(CONFIRMED, lift);
    const flown = followBooking(entry({}), answer);
    expect([stageOf(flown), flown.createdDate, flown.isView]).toEqual(['finish', landing, false]);
    expect(followBooking({ ...flown, isView: true }, answer).isView).toBe(true);
  },
);

it.each([
  ['added before it left', { booking: booking(CONFIRMED, DEFAULT) }],
  ['bought on this device', { DepartDesc: 'Jakarta' }],
])('lets a flight be rated that was %s', (_, search) => {
  const requestBooking = search as RecentPurchase['requestBooking'];
  const flown = booking(CONFIRMED, BOARDED);
  // Either form of `requestBooking` gives way to the latest booking, which has the lift status of
  // those on board.
  expect(followBooking(entry({ requestBooking }), flown).requestBooking).toEqual({ booking: flown });
});

it('keeps a booking in sight that the airline has closed', () => {
  // `CLOSED` has no status text, so the entry has to keep its `Confirm` while the check-in is
  // noted. With an undefined status, `isShown` would be false.
  const followed = followBooking(entry({}), booking(CLOSED, CHECKED_IN));
  expect([followed.isCheckedIn, isShown(followed)]).toEqual([true, true]);
});

// The clock stands at 06:00:00, so a deadline one second later still shows the hold, while one at
// that instant hides it. A missing or unreadable deadline hides nothing, and for other statuses
// the deadline doesn't matter.
it.each([
  { status: 'Hold', expiredDate: '2027-01-09T06:00:01Z', shown: true },
  { status: 'Hold', expiredDate: '2027-01-09T06:00:00Z', shown: false },
  { status: 'Hold', expiredDate: undefined, shown: true },
  { status: 'Hold', expiredDate: 'nullZ', shown: true },
  { status: 'Confirmed', expiredDate: '2020-01-01T00:00:00Z', shown: true },
  { status: 'Hold Canceled', expiredDate: '2030-01-01T00:00:00Z', shown: false },
])('shows $status until $expiredDate: $shown', ({ shown, ...fields }) => {
  expect(isShown(entry(fields))).toBe(shown);
});
