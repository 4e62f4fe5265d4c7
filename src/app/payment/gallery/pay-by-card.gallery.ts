/*
 * Sets up the terms for paying a flight by card.
 */
import { inject } from '@angular/core';
import { SampleStep } from './sample-step';

export { CcTermComponent as default } from '../steps/terms/step-views';
export const prepare = () => inject(SampleStep).flight('card');
