// The route network: stations, destinations, the lowest fare of each day, banners, rates.
import { z } from 'zod';
import type { TripType } from './wire.ts';

/** GET /api/booking/GetOriginRoute, GET /api/booking/GetDestinationRoute?origin= */
export interface RouteStation {
  code: string;
  /** City and airport, as the traveller picks it. */
  name: string;
  productInfo: { tripType: TripType };
}

/**
 * GET /api/booking/GetNewFeaturedDestination and GET /api/booking/GetNewAllDestination.
 * `offset` is the page size, `row` the index of the first entry; `type` is 0 for domestic and 1 for
 * international destinations.
 */
export const destinationQuerySchema = z.strictObject({
  dep: z.string(),
  offset: z.coerce.number().int().positive(),
  row: z.coerce.number().int().min(0),
  type: z.enum(['0', '1']).optional(),
});
export interface DestinationEntry {
  code: string;
  name: string;
  /** The name in the address of the destination's article. */
  displayName: string;
  imgPath: string;
  tripType: TripType;
}

/** GET /api/booking/GetNewCalendarPrice */
export const calendarPriceQuerySchema = z.strictObject({
  dep: z.string(),
  arr: z.string(),
  st: z.iso.date(),
  ed: z.iso.date(),
});
export interface CalendarPriceEntry {
  /** "YYYY-MM-DDT00:00:00" */
  date: string;
  /** The lowest fare of the day, in thousands of rupiah. */
  price: number;
}

/** POST /api/booking/GetRouteBanner */
export const routeBannerSchema = z.strictObject({
  Departure: z.string(),
  Arrival: z.string().nullable(),
  IsRoundTrip: z.union([z.literal(0), z.literal(1)]),
});
export type RouteBannerRequest = z.infer<typeof routeBannerSchema>;
export interface RouteBannerResponse {
  /** By journey: the departure, then the return. An empty address means no banner. */
  routeBanners: { bannerUrl: string }[];
}

/** GET /api/booking/GetRateFromIdr?toCurrency= */
export interface CurrencyRate {
  to: string;
  /** The factor from rupiah to that currency. */
  rate: number;
}

/** GET /api/common/GetStationName?code= */
export interface StationName {
  /** City, then the airport in brackets. */
  description: string;
}
