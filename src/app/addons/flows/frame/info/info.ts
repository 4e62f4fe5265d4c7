import { inject, type Type } from '@angular/core';
import { APP_CONFIG } from '../../../../core/config/config';
import { injectSheets } from '../../../../core/overlays/sheets';
import { I18nService } from '../../../../core/texts/i18n.service';

/** What an information sheet says. Every text is a key, or a text as it is. */
export interface Info {
  title: string;
  /** A second line of the title. */
  subtitle?: string;
  /** A path in the asset store, or a whole address. */
  picture?: string;
  /** The picture shows whole. All others fill a banner. */
  isDrawing?: boolean;
  lists?: readonly InfoList[];
  /** How it is left: by the bar at its top (the default), a "Close" button at its foot, or a back arrow. */
  leave?: 'handle' | 'button' | 'back';
}

export interface InfoList {
  heading?: string;
  /** Numbers by default. */
  marks?: 'numbers' | 'bullets' | 'none';
  points: readonly (string | InfoPoint)[];
}

export interface InfoPoint {
  /** Several texts are joined by blanks. */
  text: string | readonly string[];
  /** A text of our own tables with `<b>` in it. Never for what the back end sends. */
  isRich?: boolean;
  /** Follows the text, in bold. */
  stressed?: string;
  /** Follows the text. It opens in the system's browser, unless it is `inApp`. */
  link?: InfoLink;
  bullets?: readonly string[];
}

export interface InfoLink {
  text: string;
  address: string;
  inApp?: boolean;
}

/** Opens a screen of terms or details: as high as its text, and closed by a tap beside it. */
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

/** The address of a page of the airline's web site, in the app's language. Reading it is tracked like a signal. */
export function injectSitePage(path: string): () => string {
  const site = inject(APP_CONFIG).webPages.airline;
  const texts = inject(I18nService);
  return () => `${site}${texts.language === 'en-US' ? '/en' : ''}${path}`;
}
