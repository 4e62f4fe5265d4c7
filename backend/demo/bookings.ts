/*
 * Turns the tables of demo trips and orders into real bookings and returns the code and last name
 * of each. A trip is sold, held and perhaps paid with the clock set back to the day of its
 * booking; later extras and the check-in follow as separate steps. `sell` puts a booking together
 * from priced journeys, passengers, services and seats, and `bookTrip` brings it into the
 * reservations. The steps build on each other, so their order matters.
 */
import { CheckInDesk } from '../check-in/check-in-desk.ts';
import { day, hour } from '../frame/clock.ts';
import { type Itinerary, departs, segmentKey } from '../network/timetable.ts';
import {
  type Booking,
  type SoldJourney,
  emptyBooking,
  flightsOf,
  keyOf,
  newTraveller,
} from '../reservations/booking.ts';
import { priceFlight } from '../reservations/journeys.ts';
import { packageOf } from '../reservations/packages.ts';
import { addPassengers, sellKeys } from '../reservations/passengers.ts';
import { sellServices } from '../reservations/services.ts';
import { cabinOf } from '../seats/cabins.ts';
import { seatFee } from '../seats/fees.ts';
import { giveSeat } from '../seats/seat-desk.ts';
import type { World } from '../world.ts';
import { type Opening, flightsFor } from './flights.ts';
import { contactOf, guestParty, memberParty } from './party.ts';
import { type DemoName, type DemoTrip, demoOrders, demoTrips, theMember } from './trips.ts';

/** What a traveller needs to find a booking. */
export interface DemoBooking {
  code: string;
  lastName: string;
}

const method = 'Bank transfer';
/** The notes of some extras: the sender of a surprise, and the number of wrapped bags. */
const feeNotes: Partial<Record<string, string>> = { SID: 'Mum', WRPZ: '1' };
const freeOfCharge = { promotion: { code: 'FOC', discount: 1 } };

/** Makes each booking of the table with the steps that its traveller would have taken, and at that time. */
export function bookDemoTrips(world: World): Record<DemoName, DemoBooking> {
  // Read once before any trip moves the clock, so the flights of all trips are chosen from the
  // same day and time.
  const opening = { today: world.fares.today(), now: world.reservations.now() };
  const codes = [
    ...Object.entries<DemoTrip>(demoTrips).map(
      ([name, trip]) => [name, bookTrip(world, trip, opening)] as const,
    ),
    ...Object.entries(demoOrders).map(([name, { who, isPaid, ...order }]) => {
      const { code } = world.orders.book({ ...order, id: name, contact: contactOf(who) });
      if (isPaid) world.reservations.pay(code, method);
      return [name, code] as const;
    }),
  ];
  // A booking is found by the last name of its first traveller.
  const lastNameOf = (code: string) => world.reservations.find(code).travellers[0]!.name.lastName;
  const bookings = codes.map(([name, code]) => [name, { code, lastName: lastNameOf(code) }]);
  return Object.fromEntries(bookings) as Record<DemoName, DemoBooking>;
}

function bookTrip(world: World, trip: DemoTrip, opening: Opening): string {
  const { reservations, inventory, clock } = world;
  // Runs a step as if it were `time` milliseconds earlier and then brings the shared clock forward
  // again. The step must be synchronous: a promise would go on after the clock is back.
  const ago = <T>(time: number, act: () => T): T => {
    clock.advance(-time);
    const result = act();
    clock.advance(time);
    return result;
  };

  const booking = ago(ageOf(trip), () => {
    const sold = sell(world, trip, opening);
    // Seats are taken from the sold booking before it is held, one for each traveller on its
    // journeys.
    reservations.takeSeats(sold.journeys, sold.travellers.length);
    reservations.hold(sold);
    // A trip without a `payment` entry is paid at once, still in the past. The entry marks those
    // whose payment is open.
    if (!trip.payment) reservations.pay(sold.code, method);
    // A copy, so the extras added below reach the reservations only through the second `hold`.
    return structuredClone(reservations.find(sold.code));
  });
  const { code, journeys } = booking;

  // Sold after the clock is back, so these extras are newer than the booking. The list has one
  // entry and goes to the first traveller.
  if (trip.addedSince) {
    addServices(booking, [trip.addedSince]);
    reservations.hold(booking);
  }
  if (trip.airport) {
    const desk = new CheckInDesk(reservations, inventory);
    const { flight } = journeys[0]!.flights[0]!;
    // Check-in is two hours before departure, but at least one hour ago. A flight that left 3
    // hours ago was checked in 5 hours ago; for one that leaves in 6 hours the sum is -4, so 1
    // hour is used.
    const sinceCheckIn = Math.max(hour, opening.now - departs(flight) + 2 * hour);
    ago(sinceCheckIn, () => desk.atCounter(code, segmentKey(flight)));
    // Runs at the present time, after the check-in that it follows.
    if (trip.airport === 'noShow') desk.markNoShow(code, segmentKey(flight));
  }
  return code;
}

/** How long ago a trip was booked. */
function ageOf({ payment, journeys: [first] }: DemoTrip): number {
  // An awaited payment belongs to a booking made just now, any other open payment to one made a
  // day ago.
  if (payment) return payment === 'awaited' ? 0 : day;
  // Six days before today, or before departure if that has passed: `inDays` of -3 gives 9 days,
  // and a coming flight gives 6.
  return (6 + Math.max(0, 'inDays' in first! ? -first.inDays : 0)) * day;
}

/**
 * Runs inside `ago`, so the time that `emptyBooking` is given is that of the sale and not of the
 * start.
 */
function sell(world: World, trip: DemoTrip, opening: Opening): Booking {
  const { who } = trip;
  const member =
    typeof who === 'string'
      ? world.identity.accounts.find(who === theMember ? world.config.loginTestUser : who)
      : undefined;
  // A text in `who` names a member's account, while an object describes guests, who have no
  // account.
  const party = typeof who === 'string' ? memberParty(member!) : guestParty(who, opening.today);
  // Adults come before children. The position in this list is the passenger number that services
  // and seats refer to.
  const types = [...Array<'ADT'>(party.Adult).fill('ADT'), ...Array<'CHD'>(party.Child).fill('CHD')];
  const booking: Booking = {
    ...emptyBooking(world.reservations.now()),
    owner: member?.id ?? '',
    organisation: trip.agency ?? member?.organisation ?? 'ZV',
    ...(trip.agency && { isByAgency: true }),
    ...(trip.isFreeOfCharge && { isFreeOfCharge: true }),
    journeys: trip.journeys.map((journey) =>
      price(world, flightsFor(world, journey, trip.cabin ?? 'NR', opening), trip),
    ),
    travellers: types.map(newTraveller),
    comments: [...(trip.comments ?? [])],
  };
  // Needs the journeys in place, because the sell keys are made from them. Services and seats come
  // after the passengers they are sold to.
  addPassengers(booking, { ...party, ...sellKeys(booking.journeys.map(keyOf)) });
  if (trip.services) addServices(booking, trip.services);
  if (trip.seats) addSeats(booking, trip.seats, trip);
  return booking;
}

function price(
  { fares }: World,
  flights: Itinerary,
  { cabin = 'NR', isFreeOfCharge }: DemoTrip,
): SoldJourney {
  // Asks for the offers for one traveller and takes the fare of the trip's cabin. A table entry
  // with a cabin that isn't on offer stops the start here with an error.
  const { fare } = fares.offers(flights, 1).find((offer) => offer.fare.product === cabin)!;
  const terms = isFreeOfCharge ? freeOfCharge : {};
  return {
    package: packageOf(fare),
    flights: flights.map((flight) => priceFlight(flight, fare, flights, terms)),
  };
}

function addServices(booking: Booking, ofEach: NonNullable<DemoTrip['services']>): void {
  // Extras are sold on the first flight of the booking only, even if it has several.
  const SegmentSellKey = segmentKey(flightsOf(booking)[0]!.flight);
  // The outer position is the passenger: [[A], [B, C]] sells A to passenger 0, and B and C to
  // passenger 1. One digit at the end of a code is dropped to find its note, so WRPZ followed by a
  // digit still finds the note for WRPZ.
  const sellByOtherSsrs = ofEach.flatMap((codes, PassengerNumber) =>
    codes.map((SsrCode) => ({
      PassengerNumber,
      SsrCode,
      FeeNote: feeNotes[SsrCode.replace(/\d$/, '')],
    })),
  );
  const segment = { SegmentSellKey, IsPackage: false, isBundling: false, sellByOtherSsrs };
  // `now` is 0, since extras for flights that have left were bought in time.
  sellServices(booking, [segment], { others: [], isMember: !!booking.owner, now: 0 });
}

/** Assigns seats and sells their zones, as the app does. */
function addSeats(booking: Booking, designators: readonly string[], { cabin = 'NR' }: DemoTrip): void {
  // Seats, like the extras, are given on the first flight only, the first designator to the first
  // traveller.
  const journey = booking.journeys[0]!;
  const { flight } = journey.flights[0]!;
  const seats = cabinOf(flight.aircraft, cabin);
  // Each step assigns a seat and returns its zone in a list of one. The result therefore has the
  // shape that `addServices` expects, with one list of codes for each traveller.
  const zones = designators.map((designator, traveller) => {
    const { zone } = seats.find((seat) => seat.designator === designator)!;
    giveSeat(booking, { traveller, flight: segmentKey(flight), designator }, seatFee(zone, journey.package));
    return [zone];
  });
  addServices(booking, zones);
}
