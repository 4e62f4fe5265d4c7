/*
 * Prepares the seat steps for the gallery with a sample trip.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../../frame/sample-add-ons';
import { seatSegmentFlow, seatWalkFlow } from './seat-walk-flow';

export { SeatWalkComponent as default } from './seat-walk.component';

/** Shows the shorter form if the address has `?segment`. */
export async function prepare(): Promise<void> {
  // Injected before the await, after which the injection context is gone.
  const sample = inject(SampleAddOns);
  const flow = new URLSearchParams(location.search).has('segment') ? seatSegmentFlow : seatWalkFlow;
  sample.handOver(flow, await sample.trip());
}
