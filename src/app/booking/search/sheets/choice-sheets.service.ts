import { inject, Injectable } from '@angular/core';
import type { CabinCode } from '../../../core/constants/type-cabin';
import { CurrencyService } from '../../../core/money/currency.service';
import { BookingSheets } from './booking-sheets.service';
import { cabinChoices } from './cabin-choices';

/** What searches other than the home page's ask besides. The opener provides it beside `BookingSheets`. */
@Injectable()
export class ChoiceSheets {
  readonly #sheets = inject(BookingSheets);
  readonly #currency = inject(CurrencyService);

  /** A cabin's code. Miles pay for economy alone. */
  cabinClass(chosen: CabinCode, isMiles: boolean): Promise<CabinCode | undefined> {
    return this.#sheets.choice('page.book.label.seat', cabinChoices.slice(isMiles ? 1 : 0), chosen);
  }

  /** The currency that prices are shown in, which changes at once. */
  async currency(): Promise<string | undefined> {
    const choices = this.#currency.supportedCurrencies.map((value) => ({
      value,
      code: value,
      label: `${value}.name`,
    }));
    const code = await this.#sheets.choice<string>(
      'page.currency.label.title',
      choices,
      this.#currency.currency,
    );
    if (code) this.#currency.currency = code;
    return code;
  }
}
