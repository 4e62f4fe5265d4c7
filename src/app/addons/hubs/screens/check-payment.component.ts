/*
 * Joins the shared page header and empty-screen card into a page without state or requests of its
 * own. The page type given to the card is the one thing that makes it the screen about payments,
 * and the header's `back` event runs the function injected here.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageTypeEnum } from '../../../core/constants/enums';
import { injectWayBack } from '../../../core/routing/way-back';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';

/** Tells whom to call about a payment. */
@Component({
  selector: 'app-check-payment',
  imports: [EmptyScreenComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="page.checkpayment.title" [trail]="trail" (back)="back()" />
    <ion-content>
      <div class="page"><app-comps-empty-screen class="card" isEmpty [type]="type" /></div>
    </ion-content>
  `,
})
export class CheckPaymentComponent {
  protected readonly trail = trail('managing', 'Extra');
  protected readonly type = PageTypeEnum.CHECK_PAYMENT;
  /**
   * Obtained while the component is being built, then called by the template whenever the header
   * emits `back`.
   */
  protected readonly back = injectWayBack('/members/flight');
}
