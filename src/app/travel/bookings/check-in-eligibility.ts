import type { BookedJourney, Booking } from 'contract/reservation';
import { PageTypeEnum } from '../../core/constants/enums';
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
  return hasLapsed(booking) ? PageTypeEnum.LAPSED : payable;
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
