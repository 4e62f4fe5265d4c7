/*
 * Sells, cancels and changes flights in the booking that a session's signature stands for. A sale
 * starts a booking and a cancellation edits the current one, while a reschedule and an upgrade
 * both run through `change`, which loads a made booking, lets the exchange function swap its
 * flights and holds the result at the till. Seats are corrected here, once the edit has told which
 * journeys went and which came.
 */
import { type Context, Hono } from 'hono';
import {
  type ChangedBooking,
  cancelJourneySchema,
  rescheduleSchema,
  sellFlightsSchema,
  upgradeJourneySchema,
} from '../../contract/sale.ts';
import type { Terms } from '../fares/pricing.ts';
import { findPromotion } from '../fares/promotions.ts';
import { json } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import { type Booking, balanceOf, costOf } from '../reservations/booking.ts';
import {
  type Exchange,
  cancelJourney,
  rescheduleJourneys,
  upgradeJourney,
} from '../reservations/exchange.ts';
import { sellFlights } from '../reservations/sale.ts';
import type { Counter } from '../reservations/services.ts';
import type { World } from '../world.ts';
import { counterFor } from './shared/counter.ts';
import { done } from './shared/done.ts';

export default function saleController(world: World): Hono {
  const { reservations, till } = world;
  const sale = new Hono().basePath('/api');

  // The three paths differ in name only: they share one schema and one handler.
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
    // The negative count gives seats back: cancelling a journey of three travellers books -3 on
    // its flights. The journey comes from the edit's result, because the booking no longer lists
    // it.
    reservations.takeSeats([cancelled], -travellers.length);
    // A booking without journeys is not kept, so cancelling the last one ends it for this
    // signature.
    if (!journeys.length) reservations.clear(Signature);
    return context.json(done);
  });

  sale.post('/booking/Reschedule', json(rescheduleSchema), (context) =>
    context.json(change(context, context.req.valid('json'), rescheduleJourneys)),
  );

  sale.post('/booking/UpdateJourney', json(upgradeJourneySchema), (context) =>
    context.json(change(context, context.req.valid('json'), upgradeJourney)),
  );

  /** Changes a made booking. Both kinds of change are final at once: the traveller only pays afterwards. */
  function change<Request extends { Signature: string; PNR: string }>(
    context: Context,
    request: Request,
    exchange: (
      office: World,
      booking: Booking,
      request: Request,
      terms: Terms,
      counter: Counter,
    ) => Exchange[],
  ): ChangedBooking {
    // Has to come first, since the edit below is given only the signature and not the PNR.
    reservations.load(request.Signature, request.PNR);
    // Prices the flights like their search, not by the promotion that the booking was sold with.
    const terms = { promotion: findPromotion(reservations.lastSearch(request.Signature).PromoCode) };
    return reservations.edit(request.Signature, (booking) => {
      const counter = counterFor(world, context, request.Signature);
      const exchanges = exchange(world, booking, request, terms, counter);
      // Follows the exchange, so that the till holds the booking with its new flights.
      till.hold(booking, originOf(context));
      // Each exchange is neutral in number: for two travellers, the old journey gets -2 and the
      // new one +2. The old seats go back first.
      for (const { removed, added } of exchanges) {
        reservations.takeSeats([removed], -booking.travellers.length);
        reservations.takeSeats([added], booking.travellers.length);
      }
      return { recordLocator: booking.code, balanceDue: balanceOf(booking), totalCost: costOf(booking) };
    });
  }

  return sale;
}
