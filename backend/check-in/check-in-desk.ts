/*
 * Enters check-ins and seats into bookings, by two routes. On the web, `checkIn` comes first and
 * `assignSeat` after it, each for one passenger with a valid session; the rules on payment, route
 * and time apply to the first. The counter does both steps for a whole party and skips those
 * rules. Both routes end in `#enter` and `#seat`, which look at the other standing bookings, so
 * that numbers and seats are unique on a flight, and write through `amend`.
 */
import type {
  CheckinName,
  CheckinPassengerRequest,
  CheckinPassengerResponse,
  CheckinSeatRequest,
} from '../../contract/check-in.ts';
import { findClass } from '../fares/booking-classes.ts';
import type { Inventory } from '../fares/inventory.ts';
import { day, minute } from '../frame/clock.ts';
import { Random } from '../frame/random.ts';
import { refuse } from '../frame/refusal.ts';
import { isInternational } from '../network/stations.ts';
import { type Flight, departs, segmentKey } from '../network/timetable.ts';
import {
  type Booking,
  type SoldFlight,
  type Traveller,
  balanceOf,
  flightsOf,
  passengerIdOf,
} from '../reservations/booking.ts';
import { findCheckIn } from '../reservations/lift.ts';
import type { Reservations } from '../reservations/reservations.ts';
import { cabinOf } from '../seats/cabins.ts';
import { occupantsIn, takenSeats, unseat } from '../seats/occupants.ts';
import { pickSeat } from './pick-seat.ts';

/**
 * Like the closing time, a span in milliseconds before departure.
 */
const opensBefore = 100 * day;
/** Check-in closes earlier at Soekarno-Hatta, where the way to the gates is longer. */
const closesBefore = ({ from }: Flight) => (from === 'CGK' ? 45 : 30) * minute;
/**
 * Used in place of 400 when check-in has closed, so that a caller can tell this refusal from the
 * others.
 */
const closedCode = 58649;

/** Checks passengers in, one flight at a time, and seats those who have chosen no seat. */
export class CheckInDesk {
  readonly #reservations: Reservations;
  readonly #inventory: Inventory;

  constructor(reservations: Reservations, inventory: Inventory) {
    this.#reservations = reservations;
    this.#inventory = inventory;
  }

  /**
   * Repeating the request is harmless: a passenger who is checked in already skips the rules and
   * gets the same kind of answer, even after closing time.
   */
  checkIn(request: CheckinPassengerRequest): CheckinPassengerResponse {
    const { Signature, RecordLocator, segmentSellKey, Name } = request;
    this.#reservations.check(Signature);
    const booking = this.#reservations.find(RecordLocator);
    const { flight } = soldFlightOf(booking, segmentSellKey);
    const { number } = travellerNamed(booking, Name);
    if (!findCheckIn(booking, number, flight)) {
      checkOpen(booking, flight, this.#reservations.now());
      this.#enter(booking, number, flight);
    }
    // Empty for a passenger without a seat, who can then ask for one with `assignSeat`.
    const paxSeats = booking.seats
      .filter((seat) => seat.traveller === number && seat.flight === segmentSellKey)
      .map(({ designator }) => ({ passengerNumber: number, unitDesignator: designator }));
    return { isInfant: false, segments: [{ segmentSellKey, paxSeats }] };
  }

  /**
   * Identifies the passenger by number and ID together, so namesakes are no obstacle here.
   */
  assignSeat(request: CheckinSeatRequest): void {
    const { Signature, RecordLocator, segmentSellKey, PassengerNumbers, PassengerIds } = request;
    this.#reservations.check(Signature);
    const booking = this.#reservations.find(RecordLocator);
    const sold = soldFlightOf(booking, segmentSellKey);
    const [number] = PassengerNumbers;
    // The number is used as an index into the travellers, so it has to be known to exist before
    // its ID is compared.
    if (!booking.travellers[number] || passengerIdOf(booking, number) !== PassengerIds[0])
      refuse(400, 'The booking has no passenger with this number and ID.');
    if (!findCheckIn(booking, number, sold.flight)) refuse(400, 'The passenger is not checked in.');
    if (hasSeat(booking, number, sold.flight)) refuse(400, 'The passenger has a seat already.');
    this.#seat(booking, number, sold);
  }

  /** Checks in and seats a whole party like the counter at the airport, without the rules of web check-in. */
  atCounter(code: string, segmentSellKey: string): void {
    const booking = this.#reservations.find(code);
    const sold = soldFlightOf(booking, segmentSellKey);
    for (const { number } of booking.travellers) {
      // The two steps are tested separately, so someone who has checked in on the web keeps their
      // number, and someone who has chosen a seat keeps that.
      if (!findCheckIn(booking, number, sold.flight)) this.#enter(booking, number, sold.flight);
      if (!hasSeat(booking, number, sold.flight)) this.#seat(booking, number, sold);
    }
  }

  /** Marks a party that has checked in, but not boarded, as no-shows. */
  markNoShow(code: string, segmentSellKey: string): void {
    // Passengers who never checked in have no entry here, so they stay unmarked.
    this.#reservations.amend(code, ({ checkIns }) => {
      for (const checkIn of checkIns) if (checkIn.flight === segmentSellKey) checkIn.isNoShow = true;
    });
  }

  /**
   * Numbers run per flight, not per booking, so the check-ins of all standing bookings are
   * searched for this flight.
   */
  #enter({ code }: Booking, traveller: number, flight: Flight): void {
    const key = segmentKey(flight);
    // Stands for passengers outside these bookings. The flight's key is the seed, so the number
    // belongs to the flight and not to the moment.
    const strangers = new Random(`check-in ${key}`).between(2, 40);
    const given = this.#reservations
      .standing()
      .flatMap(({ checkIns }) => checkIns)
      .filter((one) => one.flight === key);
    // One more than the highest so far. With 17 strangers the first passenger gets 18 and the next
    // 19; the strangers also keep the maximum defined while no number has been given.
    const sequence = 1 + Math.max(strangers, ...given.map((one) => one.sequence));
    const at = this.#reservations.now();
    this.#reservations.amend(code, ({ checkIns }) => checkIns.push({ traveller, flight: key, at, sequence }));
  }

  /**
   * The fare decides the product, and the product decides the cabin in which a seat is sought.
   */
  #seat(booking: Booking, traveller: number, { flight, fare }: SoldFlight): void {
    const key = segmentKey(flight);
    const { product } = findClass(fare)!;
    const cabin = cabinOf(flight.aircraft, product);
    // The passenger's own booking is left out, since `takenSeats` receives it separately.
    const others = this.#reservations.standing().filter(({ code }) => code !== booking.code);
    const taken = takenSeats(this.#inventory, flight, cabin, booking, others);
    const party = occupantsIn(booking, key);
    const free = cabin.filter(({ designator }) => !taken.has(designator) && !party.has(designator));
    // Gets the seats the party already has, and how many of it still need one, this passenger
    // included: of three travellers with one seated, that is two.
    const designator =
      pickSeat(free, product, [...party.keys()], booking.travellers.length - party.size) ??
      refuse(400, 'No seat is left to give. Please come to the check-in counter.');
    // Also replaces a seat that a session has chosen, but not held yet: the one on the boarding pass counts.
    this.#reservations.amend(booking.code, (copy) => {
      // Goes before the push: it is told only the traveller and the flight, so afterwards it
      // couldn't tell the new seat from the old.
      unseat(copy, traveller, key);
      copy.seats.push({ traveller, flight: key, designator });
    });
  }
}

/**
 * Finds a passenger by name, since these requests have no passenger number. Refuses namesakes: a guess could
 * check in the wrong one, or return somebody else's barcode.
 */
export function travellerNamed(
  { travellers }: Booking,
  { Title, FirstName, LastName }: CheckinName,
): Traveller {
  // A second match is enough to know that the name is ambiguous, so further ones are ignored.
  const [traveller, namesake] = travellers.filter(
    ({ name }) => name.title === Title && name.firstName === FirstName && name.lastName === LastName,
  );
  if (namesake) refuse(400, 'Passengers of the same name are checked in at the airport.');
  return traveller ?? refuse(400, 'The booking has no passenger of this name.');
}

function soldFlightOf(booking: Booking, key: string): SoldFlight {
  return (
    flightsOf(booking).find(({ flight }) => segmentKey(flight) === key) ??
    refuse(400, 'This flight is not on the booking.')
  );
}

/**
 * Compares the numbers themselves, because the first traveller's number is 0 and would fail a test
 * for truth.
 */
function hasSeat(booking: Booking, traveller: number, flight: Flight): boolean {
  return [...occupantsIn(booking, segmentKey(flight)).values()].includes(traveller);
}

/**
 * Applies to a first check-in on the web. The limits themselves still count as open: a flight from
 * CGK at 08:00 can be checked in for until 07:15 exactly, one from elsewhere until 07:30.
 */
function checkOpen(booking: Booking, flight: Flight, now: number): void {
  if (balanceOf(booking) > 0) refuse(400, 'The booking must be paid in full before check-in.');
  if (booking.isFreeOfCharge) refuse(400, 'Free tickets are checked in at the airport.');
  if (isInternational(flight.from, flight.to))
    refuse(400, 'International flights are checked in at the airport.');
  if (now < departs(flight) - opensBefore) refuse(400, 'Check-in opens 100 days before departure.');
  if (now > departs(flight) - closesBefore(flight))
    refuse(closedCode, 'Check-in for this flight has closed.');
}
