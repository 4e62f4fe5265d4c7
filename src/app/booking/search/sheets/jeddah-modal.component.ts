import { Component, inject } from '@angular/core';
import { APP_CONFIG } from '../../../core/config/config';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { BookModalComponent } from './book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/** Asks why somebody flies to Jeddah and back. The airline gives these texts in this form in every language. */
@Component({
  selector: 'app-jeddah-modal',
  imports: [BookModalComponent],
  templateUrl: './jeddah-modal.component.html',
  styleUrl: './jeddah-modal.component.css',
})
export class JeddahModal {
  readonly #sheet = inject(OpenSheet);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);

  protected SelectJourney(purpose: 'Umroh' | 'Traveling'): void {
    this.#sheet.close('confirm', purpose);
  }

  protected goToUrl(): void {
    void this.#browser.open(this.#config.webPages.airline);
  }
}
