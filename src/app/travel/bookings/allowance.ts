import type { BookedJourney, Booking, CorporateTicket, MilesSummary } from 'contract/reservation';
import { clock } from '../../core/dates/clock';
import { departureOf, isUnderWay } from './booked-flights';
import { allowsSeeingPrices, hasLapsed } from './made-booking';
import { isPremium } from './sold-as';

/*
 * What a made booking still allows, to whom, and why not. Whoever lets a traveller change or pay one asks here, and
 * says what is said here: a door that judges by itself lets in whom the next one refuses. Check-in has rules and
 * screens of its own (`check-in-eligibility.ts`).
 */

/** Nothing can be changed any more on a journey that has left, or that somebody has checked in for. */
export function isOpen({ segments }: BookedJourney): boolean {
  return departureOf(segments[0]!) >= clock.now().getTime() && !segments.some(isUnderWay);
}

/** How long before its departure a journey can move into the premium class: 48 hours, in milliseconds. */
const upgradeNotice = 48 * 3_600_000;

export function isUpgradable(journey: BookedJourney): boolean {
  const left = departureOf(journey.segments[0]!) - clock.now().getTime();
  return isOpen(journey) && !isPremium(journey) && left >= upgradeNotice;
}

/** A booking as it was found, and who wants something of it. */
export interface Wish {
  booking: Booking;
  ticket: CorporateTicket;
  isGuest: boolean;
  /** Counts only for who wants other flights. */
  miles?: MilesSummary | null;
}

/** What stands in the way, and what to say of it. */
const obstacles = {
  lapsed: { text: 'err.itinerary.expired', stands: ({ booking }) => hasLapsed(booking) },
  unpaid: {
    text: 'itin.label.complete.your.payment',
    stands: ({ booking }) => booking.bookingSum.balanceDue > 0,
  },
  miles: { text: 'itin.label.paid.with.miles', stands: ({ miles }) => !!miles?.redeemMiles },
  agency: { text: 'payment.obstacle.agency.advice', stands: (wish) => !mayPay(wish) },
  closed: { text: 'itin.label.no.extras', stands: ({ booking }) => !booking.journeys.some(isOpen) },
} satisfies Record<string, { text: string; stands: (wish: Wish) => boolean }>;

/** The first obstacle is the one that is told. Which of its journeys may be moved, the page for that says at each. */
const deeds = {
  extras: ['lapsed', 'closed', 'agency'],
  rapidTest: ['lapsed', 'closed', 'agency'],
  reschedule: ['lapsed', 'unpaid', 'miles', 'agency'],
  upgrade: ['lapsed', 'miles', 'closed', 'agency'],
  refund: ['lapsed', 'unpaid'],
  pay: ['lapsed'],
} satisfies Record<string, (keyof typeof obstacles)[]>;

export type Deed = keyof typeof deeds;

/** The key of what to say; undefined if the booking allows it. */
export function obstacleTo(deed: Deed, wish: Wish): string | undefined {
  const obstacle = deeds[deed].map((name) => obstacles[name]).find(({ stands }) => stands(wish));
  return obstacle?.text;
}

/** A guest may not see what an agency's booking costs, and so can't pay what a change of it costs. A member can. */
export function mayPay({ booking, ticket, isGuest }: Wish): boolean {
  return !isGuest || allowsSeeingPrices(booking, ticket);
}
