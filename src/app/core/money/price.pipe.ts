import { inject, Pipe, type PipeTransform } from '@angular/core';
import { CurrencyService } from './currency.service';
import { showFigure } from './figure.pipe';

/**
 * Shows a rupiah amount in the traveller's currency: "598,000", or 38.5 for US dollars. The figure alone;
 * `app-price` sets the currency's code beside it. Not pure, since the currency can change under it.
 */
@Pipe({ name: 'price', pure: false })
export class PricePipe implements PipeTransform {
  readonly #currency = inject(CurrencyService);

  transform(rupiah: number | null | undefined): string {
    return showFigure(rupiah && rupiah * this.#currency.getRateValue);
  }
}
