import { inject } from '@angular/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import type { Handover } from '../../../core/page-state/handover';
import type { AddOnTrip } from './add-on-trip';

/** What a hub needs to open an add-on. Whether it may, and whether as a sheet or in its own page, is the hub's say. */
export interface AddOnFlow<Keys extends object = object> {
  handover: Handover<Keys>;
  /**
   * The trip begins with the journey at hand. After it come those to which the flow leads on, by itself or by asking the
   * hub. `segmentIndex` names a segment of the first that is to be edited.
   */
  keys(trip: AddOnTrip, segmentIndex?: number): Keys;
  /** Chooses for the traveller, after `keys` has noted what was chosen before. */
  proposes?(trip: AddOnTrip): void;
}

/** "MMB" leads back to the hub; "NEXTFLIGHT" asks for the same flow on the next journey. */
export type FlowEnd = 'MMB' | 'NEXTFLIGHT';

/** For a flow whose steps have a way back to each other: the browser's way back is theirs, too. */
export class FlowSteps {
  /** Goes back by one step, or answers false at the first, from where it leads out of the flow. */
  back: () => boolean = () => false;
}

/** Ends the flow. A hub that shows it in its own page stands in for the sheet, so no flow knows where it is. */
export function injectFlowExit(): (end?: FlowEnd) => void {
  const sheet = inject(OpenSheet);
  return (end = 'MMB') => sheet.close(end);
}
