/*
 * Sets up the payment hub with a sample flight, for a member.
 */
import { inject } from '@angular/core';
import { SamplePurchase } from '../sample-purchase';

export { MmbPaymentComponent as default } from '../hub/mmb-payment.component';
export const visitor = 'member';
export const prepare = () => inject(SamplePurchase).flight();
