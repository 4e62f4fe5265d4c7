/*
 * Sets up the review page with `preview` as its `REVIEW`, once a sample room is chosen.
 */
import { inject } from '@angular/core';
import { preview, REVIEW } from './review/reviews';
import { SampleHotelBooking } from './sample-booking';

export { ReviewPageComponent as default } from './review/review-page.component';
export const providers = [{ provide: REVIEW, useValue: preview }];
export const prepare = () => inject(SampleHotelBooking).choose();
