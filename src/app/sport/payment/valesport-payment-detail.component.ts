/*
 * Splits the price of a membership into fare and tax for a sheet. The store of the payment pages
 * opens it and passes the name and the price, from which all amounts here are derived. Nothing is
 * loaded, and the footer shows the same price twice, as total and as amount due.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import mailOutline from 'ionicons/svg/mail-outline.svg' with { loader: 'text' };
import type { SportProgramme } from 'contract/sport';
import { FoldComponent } from '../../shared/fold.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { ProgrammePriceComponent } from '../programme-price.component';
import { SheetHeadComponent } from '../sheet-head.component';

/** In the price of every membership, in rupiah. The airline doesn't name it. */
const tax = 10_000;

/** What a membership's price is made of. */
@Component({
  selector: 'app-valesport-payment-detail',
  imports: [FoldComponent, IconComponent, IonContent, IonFooter, ProgrammePriceComponent, SheetHeadComponent],
  template: `
    <app-sheet-head heading="Price Details" />
    <ion-content lang="en">
      <div class="page">
        <app-fold class="card" [isOpen]="true">
          <span class="tile" slot="row">
            <span class="pic"><app-icon name="mail-outline" /></span>
            <span>
              <b>Add-ons</b>
              <small class="muted">See your add-ons</small>
            </span>
          </span>
          <b>{{ valeSportData().name }}</b>
          <dl>
            @for (row of rows(); track row.label) {
              <div class="row between s">
                <dt>{{ row.label }}</dt>
                <dd>{{ row.amount }}</dd>
              </div>
            }
          </dl>
        </app-fold>
      </div>
    </ion-content>
    <ion-footer lang="en">
      <div class="foot">
        <p class="row between">Total <app-programme-price [amount]="valeSportData().price" /></p>
        <p class="row between">
          Amount due <app-programme-price class="red" [amount]="valeSportData().price" />
        </p>
      </div>
    </ion-footer>
  `,
  styles: `
    small {
      display: block;
    }
    dl {
      display: grid;
      gap: var(--s2);
    }
    .red {
      color: var(--red);
    }
  `,
})
export class ValeSportPaymentDetailComponent {
  /**
   * `detailPayment` in the store passes its data under this very name, so a new name is needed in
   * both places. Being required, it can't be read in the constructor: Angular throws until it is
   * set.
   */
  readonly valeSportData = input.required<Pick<SportProgramme, 'name' | 'price'>>();

  /**
   * Works backwards from the full price, which already includes the tax. A price of 180,000 gives
   * a fare of 170,000 and a tax of 10,000, and the sub total is 180,000 again.
   */
  protected readonly rows = computed(() => {
    const { price } = this.valeSportData();
    // The template tracks the rows by label, so each label must differ from the others.
    return [
      { label: 'Basic fare', amount: price - tax },
      { label: 'Value add tax', amount: tax },
      { label: 'Sub Total', amount: price },
    ];
  });

  /**
   * The icon has to be registered before the template asks for it as `mail-outline`.
   */
  constructor() {
    addIcons({ mailOutline });
  }
}
