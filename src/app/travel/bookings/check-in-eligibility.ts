import type { BookedJourney, Booking } from 'contract/reservation';
import { LiftStatusEnum, PageTypeEnum } from '../../core/constants/enums';
import { isUnderWay, nextTwo } from './booked-flights';
import { hasLapsed, isPaid } from './made-booking';
import { hasLeft, isPastCutOff } from './check-in-window';

// Check-in knows two journeys: a way there, and its way back.

export function isCheckedInOrBoarded(journey: BookedJourney | undefined): boolean {
  return !!journey?.segments.some(isUnderWay);
}

/** A round trip stays open until its way back has left too. Which journey can still be ticked is settled later. */
function isallowcheckin([there, back]: BookedJourney[], now: Date): boolean {
  if (!there) return false;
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

/** What to say of a booking that isn't paid. One that wasn't paid in time can't be paid any more. */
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
  const refusals: PageTypeEnum[] = [];
  if (isIntnlcheckin(journeys)) refusals.push(PageTypeEnum.NOT_ALLOW_INT_FLT);
  else if (!isallowcheckin(journeys, now)) refusals.push(PageTypeEnum.NOT_ALLOW_CHECKIN);
  if (isFOCcheckin(journeys)) refusals.push(PageTypeEnum.NOT_ALLOW_FOC);
  return refusals;
}

/** What a passenger can do on a journey: check in, see the boarding pass, or neither, and why. */
export type Standing = 'open' | 'checkedIn' | 'closed' | 'restricted';

export function standingOf(journey: BookedJourney, passengerNumber: number, now: Date): Standing {
  if (getStatus(journey, passengerNumber) !== LiftStatusEnum.DEFAULT) return 'checkedIn';
  if (journey.segments.some((segment) => isPastCutOff(segment, now))) return 'closed';
  return restrictionSeat(journey, passengerNumber) ? 'restricted' : 'open';
}

/** The first flight that is boarded or still to be checked in decides. Without one, nothing is left to do. */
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

/** Rows 11 and 15 of the A320 lie next to its emergency exits: who sits there is checked in by a person. */
function restrictionSeat({ segments }: BookedJourney, passengerNumber: number): boolean {
  return segments.some(
    ({ legs, paxSeats }) =>
      legs[0]?.legInfo.equipmentType === '320' &&
      paxSeats.some((seat) => seat.passengerNumber === passengerNumber && /11|15/.test(seat.unitDesignator)),
  );
}
