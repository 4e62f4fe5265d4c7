// Hotel rooms, which are paid like a booking of the airline's own. Prices are in the hotel's currency.
import { z } from 'zod';
import { signatureSchema } from './wire.ts';

/** Some answers have it as a number, others as text: compare it as text. */
export type HotelId = string | number;
const hotelIdSchema = z.union([z.string(), z.number()]);

/**
 * Most hotel calls answer in this envelope, refusals too. `code` is "SUCCESS", or says what went wrong:
 * "UNAUTHORIZED" is a hotel session that has ended. Then `message` and `errors` are for the traveller.
 */
export interface HotelApiEnvelope<Data = unknown> {
  code: string;
  message: string;
  errors: string[];
  data: Data;
}

/** POST /api/v2.0/hotel/GetSessionId: the `sessionId` signs hotel requests as `HotelToken`. */
export const hotelSessionSchema = z.strictObject({ Source: z.string() });
export type HotelSessionRequest = z.infer<typeof hotelSessionSchema>;
export interface HotelSessionResponse {
  sessionId: string;
}

const stay = {
  /** All guests count as adults. */
  Adult: z.number().int().min(1),
  Night: z.number().int().min(1),
  Room: z.number().int().min(1),
  /** The day of the check-in, "YYYY-MM-DD". */
  StartDate: z.iso.date(),
  HotelToken: z.string(),
};

/** POST /api/hotels/GetHotelAvailability: hotels of a city with a price for the days, also those that are full. */
export const hotelSearchSchema = z.strictObject({
  ...stay,
  /** The day of the check-out. */
  ReturnDate: z.iso.date(),
  /** `cityName` and `name` of a `HotelCityEntry`. */
  City: z.string(),
  CityDesc: z.string(),
  Page: z.number().int().min(1),
});
export type HotelSearchRequest = z.infer<typeof hotelSearchSchema>;
export interface HotelAvailabilityEntry {
  id: HotelId;
  name: string;
  starRating: number;
  soldOut: boolean;
  /** For a night, tax included. */
  rateInfo: { currency: string; price: { rateWithTax: number } };
}

/** GET /api/hotels/GetAllCity. */
export interface HotelCityEntry {
  /** The region, as in "BALI". */
  cityName: string;
  /** The airport nearby. */
  stationName: string;
  /** The city, as in "DENPASAR". */
  name: string;
}

export interface HotelPicture {
  mobileUrl: string;
}

/** A text in both of the app's languages. */
export interface HotelText {
  en: string;
  id: string;
}

/** GET /api/hotels/GetHotelById?hotelId= */
export interface HotelDetailRecord {
  hotelId: HotelId;
  name: string;
  starRating: number;
  address: string[];
  city: string;
  country: string;
  description: { texts: HotelText };
  /** Longitude, latitude. */
  geoLocation: { coordinates: [number, number] };
  mainImageUrl: HotelPicture;
  images: { imageList: HotelPicture[] };
  /** Ids of `FacilityGroup`s, here as numbers. */
  facilityGroups: number[];
  facilities2: HotelFacility[];
}
export interface HotelFacility {
  groupId: number;
  name: HotelText;
}

/** GET /api/hotels/GetHotelFacilityGroup: the groups of all hotels. */
export interface FacilityGroup {
  id: string;
  name: HotelText;
  iconUrl: string;
}

/** POST /api/hotels/GetRoomInfo. */
export const roomInfoSchema = z.strictObject({
  ...stay,
  HotelId: hotelIdSchema,
  Lang: z.enum(['en', 'id']),
});
export type RoomInfoRequest = z.infer<typeof roomInfoSchema>;
export interface RoomInfo {
  roomList: RoomOffer[];
}

/** A room at one of its rates; the same room may be offered at several. */
export interface RoomOffer {
  roomId: string;
  rateCode: string;
  roomName: string;
  bedType?: string;
  /** As text, with its unit. */
  roomSize?: string;
  maxOccupancy?: number;
  breakfast: boolean;
  wifi: boolean;
  freeCancellation: boolean;
  soldOut: boolean;
  mainImage: HotelPicture;
  images: HotelPicture[];
  groupFacilities: { icon: string; name: string }[];
  cancellationPolicy: string;
  smokingPreferences: string[];
  rateInfo: {
    currency: string;
    refundable: boolean;
    price: {
      /** For a night. */
      rateWithTax: number;
      /** For all nights and rooms. */
      totalRateWithTax: number;
    };
  };
}

/** POST /api/hotels/PreBook: a cart keeps the price of a room for a short while. */
export const preBookSchema = z.strictObject({
  ...stay,
  HotelId: hotelIdSchema,
  RoomId: z.string(),
  RateCode: z.string(),
});
export type PreBookRequest = z.infer<typeof preBookSchema>;
export interface HotelCart {
  cartId: string;
}

const person = {
  Title: z.string().optional(),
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

const hotelContactPersonSchema = z.strictObject(person);
export type HotelContactPerson = z.infer<typeof hotelContactPersonSchema>;

/** The guest, with the wishes for the room. */
const hotelTravellerSchema = z.strictObject({
  ...person,
  PaxType: z.literal('ADT'),
  BedTypePreference: z.string().optional(),
  /** Joined by commas; empty without any. */
  SpecialRequest: z.string(),
  /** Joined by commas. */
  SmokingPreference: z.string().nullable(),
});
export type HotelTraveller = z.infer<typeof hotelTravellerSchema>;

/** POST /api/hotels/Book: the cart becomes an order. */
export const bookHotelSchema = z.strictObject({
  CartId: z.string().min(1),
  ContactPerson: hotelContactPersonSchema,
  Traveller: hotelTravellerSchema,
  HotelToken: z.string(),
});
export type BookHotelRequest = z.infer<typeof bookHotelSchema>;
export interface HotelOrder {
  orderHash: string;
  /** What is due. */
  price: number;
}

/** GET /api/hotels/CommitBook?hotelToken=&orderHash= answers without an envelope. Ours: a repeat changes nothing. */
export interface CommittedHotelOrder {
  /** For the checkout of the order. */
  token: string;
  myorder: { order_id: string; total: number };
}

/** POST /api/hotels/Checkout: a committed order becomes a booking that can be paid. Ours: a repeat gets the same. */
export const hotelCheckoutSchema = z.strictObject({
  NavitaireToken: signatureSchema,
  Contact: hotelContactPersonSchema,
  CurrencyCode: z.string(),
  Guest: hotelTravellerSchema,
  HotelToken: z.string().nullish(),
  OrderToken: z.string().min(1),
  StationCode: z.string(),
  Hotelid: hotelIdSchema,
});
export type HotelCheckoutRequest = z.infer<typeof hotelCheckoutSchema>;
export interface HotelCheckoutResult {
  bookingCode: string;
  /** Rupiah. */
  grand_total: number;
  /** Until when the order is held unpaid. */
  detail: { order_expire_datetime: string };
}

/** POST /api/hotels/GetRefreshToken. */
export const hotelTokenSchema = z.strictObject({ Token: z.string() });
export type HotelTokenRequest = z.infer<typeof hotelTokenSchema>;
