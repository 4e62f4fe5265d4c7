/*
 * Draws the terms screen that all ways to pay have in common. The class keeps no payment state of
 * its own: its template works on the StepStore of the view that places it, which in turn was set
 * up with that view's PayStep. A difference between two ways to pay therefore belongs in their
 * definitions or the store, not in a branch on the view here.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import cardOutline from 'ionicons/svg/card-outline.svg' with { loader: 'text' };
import informationCircleOutline from 'ionicons/svg/information-circle-outline.svg' with { loader: 'text' };
import shieldCheckmarkOutline from 'ionicons/svg/shield-checkmark-outline.svg' with { loader: 'text' };
import { RefusedDirective } from '../../../shared/forms/refused.directive';
import { TickBoxComponent } from '../../../shared/forms/tick-box.component';
import { HeaderComponent } from '../../../shared/header/header.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';
import { PaymentCompleteRetailComponent } from '../completion/payment-complete-retail.component';
import { PaymentCompleteComponent } from '../completion/payment-complete.component';
import { StepStore } from '../engine/step.store';

/** The last screen before money moves: what is paid and how, the terms, and the one button. */
@Component({
  selector: 'app-terms-page',
  imports: [
    HeaderComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoaderComponent,
    PageHeaderComponent,
    PaymentCompleteComponent,
    PaymentCompleteRetailComponent,
    PictureComponent,
    PriceComponent,
    RefusedDirective,
    TickBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './terms-page.component.html',
  styleUrls: ['../../payment-view.css', './terms-page.component.css'],
})
export class TermsPageComponent {
  /**
   * Resolved from the surrounding view's providers, so this is the same instance whose left stream
   * that view emits as backButton.
   */
  protected readonly store = inject(StepStore);
  /**
   * On the right, trail is the imported function; the field of the same name is reachable only
   * through this.
   */
  protected readonly trail = trail('managing', 'Payment');

  /**
   * Icons are looked up by name, so they are registered before the template is first rendered.
   */
  constructor() {
    addIcons({ cardOutline, informationCircleOutline, shieldCheckmarkOutline });
  }
}
