/*
 * Sets up the online debit page with a sample flight's hand-over.
 */
import { inject } from '@angular/core';
import { SampleStep } from './sample-step';

export { OnlinePaymentComponent as default } from '../choice/online-payment.component';
export const prepare = () => inject(SampleStep).flight('onlineDebit');
