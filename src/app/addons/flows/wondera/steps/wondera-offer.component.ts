import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StepOfferComponent } from '../../frame/steps/step-offer.component';
import { injectWonderaTerms, surpriseIcon } from '../wondera-info';

/** The row at the top of the steps, with the terms behind its sign. */
@Component({
  selector: 'app-wondera-offer',
  imports: [StepOfferComponent, TranslatePipe],
  template: `
    <app-step-offer heading="Wondera" [picture]="icon" (info)="showInformation()">
      {{ 'page.manage.label.from' | translate }} <s>idr. 425.000</s>&ngsp;<b>idr. 395.000</b>
    </app-step-offer>
  `,
})
export class WonderaOfferComponent {
  protected readonly icon = surpriseIcon;
  protected readonly showInformation = injectWonderaTerms();
}
