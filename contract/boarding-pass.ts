// The barcode of a boarding pass, and the gate that reads it.
import { z } from 'zod';
import { checkinNameSchema } from './check-in.ts';
import { signatureSchema } from './wire.ts';

const millimetresSchema = z.number().min(1).max(300);

/** POST /api/common/GetBarcodeBase64 and /GetBarcode */
export const boardingBarcodeSchema = z
  .strictObject({
    Signature: signatureSchema,
    RecordLocator: z.string(),
    /** For an infant's pass, the name of the passenger who carries it. */
    Name: checkinNameSchema,
    NameInfant: checkinNameSchema.optional(),
    PrintInfant: z.literal(true).optional(),
    /** Despite its name, the key of a leg: "ZV~ 680~ ~~CGK~12/20/2026 05:30~DPS~12/20/2026 08:25". */
    segmentSellKey: z.string(),
    /** The minimum size of the printed picture. */
    Height: millimetresSchema,
    Width: millimetresSchema,
  })
  .refine(({ NameInfant, PrintInfant }) => !NameInfant === !PrintInfant, {
    path: ['PrintInfant'],
    error: 'must come together with NameInfant',
  });
export type BoardingBarcodeRequest = z.infer<typeof boardingBarcodeSchema>;

export interface BoardingBarcode {
  /** From /GetBarcodeBase64 a PNG picture in bare Base64; from /GetBarcode the text that it holds. */
  barcode: string;
  departureGate: string;
  sequence: number;
}
