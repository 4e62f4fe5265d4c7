// The passengers and the contact of a booking.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

const text = z.string().nullable();

const travelDocumentSchema = z.strictObject({ DocNumber: text, DocType: text });
export type TravelDocument = z.infer<typeof travelDocumentSchema>;

const travellerFields = {
  Dob: text,
  /** Null if the traveller hasn't typed one. The airline then refuses with a message for the traveller. */
  FirstName: text,
  LastName: text,
  CustomerNumber: text.optional(),
  /** Without a passport, its countries are null, and its two dates are made up. */
  Nationality: text,
  PassportBirthCountry: text,
  PassportExpDate: z.string(),
  PassportIssuedByCode: text,
  PassportIssuedDate: z.string(),
  PassportNationality: text,
  ResidentCountry: text,
  CompanyAddress: text,
  CompanyEmail: text,
  CompanyName: text,
  CompanyPhone: text,
  FullAddress: z.string().optional(),
  TripPurpose: z.string().optional(),
  DepStation: z.string(),
  FreqFlayerNo: text.optional(),
};

/** An adult, a child or a senior. */
const passengerInfoSchema = z.strictObject({
  ...travellerFields,
  /** Empty until one is chosen. */
  Title: z.string(),
  TravelDocs: z.array(travelDocumentSchema),
  /** The member wants these details kept for the next booking. */
  IsUpdate: z.literal(true).optional(),
});
export type PassengerInfo = z.infer<typeof passengerInfoSchema>;

const infantPassengerInfoSchema = z.strictObject({
  ...travellerFields,
  /** "M", "F" or empty. */
  Sex: z.string(),
  /** Position among the adults; null when nobody was chosen, which the airline refuses. */
  InfantWith: countSchema.nullable(),
  TravelDocsInf: z.array(travelDocumentSchema),
});
export type InfantPassengerInfo = z.infer<typeof infantPassengerInfoSchema>;

/** What is unknown is empty. */
const paxContactSchema = z.strictObject({
  Email: z.string(),
  Title: z.string(),
  FirstName: z.string(),
  LastName: z.string(),
  /** Null where the first passenger was given no country code. */
  PhoneNoCode: text,
  PhoneNo: z.string(),
  Phone: z.string(),
  City: z.string(),
  State: z.string(),
  ZipCode: z.string(),
  Country: z.string(),
  Address: z.string(),
  CorpInfo: z.string(),
  FullName: z.string(),
  CustomerNumber: z.string(),
});
export type PaxContact = z.infer<typeof paxContactSchema>;

/** POST /api/booking/AddPassengerInfo (and /AddPassengerInfoForB2C). Ours: sent again, the last names count. */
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
  /** Null to change only the contact of a made booking. */
  InfantPassenger: z.array(infantPassengerInfoSchema).nullable(),
  PaxContact: paxContactSchema,
  /** The keys of the sold journeys: joined by ".", and the same joined by "^". */
  JourneySellKey: z.string(),
  SegmentSellKey: z.string(),
  /** Identifies the account that books. The festival and the health tests send values of their own. */
  HashCode: z.string(),
  /** Whether the contact wants to hear of promotions. */
  isSpam: z.boolean(),
});
export type AddPassengerRequest = z.infer<typeof addPassengerSchema>;

/** POST /api/common/UploadHealthDocument: a form with the parts "Pax{n}DocSehat" and "Pax{n}DocSPPD", n from 1. */
export interface HealthUploadResponse {
  /** Each of `docs` becomes a comment of the booking: "DocSehat~1~its name~its address". */
  data: { docId: string; docs: string[] };
}
