import { injectSheets } from '../../core/overlays/sheets';
import type { AddTripPayload } from './booking-code-fields.component';

/** Asks for a booking code and a last name in a sheet. Answers undefined when the traveller leaves it. */
export function injectAddTripSheet(): () => Promise<AddTripPayload | undefined> {
  const sheets = injectSheets();
  return () =>
    sheets.ask<AddTripPayload>(
      import('./activity-modal.component').then((m) => m.ActivityModalComponent),
      {},
      { cssClass: 'short', backdropDismiss: false, keyboardClose: false },
    );
}
