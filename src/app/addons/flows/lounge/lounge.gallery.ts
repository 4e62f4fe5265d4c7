/*
 * Shows the lounge page in the gallery, handing over a sample trip before the page reads it.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { loungeFlow } from './lounge-flow';

export { MmbLoungeComponent as default } from './mmb-lounge.component';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(loungeFlow, await sample.trip());
}
