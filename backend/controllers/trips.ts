/*
 * Answers for what happens around a trip: a member's lists of flights, the tracking of bags, and
 * ratings of the app and of flights. Lists and bags are worked out from the reservations and the
 * current time at each call. Ratings are kept in memory by the controller itself, so they last
 * only as long as it does, and a rating is stored only after its booking has been found.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type AppRatingRequest,
  type BagTracking,
  type TripRating,
  type TripRatingRequest,
  appRatingSchema,
  flightListSchema,
  tripRatingSchema,
} from '../../contract/trips.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { flightName } from '../network/timetable.ts';
import { bagsOf, bookingOfTag } from '../reservations/bags.ts';
import { type Booking, flightsOf } from '../reservations/booking.ts';
import { activity, flown, upcoming } from '../reservations/trips.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/**
 * The keys are the last part of the paths and the values pick the rows, so a further entry here
 * opens a further call.
 */
const lists = { GetUpcomingFlight: upcoming, GetActivityFlight: activity, GetHistoryFlight: flown };

/** Lists of a member's bookings, the tracking of bags, and ratings. */
export default function tripsController({ reservations, identity }: World): Hono {
  const trips = new Hono().basePath('/api');
  // Holds one rating for each booking code, so rating the app again for the same booking replaces
  // the earlier answer.
  const appRatings = new Map<string, AppRatingRequest>();
  // Grows with each rating sent, so one flight can have several.
  const tripRatings: TripRatingRequest[] = [];

  for (const [call, rows] of Object.entries(lists))
    trips.post(`/booking/${call}`, json(flightListSchema), (context) => {
      // Needs a member's session as well as a valid signature. The rows come from the account's
      // id, so the request can't name another owner.
      const { account } = identity.memberSession(context);
      reservations.check(context.req.valid('json').signature);
      return context.json(rows(reservations.ownedBy(account.id), reservations.now()));
    });

  trips.get('/common/GetListBarcode', query(z.strictObject({ recordLocator: z.string() })), (context) => {
    const booking = reservations.find(context.req.valid('query').recordLocator);
    return context.json(bagsOf(booking, reservations.now()).map(({ tag }) => tag));
  });
  trips.get('/common/GetTrackingDetail', query(z.strictObject({ barcodeId: z.string() })), (context) => {
    const { barcodeId } = context.req.valid('query');
    // A tag leads to its booking first, and the bags are then worked out again from the booking
    // and the time. No list of tags is stored.
    const bags = bagsOf(reservations.find(bookingOfTag(barcodeId)), reservations.now());
    // The booking found through the tag need not have this very bag, so the whole tag is compared
    // again.
    const bag = bags.find(({ tag }) => tag.barcodeId === barcodeId) ?? refuse(400, 'No bag has this tag.');
    return context.json({ area: bag.events } satisfies BagTracking);
  });

  const pnrSchema = z.strictObject({ PNR: z.string() });
  trips.get('/common/GetRatingApps', query(pnrSchema), (context) =>
    context.json(appRatings.get(context.req.valid('query').PNR.toUpperCase()) ?? null),
  );
  trips.post('/common/RatingApps', json(appRatingSchema), (context) => {
    const rating = context.req.valid('json');
    // Stored under the code of the booking that was found and not under the text that was sent.
    // The reading call turns its PNR into upper case to meet this key.
    appRatings.set(reservations.find(rating.PNR).code, rating);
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
    // Comes before the push, so a rating for a flight outside the booking is refused and leaves no
    // trace.
    checkFlight(reservations.find(rating.PNR), rating);
    tripRatings.push(rating);
    return context.json(done);
  });

  return trips;
}

/**
 * The route and the flight number have to match on the same flight. With flights A to B and B to C
 * in a booking, a rating from A to C is refused, even under one of their numbers.
 */
function checkFlight(booking: Booking, { Departure, Arrival, Flightnumber }: TripRatingRequest): void {
  const isOnIt = flightsOf(booking).some(
    ({ flight }) => flight.from === Departure && flight.to === Arrival && flightName(flight) === Flightnumber,
  );
  if (!isOnIt) refuse(400, `The booking has no flight ${Flightnumber} from ${Departure} to ${Arrival}.`);
}

/**
 * Ratings are stored as they were sent and renamed only when read, since the two calls spell the
 * same fields differently: `Rate` comes in, `rate` goes out.
 */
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
