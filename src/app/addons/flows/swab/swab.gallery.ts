/*
 * Hands a sample trip to the swab flow, for the page exported here as the default.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { swabFlow } from './swab-flow';

export { MmbPcrSwabComponent as default } from './mmb-pcr-swab.component';

export async function prepare(): Promise<void> {
  // Must come before the await, because the injection context is gone after it.
  const sample = inject(SampleAddOns);
  sample.handOver(swabFlow, await sample.trip());
}
