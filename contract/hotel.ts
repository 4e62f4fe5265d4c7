// Hotel rooms, which are paid like a booking of the airline's own.
import { z } from 'zod';
import { signatureSchema } from './wire.ts';

const person = {
  Title: z.string().nullish(),
  FirstName: z.string(),
  LastName: z.string(),
  FullName: z.string(),
  Email: z.string(),
  /** The telephone's country code, digits only. */
  AreaCode: z.string(),
  Phone: z.string(),
  CustomerNo: z.string(),
  AccountLmsId: z.string(),
};

export const hotelContactPersonSchema = z.strictObject(person);
export type HotelContactPerson = z.infer<typeof hotelContactPersonSchema>;

/** Carries the guest's wishes for the room too, which only the hotel reads. */
export const hotelTravellerSchema = z.looseObject({ ...person, PaxType: z.literal('ADT') });
export type HotelTraveller = z.infer<typeof hotelTravellerSchema>;

/** POST /api/hotels/Checkout: a committed order becomes a booking that can be paid. */
export const hotelCheckoutSchema = z.strictObject({
  NavitaireToken: signatureSchema,
  Contact: hotelContactPersonSchema,
  CurrencyCode: z.string(),
  Guest: hotelTravellerSchema,
  HotelToken: z.string().nullish(),
  OrderToken: z.string().min(1),
  StationCode: z.string(),
  Hotelid: z.union([z.string(), z.number()]),
});
export type HotelCheckoutRequest = z.infer<typeof hotelCheckoutSchema>;
export interface HotelCheckoutResult {
  bookingCode: string;
  /** Rupiah. */
  grand_total: number;
  /** Until when the order is held unpaid. */
  detail: { order_expire_datetime: string };
}
