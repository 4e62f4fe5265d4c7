import { injectSheets } from '../../../core/overlays/sheets';
import { infoSheetOptions } from '../frame/info/info';

export type RapidTestModalType = 'RAPID_EMAIL' | 'RAPID_BOOKING' | 'PCRSWAB';

const needsAnswer = { cssClass: 'fitted', backdropDismiss: false };

/** Opens the sheets of the health services. Those that ask something answer with a role, and with none when left. */
export function injectHealthSheets() {
  const sheets = injectSheets();
  const ask = <Data>(TypeModal: RapidTestModalType) => {
    const screen = import('./rapid-test-modal.component').then((file) => file.RapidTestModalComponent);
    return sheets.open<Data>(screen, { TypeModal }, needsAnswer);
  };
  const terms = () => import('./health-terms');

  return {
    /** "confirm" with the traveller's yes or no, or "learn". */
    showModalRapid: () => ask<{ isRapidAgree?: boolean }>('RAPID_BOOKING'),
    /** "confirm" with whatever was typed: the opener checks it. */
    askRapidEmail: () => ask<{ emailRapid: string }>('RAPID_EMAIL'),
    /** "learn" when the traveller wants to see the tests. */
    showModalPcrSwab: () => ask<object>('PCRSWAB'),
    showRapidTerms(): void {
      const screen = terms().then((file) => file.ShowInfoModalComponent);
      void sheets.open(screen, { InfoModalType: 'RAPID' }, infoSheetOptions);
    },
    showSwabTerms(): void {
      const screen = terms().then((file) => file.PcrSwabTncComponent);
      void sheets.open(screen, {}, infoSheetOptions);
    },
    showCovidUpdateInfo(): void {
      const screen = import('./covid-info-modal.component').then((file) => file.CovidInfoModalComponent);
      void sheets.open(screen, {}, { ...needsAnswer, cssClass: 'fitted centred' });
    },
  };
}
