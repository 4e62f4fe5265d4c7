import { dateTostring, getNowDate } from '../../core/dates/calendar';
import { isEventEffectiveDOI, isEventEffectiveDOT } from '../../core/dates/campaign-windows';
import { injectSheets } from '../../core/overlays/sheets';

/** Invites whoever books and flies while the top-spender programme runs. Answers whether they have joined. */
export function injectTopSpenderInvitation(): (departure: string) => Promise<boolean> {
  const sheets = injectSheets();

  return async (departure) => {
    if (!isEventEffectiveDOI(dateTostring(getNowDate())) || !isEventEffectiveDOT(departure)) return false;
    const answer = await sheets.ask<{ isAgree: boolean }>(
      import('./top-spender-modal.component').then((sheet) => sheet.TopSpenderModalComponent),
      { TypeModal: '' },
      { cssClass: 'fitted', backdropDismiss: false },
    );
    return answer?.isAgree === true;
  };
}
