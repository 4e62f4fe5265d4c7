import { Component, output } from '@angular/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import helpCircleOutline from 'ionicons/svg/help-circle-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { ListPendingComponent } from '../hub/list-pending.component';
import { injectPaymentOptions } from '../purchase/payment-options';

/** Lists the groups of channels at which a held booking can be paid, such as "ATM". */
@Component({
  selector: 'app-how-to-pay',
  imports: [IconComponent, ListPendingComponent],
  template: `
    @for (group of offer.groups(); track group.name) {
      <button type="button" class="tile" (click)="selectPayment.emit(group.name)">
        <span class="pic"><app-icon name="help-circle-outline" /></span>
        <b>{{ group.name }}</b>
        <app-icon class="muted" name="chevron-forward-outline" />
      </button>
    }
    @if (!offer.groups()) {
      <app-list-pending [hasFailed]="offer.hasFailed()" (retry)="offer.reload()" />
    }
  `,
  host: { class: 'list' },
})
export class HowToPayComponent {
  protected readonly offer = injectPaymentOptions();
  /** Emits the name of the group whose instructions the traveller wants. */
  readonly selectPayment = output<string>();

  constructor() {
    addIcons({ chevronForwardOutline, helpCircleOutline });
  }
}
