/*
 * Shows rows that its parent has already worked out, and reckons no sums itself. The one state it
 * changes is whether it is folded open, kept in a two-way model that a parent can both set and
 * follow.
 */
import { Component, inject, input, model } from '@angular/core';
import chevronDownOutline from 'ionicons/svg/chevron-down-outline.svg' with { loader: 'text' };
import { CurrencyService } from '../../../core/money/currency.service';
import { PricePipe } from '../../../core/money/price.pipe';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import type { PriceRow } from './price-line';

/** Rows of prices under a heading that folds them away. The element's content follows the rows. */
@Component({
  selector: 'app-price-panel',
  imports: [IconComponent, PricePipe],
  templateUrl: './price-panel.component.html',
  styleUrl: './price-panel.component.css',
  host: { class: 'card' },
})
export class PricePanelComponent {
  protected readonly currency = inject(CurrencyService);

  readonly heading = input.required<string>();
  readonly rows = input.required<readonly PriceRow[]>();
  readonly showsAmounts = input(true);
  readonly isExpanded = model(true);

  constructor() {
    addIcons({ chevronDownOutline });
  }

  protected toggle(): void {
    // Writing to the model also emits its change event, so a two-way binding in the parent follows
    // the click.
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
