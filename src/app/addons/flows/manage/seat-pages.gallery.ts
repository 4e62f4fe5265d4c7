/*
 * Sets up the seat page to be shown by itself, by handing a sample trip to the seat flow.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { seatFlow } from '../seats/seat-flow';

export { SeatComponent as default } from './seat-pages';
export const visitor = 'member';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(seatFlow, await sample.trip());
}
