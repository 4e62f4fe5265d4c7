/*
 * Shows the older hub's insurance page in the gallery as a member, replacing the sample trip's
 * insurance with an offer of one product that is not yet chosen.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { insuranceFlow } from '../insurance/insurance-flow';
import { samplePremium } from '../insurance/sample-products';

export { FlightManageInsuranceComponent as default } from './flight-manage-insurance.component';
export const visitor = 'member';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(insuranceFlow, { ...(await sample.trip()), insurance: samplePremium });
}
