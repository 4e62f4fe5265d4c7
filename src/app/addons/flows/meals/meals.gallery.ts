/*
 * Hands the meal flow an unchanged sample trip, so that its screen can be shown in the gallery.
 */
import { inject } from '@angular/core';
import { SampleAddOns } from '../frame/sample-add-ons';
import { mealFlow } from './meal-flow';

export { MmbMealsComponent as default } from './mmb-meals.component';

export async function prepare(): Promise<void> {
  const sample = inject(SampleAddOns);
  sample.handOver(mealFlow, await sample.trip());
}
