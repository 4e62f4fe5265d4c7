import { clock } from '../../../core/dates/clock';
import { getSsrDetail, listedIn } from '../../../travel/add-ons/offers';
import { isPremium } from '../../../travel/bookings/sold-as';
import type { AddOnJourney, AddOnTrip } from '../../flows/frame/add-on-trip';
import { isInsurable } from '../engine/insurance';

/** A request for an add-on on this journey of this trip. */
export interface Wish {
  trip: AddOnTrip;
  journey: AddOnJourney;
  allowSeePrice: boolean;
}

/** Returns the reason why an add-on isn't available, as a key or a text, or undefined if it is. */
export type Gate = (wish: Wish) => string | undefined;

/** The reason where there is no better one. */
export const unavailable = 'page.book.label.mmb_disabled';

export function refuse(when: (wish: Wish) => boolean, reason = unavailable): Gate {
  return (wish) => (when(wish) ? reason : undefined);
}

/** The reason of the first gate that refuses. */
export function refusalOf(gates: readonly Gate[], wish: Wish): string | undefined {
  return gates.map((gate) => gate(wish)).find(Boolean);
}

/** The fare of the premium class includes a meal and a lounge. */
export const notIncluded = refuse(({ trip, journey }) => isPremium(journeysOf(trip)[journey.index]!));

/** An aircraft that lands on the way serves no meals. */
export const servesMeals = refuse(({ journey }) => hasStops(journey));

/** Refuses only if all of several journeys have stops. Otherwise, the airline's menu decides. */
export const servesMealsSomewhere = refuse(
  ({ trip: { journeys } }) => journeys.length > 1 && journeys.every(hasStops),
);

export function offers(...codes: string[]): Gate {
  return refuse(({ journey }) => !codes.some((code) => getSsrDetail(journey.offer, code)));
}

export const coversTrip = refuse(({ trip }) => !isInsurable(trip));

/** The premium class includes insurance, but only for its own journey. */
export const insurable = refuse(
  ({ trip }) => journeysOf(trip).every(isPremium) || !trip.insurance.allowToInsurance,
  'page.ins.label.not_available',
);

/** The counter needs four hours' notice. */
export const wrappable = refuse(
  ({ journey }) => hoursUntil(journey) < 4 || !getSsrDetail(journey.offer, 'WRPZ'),
);

export const swabStations = ['CGK', 'HLP', 'KNO', 'UPG', 'PKU', 'BTH', 'DPS'];

/** A one-way trip must begin at one of `swabStations`, a round trip begin or turn at one of those given. */
export function hasSwabClinic(roundTripStations: readonly string[]): Gate {
  return refuse(({ trip: { requestBooking }, journey }) => {
    const { Trip, Departure, Arival } = requestBooking;
    const isOffered = listedIn(journey.offer).some(({ ssrCode }) => /DDS[12]/.test(ssrCode));
    const isOnTheWay =
      Trip === 'RoundTrip'
        ? roundTripStations.some((station) => station === Departure || station === Arival)
        : swabStations.includes(Departure);
    return !isOffered || !isOnTheWay;
  });
}

/** Refuses travellers who may not see an agency's prices, and so couldn't pay for extras. */
export function notAnAgents(reason = 'payment.obstacle.agency.advice'): Gate {
  return refuse(({ trip, allowSeePrice }) => trip.isFromMyBooking && !allowSeePrice, reason);
}

export function hoursUntil({ leaves }: AddOnJourney): number {
  return (leaves - Number(clock.now())) / 3_600_000;
}

const journeysOf = ({ booking }: AddOnTrip) => booking.bookingInfo.booking.journeys;

const hasStops = ({ segments }: AddOnJourney) => segments.every(({ isMultiLeg }) => isMultiLeg);
