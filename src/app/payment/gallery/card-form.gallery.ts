/*
 * Sets up the card form with a sample flight's card hand-over.
 */
import { inject } from '@angular/core';
import { SampleStep } from './sample-step';

export { CreditCardComponent as default } from '../choice/card/credit-card.component';
export const prepare = () => inject(SampleStep).flight('card');
