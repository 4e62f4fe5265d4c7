import { segmentKey } from '../../../backend/network/timetable';
import type { Booking } from '../../../backend/reservations/booking';

/** Zones don't count: one may be lost with its seat or to the premium class, and the traveller is told. */
const zones = ['RZN', 'JZN', 'PES'];

/** Returns the services as "journey traveller code", since the flights themselves may be exchanged. */
export function servicesOf(booking: Booking): string[] {
  return booking.services
    .filter(({ code }) => !zones.includes(code))
    .map(({ flight, traveller, code }) => `${wayOf(booking, flight)} ${traveller} ${code}`);
}

/** Returns the seats as "journey traveller seat". */
export function seatsOf(booking: Booking): string[] {
  return booking.seats.map(
    ({ flight, traveller, designator }) => `${wayOf(booking, flight)} ${traveller} ${designator}`,
  );
}

export function soldTwice({ services }: Booking): string[] {
  const sold = services.map(({ flight, traveller, code }) => `${flight} ${traveller} ${code}`);
  return sold.filter((one, place) => sold.indexOf(one) !== place);
}

function wayOf({ journeys }: Booking, key: string): number {
  return journeys.findIndex(({ flights }) => flights.some(({ flight }) => segmentKey(flight) === key));
}
