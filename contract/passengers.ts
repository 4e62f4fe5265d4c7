// Who travels, and whom the airline writes to.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

const text = z.string().nullish();

const travelDocumentSchema = z.strictObject({ DocNumber: text, DocType: text });
export type TravelDocument = z.infer<typeof travelDocumentSchema>;

const travellerFields = {
  Dob: text,
  /** Null where nobody has typed one. That is a traveller's fault, not the app's: the airline says so in a sentence. */
  FirstName: z.string().nullable(),
  LastName: z.string().nullable(),
  CustomerNumber: text,
  Nationality: text,
  PassportBirthCountry: text,
  PassportExpDate: text,
  PassportIssuedByCode: text,
  PassportIssuedDate: text,
  PassportNationality: text,
  ResidentCountry: text,
  CompanyAddress: text,
  CompanyEmail: text,
  CompanyName: text,
  CompanyPhone: text,
  FullAddress: text,
  TripPurpose: text,
  DepStation: text,
  FreqFlayerNo: text,
};

/** An adult, a child or a senior. */
const passengerInfoSchema = z.strictObject({
  ...travellerFields,
  Title: text,
  TravelDocs: z.array(travelDocumentSchema),
  /** The member wants these details kept for the next booking. */
  IsUpdate: z.boolean().optional(),
});
export type PassengerInfo = z.infer<typeof passengerInfoSchema>;

const infantPassengerInfoSchema = z.strictObject({
  ...travellerFields,
  Sex: text,
  /** Position among the adults; null when nobody was chosen, which the airline refuses. */
  InfantWith: countSchema.nullish(),
  TravelDocsInf: z.array(travelDocumentSchema),
});
export type InfantPassengerInfo = z.infer<typeof infantPassengerInfoSchema>;

const paxContactSchema = z.strictObject({
  Email: z.string(),
  Title: text,
  FirstName: z.string(),
  LastName: z.string(),
  PhoneNoCode: text,
  PhoneNo: text,
  Phone: text,
  City: text,
  State: text,
  ZipCode: text,
  Country: text,
  Address: text,
  CorpInfo: text,
  FullName: text,
  CustomerNumber: text,
});
export type PaxContact = z.infer<typeof paxContactSchema>;

/** POST /api/booking/AddPassengerInfo (and /AddPassengerInfoForB2C) */
export const addPassengerSchema = z.strictObject({
  Adult: countSchema,
  Child: countSchema,
  Elderly: countSchema,
  Infant: countSchema,
  Trip: z.enum(['OneWay', 'RoundTrip']),
  Signature: signatureSchema,
  AdultPassenger: z.array(passengerInfoSchema),
  ChildPassenger: z.array(passengerInfoSchema),
  ElderlyPassenger: z.array(passengerInfoSchema),
  /** Null to change the contact of a made booking, and nobody else. */
  InfantPassenger: z.array(infantPassengerInfoSchema).nullable(),
  PaxContact: paxContactSchema,
  /** The keys of the sold journeys: joined by ".", and the same joined by "^". */
  JourneySellKey: z.string(),
  SegmentSellKey: z.string(),
  HashCode: text,
  isSpam: z.boolean().nullish(),
});
export type AddPassengerRequest = z.infer<typeof addPassengerSchema>;

/** POST /api/common/UploadHealthDocument: a form with the parts "Pax{n}DocSehat" and "Pax{n}DocSPPD", n from 1. */
export interface HealthUploadResponse {
  /** Each of `docs` becomes a comment of the booking: "DocSehat~1~its name~its address". */
  data: { docId: string; docs: string[] };
}
