import { inject } from '@angular/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import type { Handover } from '../../../core/page-state/handover';
import type { AddOnTrip } from './add-on-trip';

/** What a hub needs to open an add-on. The hub decides whether it opens in a sheet or in the hub's page. */
export interface AddOnFlow<Keys extends object = object> {
  handover: Handover<Keys>;
  /**
   * Creates the hand-over. `trip` begins with the journey to serve. The flow goes on to those after it, by
   * itself or through the hub. `segmentIndex` is the segment of the first journey that is to be edited.
   */
  keys(trip: AddOnTrip, segmentIndex?: number): Keys;
  /** Makes a choice for the traveller. Called after `keys`, which reads what was chosen before. */
  proposes?(trip: AddOnTrip): void;
}

/** "MMB" leads back to the hub; "NEXTFLIGHT" asks for the same flow on the next journey. */
export type FlowEnd = 'MMB' | 'NEXTFLIGHT';

/** Lets the browser's "back" go from step to step, in a flow that has several. */
export class FlowSteps {
  /** Goes back by one step. Returns false at the first, where "back" leaves the flow. */
  back: () => boolean = () => false;
}

/** Returns a function that ends the flow. In a hub's own page, `OpenSheet` is a substitute for the sheet. */
export function injectFlowExit(): (end?: FlowEnd) => void {
  const sheet = inject(OpenSheet);
  return (end = 'MMB') => sheet.close(end);
}
