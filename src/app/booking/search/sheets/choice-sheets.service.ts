import { inject, Injectable } from '@angular/core';
import type { CabinCode } from '../../../core/constants/type-cabin';
import { CurrencyService } from '../../../core/money/currency.service';
import { BookingSheets } from './booking-sheets.service';
import { cabinChoices } from './cabin-choices';

/** Further sheets, for searches other than the home page's. Provide it together with `BookingSheets`. */
@Injectable()
export class ChoiceSheets {
  readonly #sheets = inject(BookingSheets);
  readonly #currency = inject(CurrencyService);

  /** Resolves to a cabin's code. Miles pay only for economy. */
  cabinClass(chosen: CabinCode, isMiles: boolean): Promise<CabinCode | undefined> {
    return this.#sheets.choice('page.book.label.seat', cabinChoices.slice(isMiles ? 1 : 0), chosen);
  }

  /** Asks for the currency in which prices are shown, and changes it at once. */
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
