/*
 * Shows the Souvra offer above the steps that choose a segment or passenger, with the lowest price
 * and a button for the information.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PriceComponent } from '../../../shared/price.component';
import { injectInfo } from '../frame/info/info';
import type { Info } from '../frame/info/info-sheet.component';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { getLowFare } from './souvenirs';
import { SouvraStore } from './souvra.store';

/** What Souvra is, and what it costs at least. */
@Component({
  selector: 'app-souvra-offer',
  imports: [PriceComponent, StepOfferComponent, TranslatePipe],
  template: `
    <app-step-offer heading="Souvra" picture="/pictures/souvenir.svg" (info)="showInformation(info)">
      {{ 'page.manage.label.from' | translate }} <app-price size="small" [amount]="lowFare" />
    </app-step-offer>
  `,
})
export class SouvraOfferComponent {
  /**
   * Worked out once, over all segments and before held souvenirs are left out. Prices of 275,000
   * and 165,000 give 165,000.
   */
  protected readonly lowFare = getLowFare(inject(SouvraStore).menuSouvra);
  protected readonly showInformation = injectInfo();
  /**
   * Passed to showInformation by the template when the information button is tapped.
   */
  protected readonly info: Info = {
    title: 'Souvra Info',
    lists: [
      { marks: 'none', points: ['Souvra is a place to buy souvenirs via mobile application and website'] },
    ],
    leave: 'button',
  };
}
