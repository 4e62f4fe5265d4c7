/*
 * Hands a sample trip to the seat flow, whose store reads it when the page is created.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { seatFlow } from './seat-flow';

export { MmbSeatComponent as default } from './mmb-seat.component';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(seatFlow, await sample.trip());
}
