/*
 * Hands a sample trip to the Souvra flow, so that the gallery can show its page.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { souvraFlow } from './souvra-flow';

export { MmbSouvraComponent as default } from './mmb-souvra.component';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(souvraFlow, await sample.trip());
}
