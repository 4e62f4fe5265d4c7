/*
 * Shows the baggage passenger list in the gallery as a member, with a trip that already holds
 * "XB10".
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { baggageFlow } from '../baggage/baggage-flow';

export { BaggageComponent as default } from './baggage-pages';
export const visitor = 'member';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(baggageFlow, await sample.trip({}, ['XB10']));
}
