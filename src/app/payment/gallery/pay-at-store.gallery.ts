/*
 * Sets up the terms for paying a flight at a store.
 */
import { inject } from '@angular/core';
import { SampleStep } from './sample-step';

export { CsTermComponent as default } from '../steps/terms/step-views';
export const prepare = () => inject(SampleStep).flight('store');
