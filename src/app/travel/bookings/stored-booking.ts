import type { BookedSegment, Booking } from 'contract/reservation';
import { BookingStatusEnum, LiftStatusEnum } from '../../core/constants/enums';
import { dateCompare, getNowDate, toDate } from '../../core/dates/calendar';
import { arrivalOf, nextTwo } from './booked-flights';
import { isPaid } from './made-booking';
import { type RecentPurchase, updateInBothLists } from './recent-purchases';

/* The life of a stored booking: held, paid, checked in, flown. It takes one step for each answer of the airline. */

export type Stage = 'hold' | 'confirm' | 'checked-in' | 'finish';

const statusTexts: Partial<Record<BookingStatusEnum, string>> = {
  [BookingStatusEnum.HOLD]: 'Hold',
  [BookingStatusEnum.CONFIRMED]: 'Confirm',
  [BookingStatusEnum.HOLD_CANCELED]: 'Hold Canceled',
};

const hasPassed = (instant: string | undefined) => dateCompare(getNowDate(), instant ?? null) >= 0;

/** Also when this device has never seen its check-in. */
export const isFlown = ({ sta }: RecentPurchase) => hasPassed(sta);

export function stageOf(entry: RecentPurchase): Stage | undefined {
  if (entry.status === 'Hold') return 'hold';
  if (entry.status !== 'Confirm') return undefined;
  if (isFlown(entry)) return 'finish';
  return entry.isCheckedIn ? 'checked-in' : 'confirm';
}

const isConfirmed = ({ status }: RecentPurchase) => status === 'Confirm' || status === 'Confirmed';

/** Paid, or still to be paid. The others stay stored, out of sight. */
export function counts(entry: RecentPurchase): boolean {
  return mayCount(entry) && (isConfirmed(entry) || !hasPassed(entry.expiredDate));
}

/** A hold whose deadline has passed may have been paid in time: only the airline knows. */
export function mayCount(entry: RecentPurchase): boolean {
  return isConfirmed(entry) || entry.status === 'Hold';
}

/** For every page that has asked for a booking: without a connection the lists have only what was said last. */
export function noteBooking(booking: Booking): void {
  updateInBothLists(booking.recordLocator, (stored) => followBooking(stored, booking));
}

/** The entry as its booking stands now. One that has moved on is unread again. */
export function followBooking(stored: RecentPurchase, booking: Booking): RecentPurchase {
  const { journeys, bookingInfo, bookingSum, bookingHold } = booking;
  const status = isConfirmed(stored)
    ? stored.status
    : (statusTexts[bookingInfo.bookingStatus] ?? stored.status);
  if (stored.isHotel) {
    const expiredDate = bookingHold?.holdDateTime ?? stored.expiredDate;
    return { ...stored, status: isPaid(booking) ? 'Confirm' : status, expiredDate };
  }
  const [there, back] = nextTwo(journeys).map(({ segments }) => segments);
  if (!there) return stored;

  const sta = toDate(arrivalOf(journeys.at(-1)!.segments.at(-1)!)).toISOString();
  const lift = journeys[0]!.segments[0]!.paxSegments[0];
  const isUnderWay = stored.status === 'Confirm' && (stored.isCheckedIn || hasPassed(sta));
  const entry: RecentPurchase = {
    ...stored,
    status,
    expiredDate: bookingHold?.holdDateTime,
    trip: back ? 'RoundTrip' : 'OneWay',
    std: there[0]!.std,
    std2: back?.[0]!.std,
    sta,
    createdDate: !isUnderWay ? bookingInfo.modifiedDate : hasPassed(sta) ? sta : lift?.activityDate,
    // An unpaid bag for the way back keeps it from being checked in, also when the way there has been.
    balanceDue: hasPassed(sta) ? 0 : bookingSum.balanceDue,
    ...namesOf(stored),
    // A rating asks it for the flights, and who has boarded them.
    requestBooking: { booking },
  };

  const step = isConfirmed(stored)
    ? nextStep(entry, bookingInfo.bookingStatus, lift)
    : isConfirmed(entry) && { status };
  return step ? { ...entry, ...step, isView: false } : entry;
}

function nextStep(
  { status, isCheckedIn, isDoneFlight, sta }: RecentPurchase,
  bookingStatus: BookingStatusEnum,
  lift: BookedSegment['paxSegments'][number] | undefined,
): Partial<RecentPurchase> | undefined {
  if (status === 'Confirm' && hasPassed(sta)) return isDoneFlight ? undefined : { isDoneFlight: true };
  if (status === 'Confirm' && !isCheckedIn && lift?.liftStatus === LiftStatusEnum.CHECKED_IN)
    // A closed or archived booking has no text of its own, and without one it would leave the list for good.
    return {
      status: statusTexts[bookingStatus] ?? status,
      isCheckedIn: true,
      createdDate: lift.activityDate,
    };
  return undefined;
}

/** A booking that was made on this device has its names in its search. */
function namesOf({ departDesc, arrDesc, requestBooking }: RecentPurchase) {
  const search = requestBooking && 'DepartDesc' in requestBooking ? requestBooking : undefined;
  return { departDesc: departDesc ?? search?.DepartDesc, arrDesc: arrDesc ?? search?.ArrDesc ?? undefined };
}
