/*
 * Issues the barcode of a boarding pass, as text or drawn as an image, with the gate and the
 * sequence number. Both calls go through issue, which checks the signature, finds the booking by
 * its record locator and lets boardingOf settle the boarding. The second call then draws the text
 * it got.
 */
import { Hono } from 'hono';
import {
  type BoardingBarcode,
  type BoardingBarcodeRequest,
  boardingBarcodeSchema,
} from '../../contract/boarding-pass.ts';
import { boardingText, drawBarcode } from '../check-in/barcode.ts';
import { boardingOf } from '../check-in/boarding.ts';
import { gateOf } from '../check-in/gates.ts';
import { json } from '../frame/validate.ts';
import type { World } from '../world.ts';

export default function boardingPassController({ reservations }: World): Hono {
  const passes = new Hono().basePath('/api/common');

  passes.post('/GetBarcode', json(boardingBarcodeSchema), async (context) =>
    context.json(await issue(context.req.valid('json'))),
  );

  passes.post('/GetBarcodeBase64', json(boardingBarcodeSchema), async (context) => {
    const request = context.req.valid('json');
    const pass = await issue(request);
    // Draws the very text that the other call returns, in the size asked for.
    const barcode = await drawBarcode(pass.barcode, request.Width, request.Height);
    // The image must come after the spread, to replace the text under the same name.
    return context.json({ ...pass, barcode } satisfies BoardingBarcode);
  });

  async function issue(request: BoardingBarcodeRequest): Promise<BoardingBarcode> {
    reservations.check(request.Signature);
    const boarding = boardingOf(reservations.find(request.RecordLocator), request, reservations.now());
    const { leg, sequence } = boarding;
    // Gate and sequence belong to the same boarding as the text, so they agree with the barcode.
    return { barcode: await boardingText(boarding), departureGate: gateOf(leg), sequence };
  }

  return passes;
}
