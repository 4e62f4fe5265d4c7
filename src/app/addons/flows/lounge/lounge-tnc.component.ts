/*
 * Builds the terms sheet for a lounge code from a table of titles. An entry with a link gets two
 * short points, the second leading to the site page, and an entry without one gets the full terms.
 * The sheet is computed from signals, so it follows a change of code or of web address.
 */
import { Component, computed, input } from '@angular/core';
import { injectSitePage } from '../frame/info/info';
import { type Info, type InfoList, InfoSheetComponent } from '../frame/info/info-sheet.component';

/**
 * Makes a text key: `own('5a')` gives "page.lounge.tnc.own.5a".
 */
const own = (rule: number | string) => `page.lounge.tnc.own.${rule}`;

/**
 * Counted with their bullets, the first list has 12 lines and the second 6.
 */
const ownTerms: InfoList[] = [
  {
    heading: 'Lounge',
    points: [
      ...[1, 2, 3, 4].map(own),
      { text: own(5), bullets: ['5a', '5b', '5c'].map(own) },
      own(6),
      { text: own(7), bullets: ['7a', '7b'].map(own) },
    ],
  },
  {
    heading: 'page.lounge.tnc.room.title',
    points: [1, 2, 3, 4, 5, 6].map((rule) => `page.lounge.tnc.room.${rule}`),
  },
];

/** Only the airline's own lounge has its terms in the app. For others, `link` leads to the web. */
const sheets: Partial<Record<string, Pick<Info, 'title' | 'subtitle'> & { link?: string }>> = {
  LHX: { title: 'T&C Lounge Halcyra', link: 'terms.link.more' },
  APHL: { title: 'T&C Concordia Lounge', link: 'terms.link.more' },
  APSL: {
    title: 'T&C Dazedar Ozaror',
    subtitle: '(Angkasa Pura Solusi)',
    link: 'page.lounge.tnc.more_capital',
  },
  LHLP: { title: 'T&C Skyvale Lounge' },
};

/** The terms of one lounge. */
@Component({
  selector: 'app-lounge-tnc',
  imports: [InfoSheetComponent],
  template: `
    @if (info(); as info) {
      <app-info-sheet [info]="info" />
    }
  `,
})
export class LoungeTncComponent {
  readonly #webPage = injectSitePage('/skyvale-lounge');

  readonly loungeSsr = input.required<string>();

  protected readonly info = computed((): Info | undefined => {
    // A code that isn't in the table gives no info, and the template then draws nothing.
    const sheet = sheets[this.loungeSsr()];
    if (!sheet) return undefined;
    // `link` is taken out here so that only the titles are spread into the sheet's info.
    const { link: text, ...titles } = sheet;
    const lists = text
      ? [
          {
            points: [
              'page.lounge.tnc.once',
              { text: 'page.lounge.tnc.details', link: { text, address: this.#webPage() } },
            ],
          },
        ]
      : ownTerms;
    return {
      ...titles,
      picture: `public/assets/imgs/lounge/lounge-${this.loungeSsr().toLowerCase()}.jpg`,
      lists,
    };
  });
}
