/*
 * Opens the surprise screen on a sample trip.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { wonderaFlow } from './wondera-flow';

export { MmbWonderaComponent as default } from './mmb-wondera.component';

/**
 * Injects before the `await`, because the injection context is gone after it.
 */
export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(wonderaFlow, await sample.trip());
}
