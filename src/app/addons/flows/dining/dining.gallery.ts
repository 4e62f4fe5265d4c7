/*
 * Prepares a sample trip with one direct flight for the dining steps.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { diningFlow } from './dining-flow';

export { MmbDexComponent as default } from './mmb-dex.component';

/** With ?held the first passenger has bought the package before. */
export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  // Only the parameter's presence counts, so ?held=0 switches it on too.
  const isFromMyBooking = new URLSearchParams(location.search).has('held');
  const trip = await sample.trip(
    { flights: ['Direct'] },
    isFromMyBooking ? ['DXR1', 'DXM1', 'DXS1', 'DEX'] : [],
  );
  sample.handOver(diningFlow, { ...trip, isFromMyBooking });
}
