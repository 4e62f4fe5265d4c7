import type { BagTagRecord, BagTrackingEvent } from '../../contract/trips.ts';
import { minute } from '../frame/clock.ts';
import { localText } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { station } from '../network/stations.ts';
import { type Flight, arrives, carrier, departs } from '../network/timetable.ts';
import type { Booking, Traveller } from './booking.ts';
import { liftOf } from './lift.ts';

export interface Bag {
  tag: BagTagRecord;
  /** Where it has been so far, oldest first. */
  events: BagTrackingEvent[];
}

/** One bag for each journey of each traveller, from the moment it is dropped off. */
export function bagsOf(booking: Booking, now: number): Bag[] {
  return booking.journeys.flatMap(({ flights: sold }, journey) => {
    const flights = sold.map(({ flight }) => flight);
    const events = scansOf(flights)
      .filter(({ at }) => at <= now)
      .map(({ name, trackedAt }) => ({ name, trackedAt }));
    const flies = ({ number }: Traveller) =>
      ['CheckedIn', 'Boarded'].includes(liftOf(booking, number, flights[0]!, now));
    const owners = events.length > 0 ? booking.travellers.filter(flies) : [];
    return owners.map((owner) => ({ tag: tagOf(booking, journey, flights, owner), events }));
  });
}

/** A tag's identifier starts with the code of its booking. */
export function bookingOfTag(barcodeId: string): string {
  return barcodeId.split('-')[0]!;
}

function tagOf(
  { code }: Booking,
  journey: number,
  flights: Flight[],
  { number, name }: Traveller,
): BagTagRecord {
  const barcodeId = `${code}-${journey}-${number}`;
  const random = new Random(`bag ${barcodeId}`);
  return {
    barcodeId,
    barcode: random.code(10, '0123456789'),
    paxName: `${name.firstName} ${name.lastName}`,
    weight: random.between(8, 20),
    recordLocator: code,
    route: flights.map((flight) => ({
      origin: station(flight.from).city,
      dest: station(flight.to).city,
      airline: carrier,
      flightNum: `${flight.number}`,
    })),
  };
}

/** Every scan of a bag on its way, each with the time of the station where it happens. */
function scansOf(flights: Flight[]) {
  const before = (flight: Flight, minutes: number, name: string) => ({
    name,
    at: departs(flight) - minutes * minute,
    trackedAt: localText(flight.departure - minutes),
  });
  const after = (flight: Flight, minutes: number, name: string) => ({
    name,
    at: arrives(flight) + minutes * minute,
    trackedAt: localText(flight.arrival + minutes),
  });
  return [
    before(flights[0]!, 90, 'bag_drop'),
    before(flights[0]!, 70, 'security_screening'),
    ...flights.flatMap((flight) => [
      before(flight, 20, 'aircraft_loading'),
      after(flight, 10, 'aircraft_unloading'),
    ]),
    after(flights.at(-1)!, 20, 'baggage_belt'),
  ];
}
