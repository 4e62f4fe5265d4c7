import { fleet } from '../network/aircraft.ts';
import { isInternational } from '../network/stations.ts';
import { type Flight, segmentKey } from '../network/timetable.ts';
import { type Booking, flightsOf } from './booking.ts';
import type { Service } from './service-table.ts';

/** The price in the lists of offers: rupiah for one passenger, or for one kilogram. */
export function listPrice(service: Service, flight: Flight, booking: Booking, isMember = false): number {
  if (!service.offered(flight)) return 0;
  const goesAbroad = flightsOf(booking).some(({ flight: { from, to } }) => isInternational(from, to));
  return ((isMember && service.memberPrice) || service.price) * (goesAbroad ? service.abroad : 1);
}

/** The price of one more unit for a passenger. Kilograms count as `before` the sale, as they were shown. */
export function priceFor(
  service: Service,
  traveller: number,
  flight: Flight,
  { booking, before, isMember }: { booking: Booking; before: Booking; isMember: boolean },
): number {
  const price = listPrice(service, flight, booking, isMember);
  if (service.per === 'kilogram') return price * allowanceOf(before, traveller, flight);
  const isPaid = booking.services.some((one) => one.traveller === traveller && one.code === service.code);
  return service.per === 'trip' && isPaid ? 0 : price;
}

/** Kilograms that a passenger may check in: those of the fare and those bought. */
export function allowanceOf({ services }: Booking, traveller: number, flight: Flight): number {
  return services
    .filter((one) => one.traveller === traveller && one.flight === segmentKey(flight))
    .reduce(
      (weight, { code }) => weight + Number(/^XB(\d+)$/.exec(code)?.[1] ?? 0),
      fleet[flight.aircraft].baggage,
    );
}
