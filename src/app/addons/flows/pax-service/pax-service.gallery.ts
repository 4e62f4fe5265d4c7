/*
 * Hands the passenger service flow an unchanged sample trip, so that its screen can be shown in
 * the gallery.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { paxServiceFlow } from './pax-service-flow';

export { MmbPaxServiceComponent as default } from './mmb-pax-service.component';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(paxServiceFlow, await sample.trip());
}
