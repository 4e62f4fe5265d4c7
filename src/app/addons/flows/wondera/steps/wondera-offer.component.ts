/*
 * Draws the row with the product's name and its lowest price, which the segment and passenger
 * steps share. It needs a parent that provides `SurpriseSteps`, as that has no root provider.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PriceComponent } from '../../../../shared/price.component';
import { StepOfferComponent } from '../../frame/steps/step-offer.component';
import { injectWonderaTerms, surpriseIcon } from '../wondera-info';
import { SurpriseSteps } from './surprise-steps.store';

/** The row at the top of the steps. Its icon opens the terms. */
@Component({
  selector: 'app-wondera-offer',
  imports: [PriceComponent, StepOfferComponent, TranslatePipe],
  template: `
    <app-step-offer heading="Wondera" [picture]="icon" (info)="showInformation()">
      {{ 'page.manage.label.from' | translate }} <s aria-hidden="true">idr. 425.000</s>&ngsp;<app-price
        size="small"
        [amount]="steps.lowestPrice()"
      />
    </app-step-offer>
  `,
})
export class WonderaOfferComponent {
  /**
   * `lowestPrice` is null until the stock is known and ignores prices of 0: from 0, 95,000 and
   * 120,000 it gives 95,000.
   */
  protected readonly steps = inject(SurpriseSteps);
  protected readonly icon = surpriseIcon;
  protected readonly showInformation = injectWonderaTerms();
}
