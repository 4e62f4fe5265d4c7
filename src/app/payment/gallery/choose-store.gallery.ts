/*
 * Sets up the choice of a store with a sample flight.
 */
import { inject } from '@angular/core';
import { SampleStep } from './sample-step';

export { CSComponent as default } from '../choice/channel-views';
export const prepare = () => inject(SampleStep).flight('store');
