// What flies on a day, what it costs and how many seats are left.
import { z } from 'zod';
import {
  type OneOrMore,
  type PricedType,
  type ProductClass,
  countSchema,
  daySchema,
  signatureSchema,
  stationSchema,
} from './wire.ts';

/** POST /api/v2.0/booking/GetSessionId. Ours: the caller's earlier sessions go on beside the new one. */
export const sessionSchema = z.strictObject({ Source: z.string() });
export type SessionRequest = z.infer<typeof sessionSchema>;
export interface SessionResponse {
  /** The `Signature` of the requests that follow. */
  sessionId: string;
}

/**
 * POST /api/booking/ClearBookingSession. Ours: 401 for a booking session that has ended, as for a sign-in; vouchers and
 * credit that no booking has come of are free again.
 */
export const clearSessionSchema = z.strictObject({ Signature: signatureSchema });

/**
 * A flight search. Screens send their whole search record, flags of their own included, so unknown
 * keys pass; what the airline reads is checked.
 */
export const availabilitySchema = z.object({
  Departure: stationSchema,
  /** Null without a destination, which only a search by budget may lack. */
  Arival: stationSchema.nullable(),
  Adult: countSchema,
  Child: countSchema,
  Infant: countSchema,
  Elderly: countSchema,
  Date: daySchema,
  /** On a one-way trip the day of the flight, or empty. */
  ReturnDate: z.union([daySchema, z.literal('')]),
  Trip: z.enum(['OneWay', 'RoundTrip']),
  DisplayCurrencyCode: z.string(),
  IsFlightPlus: z.boolean(),
  PromoCode: z.string().nullish(),
  UseMileage: z.boolean(),
  UseTrailMiles: z.boolean().optional(),
  Signature: signatureSchema,
  /**
   * Label of the cabin; empty for all, absent where a booking's cabin is unknown. Ours: the code "CE" asks for the fares
   * of an upgrade alone.
   */
  Class: z.string().optional(),
  ProductClass: z.string().optional(),
  RequestType: z.string(),
  /** One booking class alone; empty for all. */
  FareClass: z.string().optional(),
  /** One flight alone, as "ZV683". */
  FlightNo: z.string().optional(),
  /** A search by budget. Ours: the answer has its special fares alone. */
  IsDUO: z.boolean().optional(),
  MaxBudget: z.number().optional(),
});
export type AvailabilityRequest = z.infer<typeof availabilitySchema>;

/** POST /api/booking/GetAvailabilityWithBundling, its twin for guests, and /GetLowestFareAvailabilityWithBundling */
export interface AvailabilityResponse {
  /** One per direction. */
  schedules: AvailabilitySchedule[];
}

export interface AvailabilitySchedule {
  departureStation: string;
  arrivalStation: string;
  /** "YYYY-MM-DDT00:00:00" */
  departureDate: string;
  cityOrigin: string;
  cityDestination: string;
  /** Taxes per passenger, in the display currency. */
  finalPriceForeignTax: number;
  info: ScheduleInfo;
  journeys: AvailableJourney[];
}

export interface ScheduleInfo {
  cityOrigin: string;
  cityDestination: string;
  /** "YYYY-MM-DD" */
  date: string;
  /** One per journey, at the same index. */
  flightInfo: FlightInfo[];
}

/** The summary of a journey. */
export interface FlightInfo {
  journeySellKey: string;
  fareSellKey: string;
  /** Booking classes on sale; absent once the journey is sold out. */
  fareClasses?: string[];
  /** "ZV683"; the numbers of a connection are joined by " / ". */
  flightNumber: string;
  flightType: 'Direct' | 'Connecting';
  /** "A320", "A330" or "ATR" */
  aircraftType: string;
  /** Station-local, "YYYY-MM-DDTHH:mm:ss" without an offset. */
  std: string;
  sta: string;
  /** The two stations' offsets from UTC, in minutes. */
  deptLTV: number;
  arrvLTV: number;
  /** "HH:mm" */
  hourOrigin: string;
  hourDestination: string;
  /** Empty for a direct flight, else one entry per segment. */
  connecting: { flightNumber: string; departureStation: string; arrivalStation: string }[];
  /** Rupiah for one adult: the fare alone (0 when sold out), and what the adult pays in all. */
  price: number;
  priceWithTax: number;
  discountAmount: number;
  mileageSessionId: string;
  /** Miles earned in the parent group's programme and in the airline's own. */
  totalAccrual: number;
  totalTrailMilesAccrual: number;
}

export interface AvailableJourney {
  /** Segments are joined by "^"; the origin stands between the first "~~" and the next "~". */
  journeySellKey: string;
  /** "02h 05m" */
  totalTimeDuration: string;
  /** Price in miles per passenger; 0 when the journey isn't sold for miles. */
  totalMileageAmount: number;
  totalTrailMilesAmount: number;
  /** Free baggage, in kilograms. */
  fba: number;
  /** Rupiah for one adult. */
  totalAmountWithTax: number;
  segments: OneOrMore<AvailableSegment>;
}

export interface AvailableSegment {
  segmentSellKey: string;
  /** "683", without the carrier. */
  flightNumber: string;
  std: string;
  sta: string;
  /** The first segment of a connection has the whole price; the others cost 0. */
  fares: AvailableFare[];
  legs: AvailableLeg[];
}

export interface AvailableFare {
  fareSellKey: string;
  productClass: ProductClass;
  /** Empty for a plain fare. */
  bundlingCode: string;
  /** Booking class. Of several fares, screens take the letter that comes last in the alphabet: the cheapest. */
  classOfService: string;
  seatLeft: number;
  /** The adult first. */
  paxFares: PaxFare[];
}

/** Amounts are rupiah for one passenger of the type. */
export interface PaxFare {
  paxType: PricedType;
  /** Fare with taxes, before `discountAmount` is taken off. */
  totalFixAMount: number;
  /** What is paid. */
  totalAmount: number;
  discountAmount: number;
  mileageAmount: number;
  accrualAmount: number;
  accrualTrailMilesAmount: number;
  /** The fare without taxes, in the display currency. */
  totalForeignAmount: number;
}

export interface AvailableLeg {
  carrierCode: string;
  flightNumber: string;
  /** "320", "330" or "ATR" */
  equipmentType: string;
  departureStation: string;
  arrivalStation: string;
  std: string;
  sta: string;
  deptLTV: number;
  arrvLTV: number;
}

/** POST /api/booking/GetTripAvailabilityWithSsr */
export const tripSsrPriceSchema = availabilitySchema.extend({ SsrCode: z.array(z.string()) });
export type TripSsrPriceRequest = z.infer<typeof tripSsrPriceSchema>;
export interface TripSsrPriceResponse {
  tripAvailabilityWithSSRResponse: {
    /** In the order of the codes asked for. */
    ssrPriceList: SsrPrice[];
  };
}
export interface SsrPrice {
  ssrCode: string;
  /** Rupiah per passenger, in the first entry. */
  priceVariationList: OneOrMore<{ basePrice: number }>;
}

/** POST /api/booking/GetAvailabilityDUO: flights of any destination within a budget. Ours: before any discount. */
export const duoSchema = z.strictObject({
  Departure: stationSchema,
  Date: daySchema,
  Price: z.number().positive(),
  PromoCode: z.string().nullable(),
});
export type DuoRequest = z.infer<typeof duoSchema>;
export interface DuoBudgetFlight {
  departureCodeStation: string;
  departureNameStation: string;
  arrivalCodeStation: string;
  arrivalNameStation: string;
  /** "ZV683" */
  flightNumber: string;
  classOfService: string;
}

/** POST /api/booking/GetMyDuoAvailabilityWithBundling: the lowest fare to each destination within a budget. */
export const duoDestinationsSchema = availabilitySchema.extend({
  Arival: z.null(),
  MinBudget: z.literal(0),
  MaxBudget: z.number().positive(),
});
export type DuoDestinationsRequest = z.infer<typeof duoDestinationsSchema>;
export interface DuoDestinationEntry {
  departureStation: string;
  arrivalStation: string;
  std: string;
  sta: string;
  price: number;
}

/** POST /api/booking/GetLowFareAvailability. Ours: in the booking class that the session's last search has named. */
export const lowFareSchema = z.strictObject({
  Departure: stationSchema,
  Arival: stationSchema,
  BeginDate: daySchema,
  EndDate: daySchema,
  Adult: countSchema,
  Child: countSchema,
  Infant: countSchema,
  DisplayCurrencyCode: z.string(),
  PromoCode: z.string().nullish(),
  Signature: signatureSchema,
  IsFlightPlus: z.boolean().optional(),
});
export type LowFareRequest = z.infer<typeof lowFareSchema>;
export interface LowFareResponse {
  /** One per day from `BeginDate` to `EndDate`. */
  journeyDateMarkets: LowFareMarket[];
}
export interface LowFareMarket {
  /** "YYYY-MM-DD" */
  departureDate: string;
  /** The cheapest journey alone; empty on a day without one. Ours: its discount is taken off already. */
  journeys: AvailableJourney[];
}

/**
 * GET /api/booking/GetFlightTIket: fares of other airlines. `o` names the arrival and `d` the departure;
 * `dd` and `rd` are the days, `adt`, `chd` and `inf` the travellers.
 */
export const fareComparisonQuerySchema = z.strictObject({
  token: z.string(),
  o: z.string(),
  d: z.string(),
  dd: daySchema,
  rd: z.string(),
  adt: z.coerce.number().int().min(0),
  chd: z.coerce.number().int().min(0),
  inf: z.coerce.number().int().min(0),
  st: z.string(),
});
export interface FareComparisonResponse {
  /** "SUCCESS" when the data is valid. */
  code: string;
  data: { searchList: { departureFlights: ComparedFlight[] } };
}
export interface ComparedFlight {
  marketingAirline: { code: string };
  /** The first fare's total, rupiah for one adult. */
  fareDetail: { fares: OneOrMore<{ totalFare: { total: number } }> };
}

/** GET /api/booking/GetBundlingBySSR; /GetListBundling?channel answers with a list of all. */
export const bundleQuerySchema = z.strictObject({ ssr: z.string() });
export interface FlightPackageOption {
  ssr: string;
  bundlingName: string;
  serviceClass: string[];
  productClass: string;
  price: number | 'Unavailable';
  isSelected: boolean;
  descriptions: { title: string; subtitle: string; description: string; path: string }[];
}
