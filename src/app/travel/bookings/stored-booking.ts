import type { BookedSegment, Booking } from 'contract/reservation';
import { BookingStatusEnum, LiftStatusEnum } from '../../core/constants/enums';
import { toDate } from '../../core/dates/calendar';
import { arrivalOf, nextTwo } from './booked-flights';
import { isPaid } from './made-booking';
import { hasPassed, isConfirmed, type RecentPurchase, updateInBothLists } from './recent-purchases';

/* The life of a stored booking: held, paid, checked in, flown. It takes one step for each answer of the airline. */

export type Stage = 'hold' | 'confirm' | 'checked-in' | 'finish';

const statusTexts: Partial<Record<BookingStatusEnum, string>> = {
  [BookingStatusEnum.HOLD]: 'Hold',
  [BookingStatusEnum.CONFIRMED]: 'Confirm',
  [BookingStatusEnum.HOLD_CANCELED]: 'Hold Canceled',
};

/** Also when this device has never seen its check-in. */
export const isFlown = ({ sta }: RecentPurchase) => hasPassed(sta);

export function stageOf(entry: RecentPurchase): Stage | undefined {
  if (entry.status === 'Hold') return 'hold';
  if (entry.status !== 'Confirm') return undefined;
  if (isFlown(entry)) return 'finish';
  // Nobody is checked in before the extras are paid too.
  if ((entry.balanceDue ?? 0) > 0) return 'hold';
  return entry.isCheckedIn ? 'checked-in' : 'confirm';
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
  const [from, to] = [there[0]!.departureStation, there.at(-1)!.arrivalStation];
  const first = journeys[0]!.segments[0]!;
  const lift = first.paxSegments[0];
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
    // Only the first journey's names are known.
    ...(there[0] === first ? namesOf(stored) : { departDesc: from, arrDesc: to }),
    title: `${from} - ${to}`,
  };
  // A rating asks it for the flights, and who has boarded them. What is only held stays with the airline.
  if (isConfirmed(entry)) entry.requestBooking = { booking };

  if (!isConfirmed(stored)) return isConfirmed(entry) ? { ...entry, isView: false } : entry;
  const step = nextStep(entry, bookingInfo.bookingStatus, lift);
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
