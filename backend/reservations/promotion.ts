/*
 * Prices the flights of a booking again in the fare classes they were sold in, after noting the
 * promotion's code, and then renews the infants' fees, which are kept apart from the fares.
 */
import { findClass } from '../fares/booking-classes.ts';
import type { Promotion } from '../fares/promotions.ts';
import { type Booking, itineraryOf } from './booking.ts';
import { priceFlight, termsOf } from './journeys.ts';
import { chargeInfants } from './passengers.ts';

/** Applies a promotion to a booking by pricing its fares again. */
export function applyPromotion(booking: Booking, { code }: Promotion): void {
  booking.promotionCode = code;
  for (const journey of booking.journeys)
    journey.flights = journey.flights.map(({ flight, fare }) =>
      priceFlight(flight, findClass(fare)!, itineraryOf(journey), termsOf(booking)),
    );
  chargeInfants(booking);
}
