import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { PageTypeEnum } from '../../../core/constants/enums';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { STEP_HANDOVER } from '../engine/step-handover';

/** Long enough to read the page. */
const pause = 2500;

/** The end of a purchase that will be paid at a store. */
@Component({
  selector: 'app-payment-complete-retail',
  imports: [EmptyScreenComponent, IonContent],
  template: '<ion-content><app-comps-empty-screen isEmpty [type]="panel" /></ion-content>',
  host: { class: 'screen' },
})
export class PaymentCompleteRetailComponent {
  protected readonly panel = PageTypeEnum.PROCESS_PAYMENT;

  constructor() {
    const navigation = inject(NavController);
    const { recordLocator: pnr, promo } = inject(PageStateService).peek(STEP_HANDOVER);
    const router = inject(Router);
    // Also for a traveller who has left meanwhile: nothing else would tell them the code to pay with.
    setTimeout(() => {
      // "Back" has led there already.
      if (router.url.startsWith('/public-itinerary?')) return;
      void navigation.navigateRoot(['/itinerary-retail'], { queryParams: { pnr, promo }, replaceUrl: true });
    }, pause);
  }
}
