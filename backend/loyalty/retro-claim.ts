/*
 * Decides whether a member may have the miles of a past flight and works out how many.
 * claimedMiles compares the claim with the member's card and name, then with the booking, and
 * finally with the time and the boarding record. It returns a statement entry without storing it,
 * and doesn't look for an earlier claim; both are up to the caller.
 */
import type { RetroClaimRequest } from '../../contract/loyalty.ts';
import { priceOf } from '../fares/charges.ts';
import { earnedMiles } from '../fares/miles.ts';
import { day } from '../frame/clock.ts';
import { refuse } from '../frame/refusal.ts';
import type { Account } from '../identity/accounts.ts';
import { arrives, printedName } from '../network/timetable.ts';
import { type Booking, flightsOf } from '../reservations/booking.ts';
import { liftOf } from '../reservations/lift.ts';
import type { MilesEntry } from './miles-book.ts';

/** Six months, as the terms have it. */
const claimDays = 183;

/** Returns the miles of a flight for which none have arrived, or refuses the claim with the reason. */
export function claimedMiles(
  { profile, trailMiles }: Account,
  booking: Booking,
  claim: RetroClaimRequest,
  now: number,
): MilesEntry {
  // Each refusal ends the call, so later lines can rely on what was checked.
  if (!trailMiles || claim.memberId !== trailMiles.cardNumber)
    refuse(400, 'This TrailMiles number is not yours.');
  const name = nameOf(claim);
  if (name !== nameOf(profile)) refuse(400, 'You can only claim miles for your own flights.');
  const traveller = booking.travellers.find((one) => nameOf(one.name) === name);
  if (!traveller) refuse(400, `Nobody of this name is on booking ${booking.code}.`);

  // Both codes are normalised first, so ' sub' finds a flight from SUB.
  const [from, to] = [claim.departureStation, claim.arrivalStation].map(written);
  const sold = flightsOf(booking).find(({ flight }) => flight.from === from && flight.to === to);
  if (!sold) refuse(400, `Booking ${booking.code} has no flight from ${from} to ${to}.`);
  const landed = arrives(sold.flight);
  if (landed > now) refuse(400, 'This flight has not been flown yet.');
  // Counted from landing; exactly 183 days still passes.
  if (now - landed > claimDays * day) refuse(400, 'Miles can be claimed within six months of the flight.');
  if (liftOf(booking, traveller.number, sold.flight, now) !== 'Boarded')
    refuse(400, 'You were not on this flight.');
  // Dated at the claim, not the flight, so it sorts as new. Miles come from the fare part of the
  // price for this traveller's type.
  return {
    at: now,
    kind: 'ACCRUAL',
    comment: `${printedName(sold.flight)}, ${from} to ${to}, booking ${booking.code}`,
    miles: earnedMiles(priceOf(sold.charges[traveller.type]).fare),
  };
}

/** A traveller's full name in capitals, so that names match however they are typed. */
export function nameOf({ firstName, lastName }: { firstName: string; lastName: string }): string {
  // Trimming each part turns ' sari' and 'WULANDARI' into 'SARI WULANDARI'.
  return written(`${firstName.trim()} ${lastName.trim()}`);
}

function written(text: string): string {
  return text.trim().toUpperCase();
}
