import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { PageTypeEnum } from '../../../core/constants/enums';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';

/** Says whom to call about a payment. */
@Component({
  selector: 'app-check-payment',
  imports: [EmptyScreenComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="page.checkpayment.title" [trail]="trail" (back)="back()" />
    <ion-content>
      <div class="page"><app-comps-empty-screen isEmpty [type]="type" /></div>
    </ion-content>
  `,
})
export class CheckPaymentComponent {
  readonly #navigation = inject(NavController);

  protected readonly trail = trail('managing', 'Extra');
  protected readonly type = PageTypeEnum.CHECK_PAYMENT;

  protected async back(): Promise<void> {
    if (!(await this.#navigation.pop())) await this.#navigation.navigateBack('/members/flight');
  }
}
