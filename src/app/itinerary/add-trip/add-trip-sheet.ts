import { injectSheets } from '../../core/overlays/sheets';
import type { AddTripPayload } from '../lookup/booking-code-fields.component';

/** Asks for a booking code and a last name in a sheet. Resolves to undefined if the traveller closes it. */
export function injectAddTripSheet(): (typed?: AddTripPayload) => Promise<AddTripPayload | undefined> {
  const sheets = injectSheets();
  return (typed) =>
    sheets.ask<AddTripPayload>(
      import('./activity-modal.component').then((m) => m.ActivityModalComponent),
      { typed },
      { cssClass: 'short', backdropDismiss: false },
    );
}
