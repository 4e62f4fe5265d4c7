import type { BagTagRecord, BagTrackingEvent } from '../../contract/trips.ts';
import { localText } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { station } from '../network/stations.ts';
import { arrives, carrier, departs } from '../network/timetable.ts';
import { type Booking, flightsOf, stateOf } from './booking.ts';

/** Bags are checked in two hours before the first flight. */
const checkIn = 2 * 60;
/** Minutes from the departure of the flight, by event. */
const events = { CHECKED_IN: -checkIn, LOADED_ON_AIRCRAFT: -35, TAKE_OFF: 0 } as const;

/** One bag for each traveller who has checked in. */
export function bagsOf(booking: Booking, now: number): BagTagRecord[] {
  const { flight } = flightsOf(booking)[0]!;
  if (stateOf(booking, now) !== 'confirmed' || departs(flight) - checkIn * 60_000 > now) return [];
  return booking.travellers.map(({ number, name }) => {
    const random = new Random(`bag ${booking.code} ${number}`);
    return {
      barcodeId: `${booking.code}-${number}`,
      barcode: random.code(10, '0123456789'),
      paxName: `${name.firstName} ${name.lastName}`,
      weight: random.between(8, 20),
      recordLocator: booking.code,
      route: [
        {
          origin: station(flight.from).city,
          dest: station(flight.to).city,
          airline: carrier,
          flightNum: `${flight.number}`,
        },
      ],
    };
  });
}

export function trackingOf(booking: Booking, now: number): BagTrackingEvent[] {
  const { flight } = flightsOf(booking)[0]!;
  const passed = Object.entries(events)
    .filter(([, minutes]) => departs(flight) + minutes * 60_000 <= now)
    .map(([name, minutes]) => ({ name, trackedAt: localText(flight.departure + minutes) }));
  return arrives(flight) <= now
    ? [...passed, { name: 'ARRIVED_AT_BELT', trackedAt: localText(flight.arrival + 20) }]
    : passed;
}
