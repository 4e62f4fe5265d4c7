import type { BookedSegment, Booking } from 'contract/reservation';
import { BookingStatusEnum, LiftStatusEnum } from '../../core/constants/enums';
import { toDate } from '../../core/dates/calendar';
import { arrivalOf, hasLanded, nextTwo } from './booked-flights';
import { isPaid } from './made-booking';
import { hasPassed, isConfirmed, type RecentPurchase, updateInBothLists } from './recent-purchases';

/*
 * The stages of a stored booking: held, paid, checked in, flown. Each answer of the airline moves it on by
 * one at most, but after the last landing straight to the end.
 */

export type Stage = 'hold' | 'confirm' | 'checked-in' | 'finish';

const statusTexts: Partial<Record<BookingStatusEnum, string>> = {
  [BookingStatusEnum.HOLD]: 'Hold',
  [BookingStatusEnum.CONFIRMED]: 'Confirm',
  [BookingStatusEnum.HOLD_CANCELED]: 'Hold Canceled',
};

/** True after the last landing, even if this device has never seen the check-in. */
export const isFlown = ({ sta }: RecentPurchase) => hasPassed(sta);

export function stageOf(entry: RecentPurchase): Stage | undefined {
  if (entry.status === 'Hold') return 'hold';
  if (entry.status !== 'Confirm') return undefined;
  if (isFlown(entry)) return 'finish';
  // Nobody can check in until the extras are paid, too.
  if ((entry.balanceDue ?? 0) > 0) return 'hold';
  return entry.isCheckedIn ? 'checked-in' : 'confirm';
}

/** Updates the device's lists, which also show bookings offline. Call it after each look-up. */
export function noteBooking(booking: Booking): void {
  updateInBothLists(booking.recordLocator, (stored) => followBooking(stored, booking));
}

/** Updates an entry from its booking. If it has reached another stage, it counts as unread. */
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
    // Kept after the outbound check-in, too: check-in for the return needs its extras to be paid.
    balanceDue: hasLanded(booking) ? 0 : bookingSum.balanceDue,
    // The entry has the station names of the first journey only.
    ...(there[0] === first ? namesOf(stored) : { departDesc: from, arrDesc: to }),
    title: `${from} - ${to}`,
  };
  // For the rating page: the flights, and who has boarded them. Only paid bookings need it.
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
    // There is no text for a closed or archived booking. Without any, the entry would never be shown again.
    return {
      status: statusTexts[bookingStatus] ?? status,
      isCheckedIn: true,
      createdDate: lift.activityDate,
    };
  return undefined;
}

/** For a booking that was made on this device, the station names are in its search. */
function namesOf({ departDesc, arrDesc, requestBooking }: RecentPurchase) {
  const search = requestBooking && 'DepartDesc' in requestBooking ? requestBooking : undefined;
  return { departDesc: departDesc ?? search?.DepartDesc, arrDesc: arrDesc ?? search?.ArrDesc ?? undefined };
}
