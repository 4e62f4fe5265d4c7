import { hoursCompare } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { getSsrDetail, listedIn } from '../../../travel/add-ons/offers';
import { isPremium } from '../../../travel/bookings/sold-as';
import type { AddOnJourney, AddOnTrip } from '../../flows/frame/add-on-trip';

/** What a traveller asks for: an add-on on this journey of this trip. */
export interface Wish {
  trip: AddOnTrip;
  journey: AddOnJourney;
  allowSeePrice: boolean;
}

/** Answers with why the add-on can't be had (a key, or a text as it is), or with nothing. */
export type Gate = (wish: Wish) => string | undefined;

export function refuse(when: (wish: Wish) => boolean, reason = 'page.book.label.mmb_disabled'): Gate {
  return (wish) => (when(wish) ? reason : undefined);
}

/** The first gate that objects is heard. */
export function refusalOf(gates: readonly Gate[] | undefined, wish: Wish): string | undefined {
  return gates?.map((gate) => gate(wish)).find(Boolean);
}

export function onRoundTrips(gate: Gate): Gate {
  return (wish) => (wish.trip.journeys.length > 1 ? gate(wish) : undefined);
}

/** Refuses only what the gate refuses on every journey. */
export function onAllJourneys(gate: Gate): Gate {
  return (wish) =>
    wish.trip.journeys.every((journey) => gate({ ...wish, journey })) ? gate(wish) : undefined;
}

export const isOpen = refuse(({ journey }) => journey.isClosed);
export const departureIsOpen = refuse(({ trip }) => trip.journeys[0]!.isClosed);
export const returnIsOpen = refuse(({ trip }) => !!trip.journeys[1]?.isClosed);

/** The premium class has its meal, its lounge and its insurance with the fare. */
export const notIncluded = refuse(({ trip }) => isCrestline(trip));

/** An aircraft that lands on the way serves no meals. */
export const servesMeals = refuse(({ journey }) => journey.segments.every(({ isMultiLeg }) => isMultiLeg));

export function offers(...codes: string[]): Gate {
  return refuse(({ journey }) => !codes.some((code) => getSsrDetail(journey.offer, code)));
}

export const insurable = refuse(
  ({ trip }) => isCrestline(trip) || !trip.insurance.allowToInsurance,
  'page.ins.label.not_available',
);

/** The counter at the first airport speaks for the whole trip, and needs four hours' notice. */
export const wrappable = refuse(
  ({ trip: { journeys } }) => hoursUntil(journeys[0]!) < 4 || !getSsrDetail(journeys[0]!.offer, 'WRPZ'),
);

export const swabStations = ['CGK', 'HLP', 'KNO', 'UPG', 'PKU', 'BTH', 'DPS'];

/** A one-way trip has to begin at a clinic. A round trip may also turn at one, but of the given ones. */
export function hasSwabClinic(roundTripStations: readonly string[]): Gate {
  return refuse(({ trip: { journeys, requestBooking } }) => {
    const { Trip, Departure, Arival } = requestBooking;
    const isOffered = journeys
      .flatMap(({ offer }) => listedIn(offer))
      .some(({ ssrCode }) => /DDS[12]/.test(ssrCode));
    const isOnTheWay =
      Trip === 'RoundTrip'
        ? roundTripStations.some((station) => station === Departure || station === Arival)
        : swabStations.includes(Departure);
    return !isOffered || !isOnTheWay;
  });
}

/** Who may not see what an agency's booking costs couldn't pay for what is added to it. */
export function notAnAgents(reason = 'payment.obstacle.agency.advice'): Gate {
  return refuse(({ trip, allowSeePrice }) => trip.isFromMyBooking && !allowSeePrice, reason);
}

function isCrestline({ booking }: AddOnTrip): boolean {
  return booking.bookingInfo.booking.journeys.slice(0, 1).some(isPremium);
}

/** Whole hours. */
export function hoursUntil({ leaves }: AddOnJourney): number {
  return hoursCompare(leaves, clock.now());
}
