/*
 * Asks in a sheet whether the travellers join, but only if both today's date and the departure
 * pass their checks. Otherwise, it resolves to false and shows nothing.
 */
import { dateTostring, getNowDate } from '../../core/dates/calendar';
import { isEventEffectiveDOI, isEventEffectiveDOT } from '../../core/dates/campaign-windows';
import { injectSheets } from '../../core/overlays/sheets';

/** Invites travellers who book and fly during the top-spender programme. Resolves to whether they join. */
export function injectTopSpenderInvitation(): (departure: string) => Promise<boolean> {
  // Injected here, because the returned function runs later, outside the injection context.
  const sheets = injectSheets();

  return async (departure) => {
    if (!isEventEffectiveDOI(dateTostring(getNowDate())) || !isEventEffectiveDOT(departure)) return false;
    const answer = await sheets.ask<{ isAgree: boolean }>(
      import('./top-spender-modal.component').then((sheet) => sheet.TopSpenderModalComponent),
      { TypeModal: '' },
      { cssClass: 'fitted', backdropDismiss: false },
    );
    // Only an explicit yes counts: closing without an answer gives false.
    return answer?.isAgree === true;
  };
}
