/*
 * Sets up the contact page on a sample booking with a room kept.
 */
import { inject } from '@angular/core';
import { SampleHotelBooking } from './sample-booking';

export { ContactDetailComponent as default } from './contact/contact-detail.component';
export const prepare = () => inject(SampleHotelBooking).keep();
