import { findClass } from '../fares/booking-classes.ts';
import type { Promotion } from '../fares/promotions.ts';
import { type Booking, itineraryOf } from './booking.ts';
import { priceFlight, termsOf } from './journeys.ts';
import { chargeInfants } from './passengers.ts';

/** Puts a booking under a promotion: its fares are priced again. */
export function applyPromotion(booking: Booking, { code }: Promotion): void {
  booking.promotionCode = code;
  for (const journey of booking.journeys)
    journey.flights = journey.flights.map(({ flight, fare }) =>
      priceFlight(flight, findClass(fare)!, itineraryOf(journey), termsOf(booking)),
    );
  chargeInfants(booking);
}
