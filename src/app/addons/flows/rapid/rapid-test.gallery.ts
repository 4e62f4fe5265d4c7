/*
 * Hands a sample trip to the rapid test flow, which the page needs before it is created.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { rapidFlow } from './rapid-flow';

export { RapidPageComponent as default } from './rapid-page.component';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(rapidFlow, await sample.trip());
}
