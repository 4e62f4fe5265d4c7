/*
 * Writes passengers into the booking of a session and acknowledges uploaded health documents. The
 * two booking calls share one handler, which edits the booking first and then may copy the first
 * adult into the member's profile. The upload call derives the expected part names from the number
 * of parts, compares them with the form and returns a description of each document.
 */
import { Hono } from 'hono';
import { type HealthUploadResponse, addPassengerSchema } from '../../contract/passengers.ts';
import { picture } from '../frame/addresses.ts';
import { Random } from '../frame/random.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { savePassenger } from '../identity/profile.ts';
import { addPassengers } from '../reservations/passengers.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** The documents that each passenger uploads. They aren't kept: the airline shows a drawing instead. */
const documents = [
  { kind: 'DocSehat', name: 'Surat Keterangan Sehat', address: picture('health-certificate') },
  { kind: 'DocSPPD', name: 'Surat Perjalanan Dinas', address: picture('travel-order') },
];

export default function passengersController({ identity, reservations }: World): Hono {
  const passengers = new Hono().basePath('/api');

  for (const call of ['AddPassengerInfo', 'AddPassengerInfoForB2C'])
    passengers.post(`/booking/${call}`, json(addPassengerSchema), (context) => {
      const request = context.req.valid('json');
      reservations.edit(request.Signature, (booking) => addPassengers(booking, request));
      const member = identity.member(context);
      const [first] = request.AdultPassenger;
      // Needs both a signed-in member and a first adult marked `IsUpdate`; otherwise the booking
      // alone changes.
      if (member && first?.IsUpdate) savePassenger(member, first);
      return context.json(done);
    });

  passengers.post('/common/UploadHealthDocument', async (context) => {
    const parts = await context.req.parseBody();
    const names = Object.keys(parts);
    // Two parts make one passenger: 4 names expect Pax1DocSehat, Pax1DocSPPD, Pax2DocSehat and
    // Pax2DocSPPD. As the counts match, finding all of these also rules out parts by other names.
    const expected = Array.from({ length: names.length / 2 }, (_, index) =>
      documents.map((document) => ({ ...document, pax: index + 1 })),
    ).flat();
    // An empty form expects nothing, so `some` would find nothing missing; the length test is what
    // refuses it.
    if (!names.length || names.length % 2 || expected.some(({ pax, kind }) => !parts[`Pax${pax}${kind}`]))
      refuse(400, 'Each passenger needs a health certificate and a travel order.');
    const docId = new Random(`${reservations.now()}`).code(10);
    return context.json({
      data: {
        docId,
        docs: expected.map(({ kind, pax, name, address }) => [kind, pax, name, address].join('~')),
      },
    } satisfies HealthUploadResponse);
  });

  return passengers;
}
