/*
 * Shows the terms that fit a service code, with a link to the site's page on passenger services.
 */
import { Component, computed, input } from '@angular/core';
import { injectSitePage } from '../frame/info/info';
import { type Info, InfoSheetComponent } from '../frame/info/info-sheet.component';

const joumpa = {
  title: 'T&C Joumpa Airport VIP Service',
  picture: 'public/assets/imgs/paxservice/pax-service-tnc-header.jpg',
};
const premium = {
  title: 'T&C Premiun Airport Special Services',
  picture: 'public/assets/imgs/paxservice/pax-service-tnc-header-pass.jpg',
};

/** The terms of one provider of passenger services. */
@Component({
  selector: 'app-pax-service-tnc',
  imports: [InfoSheetComponent],
  template: '<app-info-sheet [info]="info()" />',
})
export class PaxServiceTncComponent {
  readonly #webPage = injectSitePage('/passenger-services');

  /** The code of any of the provider's services. */
  readonly code = input.required<string>();

  /**
   * The code's prefix picks title and picture; the list below them is the same for both. "PSJ" at
   * the start gives `joumpa`, and any other code, even an unknown one, falls to `premium`.
   */
  protected readonly info = computed((): Info => {
    const link = { text: 'terms.link.more', address: this.#webPage() };
    return {
      ...(this.code().startsWith('PSJ') ? joumpa : premium),
      lists: [{ points: ['paxservice.tnc.use', { text: 'paxservice.tnc.details', link }] }],
    };
  });
}
