/*
 * Opens the baggage page on a sample trip in which the bag XB10 is held.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { baggageFlow } from './baggage-flow';

export { MmbBagComponent as default } from './mmb-bag.component';

export async function prepare(): Promise<void> {
  // Injected before the first `await`, after which `inject` would throw.
  const sample = inject(SampleAddOns);
  sample.handOver(baggageFlow, await sample.trip({}, ['XB10']));
}
