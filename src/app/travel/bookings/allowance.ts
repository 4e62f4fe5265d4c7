import type { BookedJourney, Booking, CorporateTicket, MilesSummary } from 'contract/reservation';
import { clock } from '../../core/dates/clock';
import { departureOf, isUnderWay } from './booked-flights';
import { allowsSeeingPrices, hasLapsed, isPayable } from './made-booking';
import { isPremium } from './sold-as';

/*
 * What a made booking still allows, to whom, and the reason if it doesn't. Every page that offers a change or
 * a payment uses these functions and shows their reason. With checks of its own, it could let a traveller
 * through whom the next page refuses. Check-in has its own rules and screens (`check-in-eligibility.ts`).
 */

/** Whether a journey can still be changed: it hasn't left, and nobody has checked in for it. */
export function isOpen({ segments }: BookedJourney): boolean {
  return departureOf(segments[0]!) >= clock.now().getTime() && !segments.some(isUnderWay);
}

/** Upgrades to the premium class end 48 hours before departure. In milliseconds. */
const upgradeNotice = 48 * 3_600_000;

export function isUpgradable(journey: BookedJourney): boolean {
  const left = departureOf(journey.segments[0]!) - clock.now().getTime();
  return isOpen(journey) && !isPremium(journey) && left >= upgradeNotice;
}

/** A booking, and who wants to change or pay it. */
export interface ActionContext {
  booking: Booking;
  ticket: CorporateTicket;
  isGuest: boolean;
  /** Needed only for `reschedule` and `upgrade`. */
  miles?: MilesSummary | null;
}

/** The possible obstacles: the key of the explanation, and whether the obstacle exists. */
const obstacles = {
  lapsed: { text: 'err.itinerary.expired', stands: ({ booking }) => hasLapsed(booking) },
  unpaid: {
    text: 'itin.label.complete.your.payment',
    stands: ({ booking }) => isPayable(booking),
  },
  miles: { text: 'itin.label.paid.with.miles', stands: ({ miles }) => !!miles?.redeemMiles },
  agency: { text: 'payment.obstacle.agency.advice', stands: (context) => !mayPay(context) },
  closed: { text: 'itin.label.no.extras', stands: ({ booking }) => !booking.journeys.some(isOpen) },
} satisfies Record<string, { text: string; stands: (context: ActionContext) => boolean }>;

/** The obstacles to each action, of which only the first is shown. Single journeys are judged by `isOpen`. */
const deeds = {
  extras: ['lapsed', 'closed', 'agency'],
  rapidTest: ['lapsed', 'closed', 'agency'],
  reschedule: ['lapsed', 'unpaid', 'miles', 'agency'],
  upgrade: ['lapsed', 'miles', 'closed', 'agency'],
  refund: ['lapsed', 'unpaid'],
  pay: ['lapsed'],
} satisfies Record<string, (keyof typeof obstacles)[]>;

export type Deed = keyof typeof deeds;

/** Returns the key of the explanation, or undefined if the booking allows the action. */
export function obstacleTo(deed: Deed, context: ActionContext): string | undefined {
  const obstacle = deeds[deed].map((name) => obstacles[name]).find(({ stands }) => stands(context));
  return obstacle?.text;
}

/** Guests may not see the prices of an agency's booking, so they can't pay for changes of it. Members can. */
export function mayPay({ booking, ticket, isGuest }: ActionContext): boolean {
  return !isGuest || allowsSeeingPrices(booking, ticket);
}
