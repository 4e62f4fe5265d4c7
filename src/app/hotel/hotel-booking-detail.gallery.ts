/*
 * Sets up the review page with `bookingDetail` as its `REVIEW`, after the sample booking has been
 * ordered.
 */
import { inject } from '@angular/core';
import { bookingDetail, REVIEW } from './review/reviews';
import { SampleHotelBooking } from './sample-booking';

export { ReviewPageComponent as default } from './review/review-page.component';
export const providers = [{ provide: REVIEW, useValue: bookingDetail }];
export const prepare = () => inject(SampleHotelBooking).order();
