import { Component, inject } from '@angular/core';
import { APP_CONFIG } from '../../../core/config/config';
import { Overlays } from '../../../core/overlays/overlays.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { BookModalComponent } from './book-modal.component';

/** Asks why somebody flies to Jeddah and back. The airline gives these texts in this form in every language. */
@Component({
  selector: 'app-jeddah-modal',
  imports: [BookModalComponent],
  templateUrl: './jeddah-modal.component.html',
  styleUrl: './jeddah-modal.component.css',
})
export class JeddahModal {
  readonly #overlays = inject(Overlays);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);

  protected SelectJourney(purpose: 'Umroh' | 'Traveling'): void {
    void this.#overlays.closeSheet('confirm', purpose);
  }

  protected goToUrl(): void {
    void this.#browser.open(this.#config.webPages.airline);
  }
}
