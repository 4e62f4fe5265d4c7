/*
 * Answers the calls for the seat map, for assigning seats and for giving them up. Each handler
 * passes its validated request to one `SeatDesk`, which works on the world's reservations and
 * inventory; only the map returns data, the other two a plain acknowledgement.
 */
import { Hono } from 'hono';
import { assignSeatSchema, seatAvailabilitySchema, seatCancelSchema } from '../../contract/seats.ts';
import { json } from '../frame/validate.ts';
import { SeatDesk } from '../seats/seat-desk.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

export default function seatsController({ reservations, inventory }: World): Hono {
  const desk = new SeatDesk(reservations, inventory);
  const seats = new Hono().basePath('/api/booking');

  seats.post('/GetSeatAvaibility', json(seatAvailabilitySchema), (context) =>
    context.json(desk.map(context.req.valid('json'))),
  );

  seats.post('/AssignSeats', json(assignSeatSchema), (context) => {
    desk.assign(context.req.valid('json'));
    return context.json(done);
  });

  seats.post('/CancelSeat', json(seatCancelSchema), (context) => {
    desk.cancel(context.req.valid('json'));
    return context.json(done);
  });

  return seats;
}
