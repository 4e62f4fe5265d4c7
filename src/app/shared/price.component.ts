import { Component, computed, inject, input } from '@angular/core';
import { CurrencyService } from '../core/money/currency.service';
import { FigurePipe } from '../core/money/figure.pipe';
import { PricePipe } from '../core/money/price.pipe';

/** A rupiah amount in the traveller's currency, the figure strong and the currency's code small beside it. */
@Component({
  selector: 'app-price',
  imports: [FigurePipe, PricePipe],
  template: `
    <small>{{ currency() }}</small>
    <b>{{ shown() === undefined && !code() ? (amount() | price) : (shown() ?? amount() | figure) }}</b>
  `,
  styleUrl: './price.component.css',
  host: { '[class]': 'size()', translate: 'no' },
})
export class PriceComponent {
  readonly #currency = inject(CurrencyService);

  readonly amount = input<number | null>();
  /** In place of `amount`: one that is already in the traveller's currency. */
  readonly shown = input<number | null>();
  /** The currency of either amount, if it may be another one. Nothing is converted then. */
  readonly code = input<string>();
  /** `large` for the sum that a page asks for, `small` inside lists. */
  readonly size = input<'small' | 'medium' | 'large'>('medium');

  protected readonly currency = computed(() =>
    (this.shown() ?? this.amount()) == null ? '' : (this.code() ?? this.#currency.shownCurrency),
  );
}
