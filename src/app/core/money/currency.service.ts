import { HttpClient } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { CurrencyRate } from 'contract/routes';
import { APP_CONFIG } from '../config/config';
import { StorageKeys } from '../constants/storage-keys';
import { clock } from '../dates/clock';
import { storedJson, storedText } from '../storage/stored';

const storedCurrency = storedText(StorageKeys.currency);
/** `since` is the time of the request. Earlier versions stored none. */
const storedRate = storedJson<CurrencyRate & { since?: number }>(StorageKeys.currencyRate);

const rupiah = 'IDR';
/** Milliseconds for which a rate may stand in for a new one. */
const rateLifetime = 24 * 3_600_000;

/**
 * The currency in which the traveller sees prices. Every amount in the app is rupiah; only what is shown is
 * converted, and only when the rate to the chosen currency is known. Created by the first page that shows
 * prices or offers currencies, to stay out of the first load.
 */
@Injectable({ providedIn: 'root' })
export class CurrencyService {
  readonly #http = inject(HttpClient);
  readonly #chosen = signal(storedCurrency.get());
  readonly #rate = signal(storedRate.get());
  defaultCurrency = rupiah;
  supportedCurrencies: readonly string[] = [rupiah];

  constructor() {
    const { defaultCurrency, supportedCurrencies } = inject(APP_CONFIG);
    this.init(defaultCurrency, supportedCurrencies);
  }

  init(defaultCurrency: string, supportedCurrencies: readonly string[]): void {
    this.defaultCurrency = defaultCurrency;
    this.supportedCurrencies = supportedCurrencies;
    this.#store(this.#resolve(''));
    this.refreshRate();
  }

  get currency(): string | undefined {
    return this.#chosen();
  }

  /** Takes a code, the first letters of one, or nothing for the currency chosen before. */
  set currency(code: string | undefined) {
    this.#store(this.#resolve(code ?? ''));
    this.refreshRate();
  }

  /** The currency that amounts are shown in: the chosen one, or rupiah until its rate is known. */
  get shownCurrency(): string {
    return this.#knownRate === undefined ? rupiah : this.currency!;
  }

  /** Whether amounts are shown in another currency than the rupiah that are paid. */
  get isConverted(): boolean {
    return this.shownCurrency !== rupiah;
  }

  /** What a rupiah amount is multiplied by to be shown. */
  get getRateValue(): number {
    return this.#knownRate ?? 1;
  }

  getRate(currency: string): Observable<CurrencyRate> {
    return this.#http.get<CurrencyRate>('/api/booking/GetRateFromIdr', { params: { toCurrency: currency } });
  }

  /** Fetches the rate to the chosen currency anew. Until then, and when that fails, one of the last day serves. */
  refreshRate(): void {
    const currency = this.currency;
    if (!currency || currency === rupiah) return;
    const now = clock.now().getTime();
    this.#rate.update((rate) => (now - (rate?.since ?? 0) < rateLifetime ? rate : undefined));
    this.getRate(currency).subscribe({
      next: (answer) => {
        // The traveller may have chosen another one meanwhile.
        if (answer.to !== this.currency) return;
        const rate = { ...answer, since: now };
        this.#rate.set(rate);
        storedRate.set(rate);
      },
      error: () => {},
    });
  }

  get #knownRate(): number | undefined {
    if (this.currency === rupiah) return 1;
    const rate = this.#rate();
    return rate?.to === this.currency ? rate?.rate : undefined;
  }

  #store(currency: string): void {
    this.#chosen.set(currency);
    storedCurrency.set(currency);
  }

  #resolve(code: string): string {
    const wanted = code || storedCurrency.get() || '';
    return (
      this.supportedCurrencies.find((supported) => supported === wanted) ??
      this.supportedCurrencies.find((supported) => wanted && supported.startsWith(wanted)) ??
      this.defaultCurrency
    );
  }
}
