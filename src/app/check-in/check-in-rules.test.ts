/*
 * Checks the rules of check-in for a whole booking and for one passenger on one journey, at fixed
 * instants. The journey helper expands short flight descriptions into segments, so a row states
 * only what differs from an ordinary flight at 10:00. The first table asks refusalsOf about
 * bookings, and the second asks standingOf about passenger 0. A last case gives isPastCutOff a
 * segment directly.
 */
import type { BookedJourney, BookedSegment, Booking } from 'contract/reservation';
import { PageTypeEnum } from '../core/constants/enums';
import { isPastCutOff } from '../travel/bookings/check-in-window';
import { refusalsOf, standingOf } from '../travel/bookings/check-in-eligibility';

interface Flight extends Partial<BookedSegment> {
  /** The departure: a time on the day of the tests, or a whole date. */
  at?: string;
  /** The lift status of passenger 0. Passenger 1 is never checked in. */
  lift?: number | null;
  /**
   * The seat of passenger 0, who has none by default.
   */
  seat?: string;
  aircraft?: string;
  /** The station's offset from UTC in minutes. By default, Jakarta's. */
  zone?: number;
}

/**
 * Flights and the current time both fall on this day when a row gives only a time.
 */
const day = '2027-03-01';
/** By the clocks of Jakarta, wherever the tests run. */
const on = (time: string) => new Date(`${day}T${time}+07:00`);
const later = '2027-03-04T10:00:00';

function journey(...flights: Flight[]): BookedJourney {
  // A value that begins like "09:30" is put on the day of the tests; a whole date, or a text such
  // as "soon", passes unchanged. A lift of null leaves passenger 0 out of the flight. Passenger 1
  // is in each segment, so the rules must pick out the right one.
  const segments = flights.map(
    ({ at = '10:00', lift = 0, seat, aircraft = '320', zone = 420, ...others }) => ({
      std: /^\d\d:/.test(at) ? `${day}T${at}:00` : at,
      legs: [{ legInfo: { equipmentType: aircraft, deptLTV: zone } }],
      paxSegments: [
        { passengerNumber: 1, liftStatus: 0 },
        ...(lift === null ? [] : [{ passengerNumber: 0, liftStatus: lift }]),
      ],
      paxSeats: [
        { passengerNumber: 1, unitDesignator: '11F' },
        ...(seat ? [{ passengerNumber: 0, unitDesignator: seat }] : []),
      ],
      ...others,
    }),
  );
  return { segments } as BookedJourney;
}

/**
 * The refusal called time covers both ends: too late for the cut-off, and more than 100 days
 * ahead.
 */
const { NOT_ALLOW_CHECKIN: time, NOT_ALLOW_INT_FLT: abroad, NOT_ALLOW_FOC: free } = PageTypeEnum;
const unpaid = PageTypeEnum.PENDING_PAYMENT;
const cgk = { departureStation: 'CGK' };
const [international, gift] = [{ international: true }, { actionStatusCode: 'HL' }];

// A flight at 10:00 closes at 09:30, or at 09:15 from CGK; with zone 480 it leaves at 09:00 in
// Jakarta and closes at 08:30. A round trip is refused only once its way back has left: at 17:59 a
// return at 18:00 still passes. The optional last value is the balance due.
it.each<[string, string, Flight[][], PageTypeEnum[], number?]>([
  ['at the cut-off itself', '09:30:00', [[{}]], []],
  ['a second after it', '09:30:01', [[{}]], [time]],
  ['at the cut-off of Soekarno-Hatta', '09:15:00', [[cgk]], []],
  ['a second after that one', '09:15:01', [[cgk]], [time]],
  ['at the cut-off in Bali, an hour ahead', '08:30:00', [[{ zone: 480 }]], []],
  ['a second after that', '08:30:01', [[{ zone: 480 }]], [time]],
  ['late, with somebody checked in', '09:59', [[{ lift: 1 }]], []],
  ['late, with a no-show', '09:59', [[{ lift: 3 }]], [time]],
  ['a time that is none', '09:59', [[{ at: 'soon' }]], []],
  ['a connection whose first flight is near', '09:45', [[{}, { at: '14:00' }]], [time]],
  ['a round trip that has begun', '11:00', [[{}], [{ at: later }]], []],
  ['a round trip just before its way back', '17:59', [[{}], [{ at: '18:00' }]], []],
  ['a round trip that is over', '18:01', [[{ lift: 2 }], [{ at: '18:00' }]], [time]],
  ['a round trip whose way back has left Bali', '17:01', [[{}], [{ at: '18:00', zone: 480 }]], [time]],
  ['a connection there, and directly back', '15:00', [[{}, { at: '12:00' }], [{ at: later }]], []],
  ['abroad on the way back', '08:00', [[{}], [international]], [abroad]],
  ['abroad on a third journey', '08:00', [[{}], [{}], [international]], []],
  ['abroad and late', '09:59', [[international]], [abroad]],
  ['free of charge and late', '09:59', [[gift]], [time, free]],
  ['free of charge and abroad', '08:00', [[gift, international]], [abroad, free]],
  ['free of charge on the way back', '08:00', [[{}], [gift]], []],
  ['100 days ahead', '10:00', [[{ at: '2027-06-09T10:00:00' }]], []],
  ['earlier', '09:59', [[{ at: '2027-06-09T10:00:00' }]], [time]],
  ['earlier only for the way back', '09:00', [[{}], [{ at: '2027-06-10T10:00:00' }]], []],
  ['without flights, as for a hotel', '08:00', [], [PageTypeEnum.UPCOMING]],
  ['unpaid, whatever else', '09:59', [[gift, international]], [unpaid], 1],
  ['overpaid, after a change to a cheaper seat', '08:00', [[{}]], [], -1],
])('The start page: %s', (_, now, journeys, refusals, balanceDue = 0) => {
  const booking = {
    bookingInfo: {},
    bookingSum: { balanceDue },
    journeys: journeys.map((flights) => journey(...flights)),
  };
  // The refusal for an unpaid booking is passed in. It stands alone for a balance of 1 and doesn't
  // appear for -1. The comparison also fixes the order of the refusals.
  expect(refusalsOf(booking as Booking, unpaid, on(now))).toEqual(refusals);
});

// At nine, 09:30 is just open and 09:29 closed; 10:29 with zone 480 is 09:29 in Jakarta. One
// restricted seat is enough for the whole journey, but 15A counts as such only on the 320, not on
// the 330.
it.each<[Flight[], string]>([
  [[{ at: '09:30' }], 'open'],
  [[{ at: '09:29' }], 'closed'],
  [[{ ...cgk, at: '09:44' }], 'closed'],
  [[{}, { at: '09:29' }], 'closed'],
  [[{ at: '10:29', zone: 480 }], 'closed'],
  [[{ at: '2027-06-10T10:00:00' }], 'early'],
  [[{ lift: 1 }, { lift: 0 }], 'open'],
  [[{ lift: 1 }, { lift: 1 }], 'checkedIn'],
  [[{ lift: 2, at: '06:00' }, { lift: 0 }], 'checkedIn'],
  [[{ lift: 3 }, { lift: 3 }], 'checkedIn'],
  [[{ lift: null }], 'checkedIn'],
  [[{}, { seat: '15A' }], 'restricted'],
  [[{ seat: '11C' }], 'restricted'],
  [[{ seat: '12F' }], 'open'],
  [[{ seat: '15A', aircraft: '330' }], 'open'],
])('At nine, a passenger on %j is %s', (flights, standing) => {
  expect(standingOf(journey(...flights), 0, on('09:00'))).toBe(standing);
});

it('reads a departure that comes with blanks around it', () => {
  // At nine, 09:29 is a minute past its cut-off. A departure that can't be read isn't refused as
  // late, so misread blanks would show here.
  const [flight] = journey({ at: '09:29' }).segments;
  expect(isPastCutOff({ ...flight!, std: ` ${flight!.std} ` }, on('09:00'))).toBe(true);
});
