/*
 * Builds the contents of two info sheets: the terms of the surprises, and the details of a single
 * item.
 */
import { inject } from '@angular/core';
import type { SurpriseEventItem } from 'contract/addons';
import { I18nService } from '../../../core/texts/i18n.service';
import { injectInfo } from '../frame/info/info';
import type { Info } from '../frame/info/info-sheet.component';

export const surpriseIcon = 'public/assets/imgs/manage-booking/surprise-icon.svg';

/** Returns a function that opens the terms. Their picture contains text in the app's language. */
export function injectWonderaTerms(): () => void {
  // Both injections happen here, so this must be called in an injection context. The returned
  // function can then be called at any time, and reads the language on each call.
  const showInfo = injectInfo();
  const texts = inject(I18nService);
  return () => showInfo(wonderaTerms(texts.language));
}

function wonderaTerms(language: string): Info {
  // A point with its own bullets below it, unlike the plain text keys that follow it in the list.
  const from = { text: 'surprise.tnc.no1', bullets: ['surprise.tnc.point1'] };
  return {
    title: 'T&C Wondera',
    picture:
      language === 'id-ID'
        ? 'public/assets/imgs/manage-booking/wondera-id.jpg'
        : 'public/assets/imgs/manage-booking/wondera-en.jpg',
    lists: [
      { points: [from, 'surprise.tnc.no2', 'surprise.tnc.no3', 'surprise.tnc.no4', 'surprise.tnc.no5'] },
    ],
  };
}

/** The airline separates the points of a description by "/". */
export function itemDetails(
  { urlImage, description }: SurpriseEventItem,
  title: string,
  marks: 'numbers' | 'bullets',
): Info {
  // "Candle/Card" becomes the two points "Candle" and "Card". An item without a description gets
  // an empty list.
  return { title, picture: urlImage, lists: [{ marks, points: description?.split('/') ?? [] }] };
}
