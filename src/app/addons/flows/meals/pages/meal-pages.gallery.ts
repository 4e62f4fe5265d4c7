/*
 * Hands over the sample trip and shows the older hub's segment list, with a member as the visitor.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../../frame/sample-add-ons';
import { mealFlow } from '../meal-flow';

export { MealsComponent as default } from './meal-pages';
export const visitor = 'member';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(mealFlow, await sample.trip());
}
