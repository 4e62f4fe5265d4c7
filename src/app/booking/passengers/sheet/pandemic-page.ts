import { inject } from '@angular/core';
import { APP_CONFIG } from '../../../core/config/config';
import { I18nService } from '../../../core/texts/i18n.service';
import { InAppBrowser } from '../../../platform/in-app-browser';

/** Opens the airline's page about flying in the pandemic, in the traveller's language. */
export function injectPandemicPage(): () => void {
  const browser = inject(InAppBrowser);
  const i18n = inject(I18nService);
  const { airline } = inject(APP_CONFIG).webPages;

  return () => {
    const path =
      i18n.language === 'id-ID' ? '/skyvale-terkait-covid-99' : '/en/skyvale-flight-regarding-covid-99';
    void browser.open(`${airline}${path}`);
  };
}
