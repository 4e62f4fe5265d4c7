import { injectSheets } from '../../../core/overlays/sheets';
import { injectInfoSheet } from '../frame/info/info';
import type { HealthAnswer, RapidTestModalType } from './rapid-test-modal.component';

const needsAnswer = { cssClass: 'fitted', backdropDismiss: false };

/** The sheet of the three questions. A hub opens it itself for two of them, once no other sheet is open. */
export const healthQuestion = () =>
  import('./rapid-test-modal.component').then((file) => file.RapidTestModalComponent);

/** Opens the sheets of the health services. */
export function injectHealthSheets() {
  const sheets = injectSheets();
  const showSheet = injectInfoSheet();
  const terms = () => import('./health-terms');

  return {
    /** Resolves without a role if the sheet is closed. The e-mail address may be empty. */
    ask: (TypeModal: RapidTestModalType, emailRapid?: string) =>
      sheets.open<HealthAnswer>(healthQuestion(), { TypeModal, emailRapid }, needsAnswer),
    showRapidTerms(): void {
      const screen = terms().then((file) => file.ShowInfoModalComponent);
      showSheet(screen, { InfoModalType: 'RAPID' });
    },
    showSwabTerms(): void {
      showSheet(terms().then((file) => file.PcrSwabTncComponent));
    },
    showCovidUpdateInfo(): void {
      const screen = import('./covid-info-modal.component').then((file) => file.CovidInfoModalComponent);
      void sheets.open(screen, {}, { ...needsAnswer, cssClass: 'fitted centred' });
    },
  };
}
