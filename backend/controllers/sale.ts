import { Hono } from 'hono';
import {
  type ChangedBooking,
  type RescheduleRequest,
  cancelJourneySchema,
  rescheduleSchema,
  sellFlightsSchema,
  upgradeJourneySchema,
} from '../../contract/sale.ts';
import { json } from '../frame/validate.ts';
import { balanceOf, costOf } from '../reservations/booking.ts';
import { type Exchange, cancelJourney, exchangeJourneys } from '../reservations/exchange.ts';
import { sellFlights } from '../reservations/sale.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

export default function saleController(world: World): Hono {
  const { reservations } = world;
  const sale = new Hono().basePath('/api');

  for (const call of ['SellFlights', 'SellFlightDUO', 'SellFlightsForB2C'])
    sale.post(`/booking/${call}`, json(sellFlightsSchema), (context) => {
      const request = context.req.valid('json');
      reservations.start(request.Signature, () => sellFlights(world, request, reservations.now()));
      return context.json(done);
    });

  sale.post('/booking/CancelJourney', json(cancelJourneySchema), (context) => {
    const { Signature, JourneySellKey } = context.req.valid('json');
    const cancelled = reservations.edit(Signature, (booking) => cancelJourney(booking, JourneySellKey));
    const { journeys, travellers } = reservations.current(Signature);
    reservations.takeSeats([cancelled], -travellers.length);
    if (!journeys.length) reservations.clear(Signature);
    return context.json(done);
  });

  sale.post('/booking/Reschedule', json(rescheduleSchema), (context) => {
    const request = context.req.valid('json');
    const services = request.ListSegments.map(({ PaxNumber, SegmentFareKey, SSR }) => ({
      traveller: PaxNumber,
      flight: SegmentFareKey,
      codes: SSR.map(({ SSR }) => SSR),
    }));
    return context.json(change(request, services));
  });

  sale.post('/booking/UpdateJourney', json(upgradeJourneySchema), (context) => {
    const request = context.req.valid('json');
    const [firstFlight] = request.JourneySellKeyAdd.split('^') as [string];
    const services = request.ListPax.map(({ PaxNumber, SSR }) => ({
      traveller: Number(PaxNumber),
      flight: firstFlight,
      codes: SSR.map(({ SSR }) => SSR),
    }));
    return context.json(change(request, services));
  });

  /** Both changes are for good at once: the traveller only pays afterwards. */
  function change(
    request: Omit<RescheduleRequest, 'ListSegments'>,
    services: Exchange['services'],
  ): ChangedBooking {
    const exchange = {
      remove: request.JourneySellKeyRemove,
      add: request.JourneySellKeyAdd,
      fares: request.FareSellKeyAdd,
      services,
    };
    reservations.load(request.Signature, request.PNR);
    return reservations.edit(request.Signature, (booking) => {
      const { removed, added } = exchangeJourneys(world, booking, exchange, reservations.now());
      reservations.hold(booking);
      reservations.takeSeats(removed, -booking.travellers.length);
      reservations.takeSeats(added, booking.travellers.length);
      return { recordLocator: booking.code, balanceDue: balanceOf(booking), totalCost: costOf(booking) };
    });
  }

  return sale;
}
