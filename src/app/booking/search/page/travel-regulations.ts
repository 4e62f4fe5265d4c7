import { inject } from '@angular/core';
import { APP_CONFIG } from '../../../core/config/config';
import { I18nService } from '../../../core/texts/i18n.service';

/** Returns a function for the address of a screen's travel regulations, in the current language. */
export function injectRegulationsAddress(screen: 'search' | 'destinations'): () => string {
  const { webPages, regulationPages } = inject(APP_CONFIG);
  const i18n = inject(I18nService);
  return () => webPages.airline + regulationPages[screen][i18n.language];
}
