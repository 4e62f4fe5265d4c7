import { segmentKey } from '../../../backend/network/timetable';
import type { Booking } from '../../../backend/reservations/booking';

/** A seat's zone is lost with the seat, or gives way to the premium class: that is said. */
const zones = ['RZN', 'JZN', 'PES'];

/** As "journey traveller code", since flights are exchanged. */
export function servicesOf(booking: Booking): string[] {
  return booking.services
    .filter(({ code }) => !zones.includes(code))
    .map(({ flight, traveller, code }) => `${wayOf(booking, flight)} ${traveller} ${code}`);
}

/** As "journey traveller seat". */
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
