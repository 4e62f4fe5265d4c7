/*
 * Sets up the card form with a sample hotel purchase, for a member.
 */
import { inject } from '@angular/core';
import { SamplePurchase } from '../sample-purchase';

export { CreditCardComponent as default } from '../choice/card/credit-card.component';
export const visitor = 'member';
export const prepare = () => inject(SamplePurchase).hotel();
