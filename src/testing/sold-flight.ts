/*
 * Takes a sale through the app's own booking service: it opens a booking session, searches Jakarta
 * to Bali one way, picks a priced flight and sells it with the regular package. Each request
 * carries the signature of that new session.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../app/api/booking.service';
import { dayFromNow } from '../app/core/dates/calendar';
import { fareKey, regularPackage } from '../app/travel/fares/fares';
import { sampleSale } from '../app/api/sample-requests';
import { emptySearch, type PaxCounts } from '../app/travel/search/flight-search-request';

/** Sells a flight in a new booking session, whose passengers are still to be named. Needs a session of the app. */
export async function sellFlight(party: Partial<PaxCounts> = {}) {
  const flights = TestBed.inject(BookingService);
  const { sessionId: Signature } = await firstValueFrom(flights.getSessionBooking());
  const Date = dayFromNow(30);
  const trip = { Departure: 'CGK', Arival: 'DPS', Trip: 'OneWay', Date, ReturnDate: Date } as const;
  // The party is spread after the empty search, so the counts it names replace the defaults and
  // the others stay.
  const requestBooking = { ...emptySearch(), ...trip, ...party, Signature };
  const [schedule] = (await firstValueFrom(flights.GetAvailabilityWithBundling(requestBooking))).schedules;
  // Takes the first flight with a price, passing over a missing or zero one. Its key then finds
  // the full journey, from which the fare key is made.
  const journeykey = schedule!.info.flightInfo.find(({ price }) => price)!.journeySellKey;
  const journey = schedule!.journeys.find(({ journeySellKey }) => journeySellKey === journeykey)!;
  const sale = sampleSale(requestBooking, [[fareKey(journey, regularPackage), journeykey]]);
  await firstValueFrom(flights.SellFlights(sale));
  return { requestBooking, journeykey };
}
