import { clock } from '../../../core/dates/clock';
import { getSsrDetail, listedIn } from '../../../travel/add-ons/offers';
import { isPremium } from '../../../travel/bookings/sold-as';
import type { AddOnJourney, AddOnTrip } from '../../flows/frame/add-on-trip';
import { isInsurable } from '../engine/insurance';

/** What a traveller asks for: an add-on on this journey of this trip. */
export interface Wish {
  trip: AddOnTrip;
  journey: AddOnJourney;
  allowSeePrice: boolean;
}

/** Answers with why the add-on can't be had (a key, or a text as it is), or with nothing. */
export type Gate = (wish: Wish) => string | undefined;

/** What is said where there is no better reason. */
export const unavailable = 'page.book.label.mmb_disabled';

export function refuse(when: (wish: Wish) => boolean, reason = unavailable): Gate {
  return (wish) => (when(wish) ? reason : undefined);
}

/** The first gate that objects is heard. */
export function refusalOf(gates: readonly Gate[], wish: Wish): string | undefined {
  return gates.map((gate) => gate(wish)).find(Boolean);
}

/** The premium class has its meal and its lounge with the fare. */
export const notIncluded = refuse(({ trip, journey }) => isPremium(journeysOf(trip)[journey.index]!));

/** An aircraft that lands on the way serves no meals. */
export const servesMeals = refuse(({ journey }) => hasStops(journey));

/** The lists refuse only stops on each of several journeys. Else the airline's own menu tells what is served. */
export const servesMealsSomewhere = refuse(
  ({ trip: { journeys } }) => journeys.length > 1 && journeys.every(hasStops),
);

export function offers(...codes: string[]): Gate {
  return refuse(({ journey }) => !codes.some((code) => getSsrDetail(journey.offer, code)));
}

export const coversTrip = refuse(({ trip }) => !isInsurable(trip));

/** The premium class has its insurance, too. Whoever flies in it only one way has none for the other. */
export const insurable = refuse(
  ({ trip }) => journeysOf(trip).every(isPremium) || !trip.insurance.allowToInsurance,
  'page.ins.label.not_available',
);

/** The counter needs four hours' notice. */
export const wrappable = refuse(
  ({ journey }) => hoursUntil(journey) < 4 || !getSsrDetail(journey.offer, 'WRPZ'),
);

export const swabStations = ['CGK', 'HLP', 'KNO', 'UPG', 'PKU', 'BTH', 'DPS'];

/** A one-way trip has to begin at a clinic. A round trip may also turn at one, but of the given ones. */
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

/** Whoever may not see what an agency's booking costs couldn't pay for what is added to it. */
export function notAnAgents(reason = 'payment.obstacle.agency.advice'): Gate {
  return refuse(({ trip, allowSeePrice }) => trip.isFromMyBooking && !allowSeePrice, reason);
}

export function hoursUntil({ leaves }: AddOnJourney): number {
  return (leaves - Number(clock.now())) / 3_600_000;
}

const journeysOf = ({ booking }: AddOnTrip) => booking.bookingInfo.booking.journeys;

const hasStops = ({ segments }: AddOnJourney) => segments.every(({ isMultiLeg }) => isMultiLeg);
