/*
 * Hands a sample trip to the Wondera flow, for the stepwise page exported here as the default.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../../frame/sample-add-ons';
import { wonderaFlow } from '../wondera-flow';

export { WonderaStepsComponent as default } from './wondera-steps.component';

export async function prepare(): Promise<void> {
  // Injected before the await, while the injection context still exists.
  const sample = inject(SampleAddOns);
  sample.handOver(wonderaFlow, await sample.trip());
}
