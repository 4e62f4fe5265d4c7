import type { PassengerType } from '../../contract/wire.ts';
import { type Charge, sum } from '../fares/charges.ts';
import type { MilesProgramme } from '../fares/miles.ts';
import { Random } from '../frame/random.ts';
import { type Flight, type Itinerary, journeyKey, segmentKey } from '../network/timetable.ts';

/**
 * One booking, from the first flight sold to the last payment. Plain data: sessions work on copies of it.
 * What the wire calls segments are flights here. No total is stored: `costOf` adds up the charges.
 */
export interface Booking {
  /** Empty until the booking is held. */
  code: string;
  /** The member's account, or empty. */
  owner: string;
  /** "ZV" is the airline's own channel, else the company that the booking was made for. */
  organisation: string;
  /** Whether the organisation is a travel agency, and not a company that books for its own people. */
  isByAgency?: true;
  /** A free ticket: only its taxes are paid, and only the counter checks it in. */
  isFreeOfCharge?: true;
  currency: string;
  promotionCode: string;
  miles?: MilesPayment;
  journeys: SoldJourney[];
  travellers: Traveller[];
  contact?: Contact;
  services: SoldService[];
  seats: AssignedSeat[];
  checkIns: CheckIn[];
  fees: Fee[];
  comments: string[];
  payments: Payment[];
  /** Instants, in milliseconds. */
  made: number;
  changed: number;
  /** How many times it was written into the books. */
  version: number;
  /** Until when the rest must be paid. */
  holdUntil?: number;
  /** Whether it was ever paid in full, whatever was added since. */
  wasPaid?: true;
}

export interface SoldJourney {
  flights: SoldFlight[];
  /** The fare package by its code: "REG", "KRV" or a bundle. */
  package: string;
}

export interface SoldFlight {
  flight: Flight;
  /** Code of the booking class. */
  fare: string;
  /** For one passenger of the type. */
  charges: Record<PassengerType, Charge[]>;
}

export interface Name {
  title: string;
  firstName: string;
  lastName: string;
}

export interface Traveller {
  /** From 0 in booking order; services, seats and fees name the traveller by it. */
  number: number;
  type: PassengerType;
  /** Empty until the passengers are known. */
  name: Name;
  dob: string | null;
  nationality: string;
  residence: string;
  address: string;
  customerNumber: string;
  documents: TravelDocument[];
  infant?: { name: Name; dob: string | null };
}

export interface TravelDocument {
  type: string;
  number: string;
  /** Country that issued it. */
  country: string;
  /** The holder's, according to the document. */
  nationality: string;
  birthCountry: string;
  issued: string | null;
  expires: string | null;
}

export interface Contact extends Name {
  email: string;
  phone: string;
}

/** `flight` is a segment's sell key. */
export interface SoldService {
  number: number;
  traveller: number;
  flight: string;
  code: string;
  note: string;
  /** The discount of the passenger's tier. That of a zone applies to each seat that they take there. */
  percentOff?: number;
}

export interface AssignedSeat {
  traveller: number;
  flight: string;
  designator: string;
}

export interface CheckIn {
  traveller: number;
  flight: string;
  at: number;
  /** The passenger's place among all who have checked in for the flight. */
  sequence: number;
  /** Never came to the gate. */
  isNoShow?: true;
}

/** A charge apart from the fares: for an infant, a service or a seat. */
export interface Fee {
  number: number;
  traveller: number;
  flight: string;
  code: string;
  /** The service behind the fee, or empty. */
  service: string;
  note: string;
  charges: Charge[];
}

export interface Payment {
  at: number;
  /** Rupiah. */
  amount: number;
  method: string;
  /** The voucher or the credit file that it is drawn from. */
  fund?: string;
}

export interface MilesPayment {
  programme: MilesProgramme;
  /** Of each journey, for one traveller; infants count. */
  prices: number[];
}

export type BookingState = 'new' | 'held' | 'confirmed' | 'lapsed';

export function emptyBooking(now: number): Booking {
  return {
    code: '',
    owner: '',
    organisation: 'ZV',
    currency: 'IDR',
    promotionCode: '',
    journeys: [],
    travellers: [],
    services: [],
    seats: [],
    checkIns: [],
    fees: [],
    comments: [],
    payments: [],
    made: now,
    changed: now,
    version: 0,
  };
}

export function newTraveller(type: PassengerType, number: number): Traveller {
  return {
    number,
    type,
    name: { title: '', firstName: '', lastName: '' },
    dob: null,
    nationality: '',
    residence: '',
    address: '',
    customerNumber: '',
    documents: [],
  };
}

/** The booking code in digits, for keypads that have no letters. */
export function paymentCodeOf({ code }: Booking): string {
  return code && new Random(code).code(10, '123456789');
}

/** The passenger's id in the reservation system. The traveller's number is only valid in the booking. */
export function passengerIdOf({ code }: Booking, traveller: number): number {
  return 1_000_000 + new Random(`${code} ${traveller}`).between(0, 8_999_999);
}

export function flightsOf({ journeys }: Booking): SoldFlight[] {
  return journeys.flatMap(({ flights }) => flights);
}

/** The flight that a segment's sell key names, if it is on the booking. */
export function findFlight(booking: Booking, key: string): Flight | undefined {
  return flightsOf(booking).find(({ flight }) => segmentKey(flight) === key)?.flight;
}

export function itineraryOf({ flights }: SoldJourney): Itinerary {
  return flights.map(({ flight }) => flight);
}

export function keyOf(journey: SoldJourney): string {
  return journeyKey(itineraryOf(journey));
}

export function costOf(booking: Booking): number {
  const fares = booking.travellers.flatMap(({ type }) =>
    flightsOf(booking).flatMap(({ charges }) => charges[type]),
  );
  return sum(fares) + sum(booking.fees.flatMap(({ charges }) => charges));
}

export function balanceOf(booking: Booking): number {
  return costOf(booking) - booking.payments.reduce((paid, { amount }) => paid + amount, 0);
}

/** Calculated on demand, since nothing runs at a deadline. Once paid in full, a booking can't lapse. */
export function stateOf(booking: Booking, now: number): BookingState {
  if (!booking.code) return 'new';
  if (booking.wasPaid || balanceOf(booking) <= 0) return 'confirmed';
  return deadlineOf(booking, now) ? 'held' : 'lapsed';
}

/** The deadline for what is due, also of a confirmed booking. Undefined if nothing is due or time is up. */
export function deadlineOf(booking: Booking, now: number): number | undefined {
  const { holdUntil = 0 } = booking;
  return holdUntil > now && balanceOf(booking) > 0 ? holdUntil : undefined;
}

export function nextNumber(numbered: readonly { number: number }[]): number {
  return 1 + Math.max(0, ...numbered.map(({ number }) => number));
}

export function milesOf({ miles, travellers }: Booking): number {
  const people = travellers.reduce((count, { infant }) => count + (infant ? 2 : 1), 0);
  return (miles?.prices ?? []).reduce((total, price) => total + price * people, 0);
}
