/*
 * Prepares the insurance screen with sample products, the first of them already chosen.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { insuranceFlow } from './insurance-flow';
import { sampleProducts } from './sample-products';

export { InsuranceComponent as default } from './insurance.component';

export async function prepare(): Promise<void> {
  // Injected before the first await, after which the injection context is gone.
  const sample = inject(SampleAddOns);
  const insurance = { products: sampleProducts, chosen: sampleProducts.slice(0, 1), allowToInsurance: true };
  sample.handOver(insuranceFlow, { ...(await sample.trip()), insurance });
}
