import { inject, type Type } from '@angular/core';
import { I18nService, type TextPart } from './i18n.service';

/** Loads a page together with the texts that the first screens do without: `loadComponent: withTexts(() => import(…))`. */
export function withTexts<Page>(load: () => Promise<Type<Page>>, part?: TextPart): () => Promise<Type<Page>> {
  return async () => {
    const texts = inject(I18nService).complete(part);
    const [page] = await Promise.all([load(), texts]);
    return page;
  };
}
