import type { BookedJourney, Booking } from 'contract/reservation';
import { LiftStatusEnum, PageTypeEnum } from '../../core/constants/enums';
import { isUnderWay, nextTwo } from './booked-flights';
import { hasLapsed, isPaid } from './made-booking';
import { hasLeft, isPastCutOff, opensLater } from './check-in-window';

// Check-in handles at most two journeys, outbound and return.

export function isCheckedInOrBoarded(journey: BookedJourney | undefined): boolean {
  return !!journey?.segments.some(isUnderWay);
}

/** A round trip is only refused when its return has left, too: `standingOf` decides for each journey. */
function isallowcheckin([there, back]: BookedJourney[], now: Date): boolean {
  if (!there || opensLater(there.segments[0]!, now)) return false;
  if (!back) return isCheckedInOrBoarded(there) || !there.segments.some((one) => isPastCutOff(one, now));
  return !there.segments.some((one, place) => {
    const opposite = back.segments[place];
    return isPastCutOff(one, now) && opposite && hasLeft(opposite, now);
  });
}

function isIntnlcheckin(journeys: BookedJourney[]): boolean {
  return journeys.some(({ segments }) => segments.some(({ international }) => international));
}

function isFOCcheckin([there]: BookedJourney[]): boolean {
  return !!there?.segments.some(({ actionStatusCode }) => actionStatusCode === 'HL');
}

/** The screen for a booking that isn't paid: `payable`, or one that says that the time to pay is over. */
export function unpaidNoticeOf(booking: Booking, payable: PageTypeEnum): PageTypeEnum | undefined {
  if (isPaid(booking)) return undefined;
  if (!hasLapsed(booking)) return payable;
  return booking.journeys.length > 0 ? PageTypeEnum.LAPSED : PageTypeEnum.LAPSED_ORDER;
}

/** The screens that say why a booking can't be checked in through the app; none for one that can. */
export function refusalsOf(booking: Booking, payable: PageTypeEnum, now: Date): PageTypeEnum[] {
  const unpaid = unpaidNoticeOf(booking, payable);
  if (unpaid !== undefined) return [unpaid];
  const journeys = nextTwo(booking.journeys);
  // A paid hotel or membership.
  if (!journeys.length) return [PageTypeEnum.UPCOMING];
  const refusals: PageTypeEnum[] = [];
  if (isIntnlcheckin(journeys)) refusals.push(PageTypeEnum.NOT_ALLOW_INT_FLT);
  else if (!isallowcheckin(journeys, now)) refusals.push(PageTypeEnum.NOT_ALLOW_CHECKIN);
  if (isFOCcheckin(journeys)) refusals.push(PageTypeEnum.NOT_ALLOW_FOC);
  return refusals;
}

/** What a passenger can do on a journey: check in, see the boarding pass, or neither, and why. */
export type Standing = 'open' | 'checkedIn' | 'early' | 'closed' | 'restricted';

export function standingOf(journey: BookedJourney, passengerNumber: number, now: Date): Standing {
  if (getStatus(journey, passengerNumber) !== LiftStatusEnum.DEFAULT) return 'checkedIn';
  if (opensLater(journey.segments[0]!, now)) return 'early';
  if (journey.segments.some((segment) => isPastCutOff(segment, now))) return 'closed';
  return restrictionSeat(journey, passengerNumber) ? 'restricted' : 'open';
}

/** The status of the first flight that is boarded or not checked in yet. `CHECKED_IN` if there is none. */
function getStatus({ segments }: BookedJourney, passengerNumber: number): LiftStatusEnum {
  return (
    segments
      .flatMap(({ paxSegments }) => paxSegments)
      .filter((entry) => entry.passengerNumber === passengerNumber)
      .map(({ liftStatus }) => liftStatus)
      .find((status) => status === LiftStatusEnum.BOARDED || status === LiftStatusEnum.DEFAULT) ??
    LiftStatusEnum.CHECKED_IN
  );
}

/** Rows 11 and 15 of the A320 are next to the emergency exits. Only staff can check their passengers in. */
function restrictionSeat({ segments }: BookedJourney, passengerNumber: number): boolean {
  return segments.some(
    ({ legs, paxSeats }) =>
      legs[0].legInfo.equipmentType === '320' &&
      paxSeats.some((seat) => seat.passengerNumber === passengerNumber && /11|15/.test(seat.unitDesignator)),
  );
}
