/*
 * Prepares the health tests of a booking for display and opens links from the card in the in-app
 * browser. The tests arrive ready-made as an input; what is derived here is the list of free
 * tests, which leaves out a test that no passenger has.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import flaskOutline from 'ionicons/svg/flask-outline.svg' with { loader: 'text' };
import medkitOutline from 'ionicons/svg/medkit-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { I18nService } from '../../../core/texts/i18n.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { FoldComponent } from '../../../shared/fold.component';
import type { HealthTests } from './health-tests';

/** The numbers and vouchers that a clinic asks for, and who is tested free of charge. */
@Component({
  selector: 'app-health-tests',
  imports: [FoldComponent, IconComponent, PictureComponent, TranslatePipe],
  templateUrl: './health-tests.component.html',
  styles: `
    dd {
      color: var(--green-700);
      font-weight: 700;
      user-select: text;
    }
    dl > div {
      row-gap: 0;
    }
    a {
      overflow-wrap: anywhere;
      text-decoration: underline;
    }
  `,
  host: { class: 'list' },
})
export class HealthTestsComponent {
  readonly #i18n = inject(I18nService);
  readonly #browser = inject(InAppBrowser);

  readonly tests = input.required<HealthTests>();

  protected readonly terms = inject(APP_CONFIG).webPages.freeTestTerms;
  /**
   * With one passenger for the PCR test and none for the antigen test, the list has a single
   * entry, labelled "Gratis PCR" in Indonesian and "Free PCR" in any other language. `name` stays
   * the same in every language.
   */
  protected readonly freeTests = computed(() => {
    const { paxWithFreePCR, paxWithFreeATG } = this.tests();
    const free = this.#i18n.language === 'id-ID' ? 'Gratis' : 'Free';
    return [
      {
        name: 'Free PCR',
        label: `${free} PCR`,
        passengers: paxWithFreePCR,
      },
      {
        name: 'Free Antigen',
        label: `${free} Antigen`,
        passengers: paxWithFreeATG,
      },
    ].filter(({ passengers }) => passengers.length > 0);
  });

  constructor() {
    addIcons({ flaskOutline, medkitOutline });
  }

  /**
   * The default is prevented because the link would otherwise also be followed in the app's own
   * window, and the traveller would lose the page.
   */
  protected goToUrl(tap: Event, address: string): void {
    tap.preventDefault();
    void this.#browser.open(address);
  }
}
