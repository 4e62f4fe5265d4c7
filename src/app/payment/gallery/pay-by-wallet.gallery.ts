/*
 * Sets up the terms for paying a flight by wallet.
 */
import { inject } from '@angular/core';
import { SampleStep } from './sample-step';

export { WpTermComponent as default } from '../steps/terms/step-views';
export const prepare = () => inject(SampleStep).flight('wallet');
