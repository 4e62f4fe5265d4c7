import { inject } from '@angular/core';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import type { Handover } from '../../../core/page-state/handover';
import type { AddOnTrip } from './add-on-trip';

/** The place in the trip at which a flow opens. */
export interface FlowStart {
  journeyIndex: number;
  /** A segment of that journey that is to be edited. */
  segmentIndex?: number;
  /** The hub will open the same flow for the return when this one asks for it. */
  hasNext: boolean;
}

/** What a hub needs to open an add-on. Whether it may, and whether as a sheet or in its own page, is the hub's say. */
export interface AddOnFlow<Keys extends object = object> {
  handover: Handover<Keys>;
  keys(trip: AddOnTrip, start: FlowStart): Keys;
}

/** "MMB" leads back to the hub; "NEXTFLIGHT" asks for the same flow on the return. */
export type FlowEnd = 'MMB' | 'NEXTFLIGHT';

/** Ends the flow. A hub that shows it in its own page stands in for the sheet, so no flow knows where it is. */
export function injectFlowExit(): (end?: FlowEnd) => void {
  const sheet = inject(OpenSheet);
  return (end = 'MMB') => sheet.close(end);
}
