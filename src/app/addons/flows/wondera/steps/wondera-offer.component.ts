import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { I18nService } from '../../../../core/texts/i18n.service';
import { injectInfo } from '../../frame/info/info';
import { StepOfferComponent } from '../../frame/steps/step-offer.component';
import { surpriseIcon, wonderaTerms } from '../wondera-info';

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
  readonly #showInfo = injectInfo();
  readonly #i18n = inject(I18nService);

  protected readonly icon = surpriseIcon;

  protected showInformation(): void {
    this.#showInfo(wonderaTerms(this.#i18n.language));
  }
}
