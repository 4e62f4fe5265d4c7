import { inject } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { SampleAddOns } from '../frame/sample-add-ons';
import { MEAL_SEGMENTS } from './meal-handovers';

export { MealSegmentComponent as default } from './meal-segment.component';

/** Gives the second segment a landing on the way, to show both kinds of row. */
export async function prepare(): Promise<void> {
  const pageState = inject(PageStateService);
  const { segments } = (await inject(SampleAddOns).trip()).journeys[0]!;
  segments[1]!.isMultiLeg = true;
  pageState.replace(MEAL_SEGMENTS, { segments });
}
