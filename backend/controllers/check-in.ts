/*
 * Passes two check-in calls to one desk, built over the shared reservations and seat inventory.
 * The first returns what the desk answers; the seat call has no result of its own, so it replies
 * with the fixed `done` once the desk has returned without throwing.
 */
import { Hono } from 'hono';
import { checkinPassengerSchema, checkinSeatSchema } from '../../contract/check-in.ts';
import { CheckInDesk } from '../check-in/check-in-desk.ts';
import { json } from '../frame/validate.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

export default function checkInController({ reservations, inventory }: World): Hono {
  const desk = new CheckInDesk(reservations, inventory);
  const checkIn = new Hono().basePath('/api/webcheckin');

  checkIn.post('/CheckinPassenger', json(checkinPassengerSchema), (context) =>
    context.json(desk.checkIn(context.req.valid('json'))),
  );

  checkIn.post('/AssignSeatAtCheckinPassenger', json(checkinSeatSchema), (context) => {
    desk.assignSeat(context.req.valid('json'));
    return context.json(done);
  });

  return checkIn;
}
