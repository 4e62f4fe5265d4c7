/*
 * Opens the wrapping screen on a sample trip whose booking already holds one wrapped piece.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { wrappingFlow } from './wrapping-flow';

export { MmbWrappingComponent as default } from './mmb-wrapping.component';

/**
 * The service is injected before the `await`, while the injection context still exists.
 */
export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(wrappingFlow, await sample.trip({}, ['WRPZ']));
}
