import { type Context, Hono } from 'hono';
import { z } from 'zod';
import {
  type AppRatingRequest,
  type BagTracking,
  type TripRating,
  type TripRatingRequest,
  type UpcomingFlightEntry,
  appRatingSchema,
  flightListSchema,
  tripRatingSchema,
} from '../../contract/trips.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { bagsOf, bookingOfTag } from '../reservations/bags.ts';
import type { Booking } from '../reservations/booking.ts';
import { activity, flown, upcoming } from '../reservations/trips.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** A member's bookings in lists, bags on their way, and what travellers thought of it all. */
export default function tripsController({ reservations, identity }: World): Hono {
  const trips = new Hono().basePath('/api');
  const appRatings = new Map<string, AppRatingRequest>();
  const tripRatings: TripRatingRequest[] = [];

  const list = (rows: (bookings: Booking[], now: number) => UpcomingFlightEntry[]) => (context: Context) => {
    const member = identity.member(context);
    return context.json(rows(member ? reservations.ownedBy(member.id) : [], reservations.now()));
  };
  trips.post('/booking/GetUpcomingFlight', json(flightListSchema), list(upcoming));
  trips.post('/booking/GetHistoryFlight', json(flightListSchema), list(flown));
  trips.post('/booking/GetActivityFlight', json(flightListSchema), list(activity));

  trips.get('/common/GetListBarcode', query(z.strictObject({ recordLocator: z.string() })), (context) => {
    const booking = reservations.find(context.req.valid('query').recordLocator);
    return context.json(bagsOf(booking, reservations.now()).map(({ tag }) => tag));
  });
  trips.get('/common/GetTrackingDetail', query(z.strictObject({ barcodeId: z.string() })), (context) => {
    const { barcodeId } = context.req.valid('query');
    const bags = bagsOf(reservations.find(bookingOfTag(barcodeId)), reservations.now());
    const bag = bags.find(({ tag }) => tag.barcodeId === barcodeId) ?? refuse(400, 'No bag has this tag.');
    return context.json({ area: bag.events } satisfies BagTracking);
  });

  const pnrSchema = z.strictObject({ PNR: z.string() });
  trips.get('/common/GetRatingApps', query(pnrSchema), (context) =>
    context.json(appRatings.get(context.req.valid('query').PNR.toUpperCase()) ?? null),
  );
  trips.post('/common/RatingApps', json(appRatingSchema), (context) => {
    const rating = context.req.valid('json');
    appRatings.set(rating.PNR.toUpperCase(), rating);
    return context.json(done);
  });

  const flightSchema = pnrSchema.extend({ Departure: z.string(), Arrival: z.string() });
  trips.get('/common/GetRateTrips', query(flightSchema), (context) => {
    const { PNR, Departure, Arrival } = context.req.valid('query');
    const ratings = tripRatings.filter(
      (rating) =>
        rating.PNR === PNR.toUpperCase() && rating.Departure === Departure && rating.Arrival === Arrival,
    );
    return context.json(ratings.map(asTripRating));
  });
  trips.post('/common/InsertRateTrips', json(tripRatingSchema), (context) => {
    const rating = context.req.valid('json');
    tripRatings.push({ ...rating, PNR: reservations.find(rating.PNR).code });
    return context.json(done);
  });

  return trips;
}

function asTripRating(rating: TripRatingRequest): TripRating {
  return {
    arrival: rating.Arrival,
    departure: rating.Departure,
    flightnumber: rating.Flightnumber,
    pnr: rating.PNR,
    rute: rating.Rute,
    std: rating.STD,
    rate: rating.Rate,
    remarks: rating.Remarks,
    isAircraftQuality: rating.IsAircraftQuality,
    isCheckin: rating.IsCheckin,
    isEasyTrx: rating.IsEasyTrx,
    isFnB: rating.IsFnB,
    isFriendly: rating.IsFriendly,
    isPunctuality: rating.IsPunctuality,
    isServiceQuality: rating.IsServiceQuality,
    isWebApps: rating.IsWebApps,
  };
}
