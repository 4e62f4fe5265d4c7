import { computed, inject, Injectable, Injector, signal } from '@angular/core';
import { meant } from '../../../core/meant';
import { Overlays } from '../../../core/overlays/overlays.service';
import { BookingSheets } from '../sheets/booking-sheets.service';
import { formToast } from './form-toast';

/** The promo code that the traveller enters. The one that the search began with isn't shown. */
@Injectable()
export class PromoCodeStore {
  readonly #injector = inject(Injector);
  readonly #overlays = inject(Overlays);
  readonly #sheets = inject(BookingSheets);
  readonly #code = signal<string | undefined>(undefined);
  readonly #check = signal<Promise<boolean> | undefined>(undefined);

  /** Undefined while the search keeps the code that it began with, such as that of a company. */
  readonly promoCode = this.#code.asReadonly();
  readonly isLoadingPromoCode = computed(() => !!this.#check());

  reset(): void {
    this.#code.set(undefined);
    this.#check.set(undefined);
  }

  /** Asks until the airline accepts a code or the traveller gives up. A refused code can be corrected. */
  async ask(
    isHere: () => boolean,
    isSearching: () => boolean,
    promoCode = this.#code() ?? '',
  ): Promise<void> {
    const code = meant.code((await this.#sheets.promoCode(promoCode)) ?? '').toUpperCase();
    if (!code) return;
    const check = this.#isKnown(code);
    this.#check.set(check);
    const isKnown = await check;
    // The form has started anew meanwhile.
    if (this.#check() !== check) return;
    this.#check.set(undefined);
    if (isKnown) return this.#code.set(code);
    if (!isHere()) return;
    // At the bottom it would cover the sheet's button.
    void this.#overlays.toast('Promo Code not found', { ...formToast, position: 'top' });
    if (!isSearching()) await this.ask(isHere, isSearching, code);
  }

  removePromoCode(): void {
    this.#code.set(undefined);
  }

  /** Resolves to the code after a running check: a quick tap on "Search" must not lose the discount. */
  async outcome(): Promise<string | undefined> {
    await this.#check();
    return this.#code();
  }

  async #isKnown(code: string): Promise<boolean> {
    try {
      // Fetched now, because no first page needs it.
      const { SearchLaunch } = await import('./search-launch.service');
      await this.#injector.get(SearchLaunch).checkPromoCode(code);
      return true;
    } catch {
      return false;
    }
  }
}
