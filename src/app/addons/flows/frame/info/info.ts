import { inject, type Type } from '@angular/core';
import { APP_CONFIG } from '../../../../core/config/config';
import { injectSheets } from '../../../../core/overlays/sheets';
import { I18nService } from '../../../../core/texts/i18n.service';
import type { Info } from './info-sheet.component';

/** Returns a function that opens a sheet of terms or details, as high as its text. */
export function injectInfoSheet(): (
  screen: Promise<Type<unknown>>,
  inputs?: Record<string, unknown>,
) => void {
  const sheets = injectSheets();
  return (screen, inputs) => void sheets.open(screen, inputs, { cssClass: 'fitted', backdropDismiss: true });
}

/** For a sheet that needs no component of its own: `showInfo({ title: 'Souvra Info', leave: 'button' })`. */
export function injectInfo(): (info: Info) => void {
  const showSheet = injectInfoSheet();
  return (info) => {
    const screen = import('./info-sheet.component').then((file) => file.InfoSheetComponent);
    showSheet(screen, { info });
  };
}

/** Returns a reactive getter for a page's address on the airline's site, in the app's language. */
export function injectSitePage(path: string): () => string {
  const site = inject(APP_CONFIG).webPages.airline;
  const texts = inject(I18nService);
  return () => `${site}${texts.language === 'id-ID' ? '' : '/en'}${path}`;
}
