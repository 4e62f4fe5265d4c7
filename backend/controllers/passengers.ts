import { Hono } from 'hono';
import { type HealthUploadResponse, addPassengerSchema } from '../../contract/passengers.ts';
import { Random } from '../frame/random.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { savePassenger } from '../identity/profile.ts';
import { addPassengers } from '../reservations/passengers.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

export default function passengersController({ identity, reservations }: World): Hono {
  const passengers = new Hono().basePath('/api');

  for (const call of ['AddPassengerInfo', 'AddPassengerInfoForB2C'])
    passengers.post(`/booking/${call}`, json(addPassengerSchema), (context) => {
      const request = context.req.valid('json');
      reservations.edit(request.Signature, (booking) => addPassengers(booking, request));
      const member = identity.member(context);
      const [first] = request.AdultPassenger;
      if (member && first?.IsUpdate) savePassenger(member, first);
      return context.json(done);
    });

  passengers.post('/common/UploadHealthDocument', async (context) => {
    const parts = await context.req.parseBody();
    const names = Object.keys(parts);
    const expected = Array.from({ length: names.length / 2 }, (_, index) => [
      `Pax${index + 1}DocSehat`,
      `Pax${index + 1}DocSPPD`,
    ]).flat();
    if (!names.length || names.length % 2 || expected.some((name) => !parts[name]))
      refuse(400, 'Each passenger needs a health certificate and a travel order.');
    const docId = new Random(`${reservations.now()}`).code(10);
    return context.json({
      data: { docId, docs: names.map((name) => `${docId}-${name}`) },
    } satisfies HealthUploadResponse);
  });

  return passengers;
}
