/*
 * Checks which currency is chosen, and which one prices are shown in while its rate is missing,
 * fresh, outdated or refused. `start` prepares the storage and creates the service, whose
 * constructor may already request a rate. The tests then answer that request by hand and compare
 * the prices before and after.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CurrencyService } from './currency.service';
import { PricePipe } from './price.pipe';

const rateToDollars = '/api/booking/GetRateFromIdr?toCurrency=USD';

describe('CurrencyService', () => {
  let currency: CurrencyService;
  let http: HttpTestingController;

  // The storage must be filled before the service is injected, since it reads both entries as it
  // is created.
  function start(stored?: string, rate?: object): void {
    localStorage.clear();
    if (stored) localStorage.setItem('currency', stored);
    if (rate) localStorage.setItem('currencyRate', JSON.stringify(rate));
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), PricePipe],
    });
    currency = TestBed.inject(CurrencyService);
    http = TestBed.inject(HttpTestingController);
  }

  // An unsupported code gives the default, and the beginning of a code is enough to find it. The
  // stored GBP is replaced as soon as the service is created.
  it.each([
    { stored: undefined, chosen: '', result: 'IDR' },
    { stored: 'USD', chosen: '', result: 'USD' },
    { stored: 'GBP', chosen: '', result: 'IDR' },
    { stored: undefined, chosen: 'S', result: 'SAR' },
    { stored: undefined, chosen: 'EUR', result: 'IDR' },
  ])('takes "$chosen" after $stored as $result', ({ stored, chosen, result }) => {
    start(stored);
    currency.currency = chosen;
    expect(currency.currency).toBe(result);
    expect(localStorage.getItem('currency')).toBe(result);
  });

  it('shows rupiah until the rate to the chosen currency is known', () => {
    start();
    const price = TestBed.inject(PricePipe);
    currency.currency = 'USD';
    expect([currency.shownCurrency, price.transform(598_000)]).toEqual(['IDR', '598,000']);

    http.expectOne(rateToDollars).flush({ to: 'USD', rate: 0.0000625 });
    // 598,000 × 0.0000625 = 37.375.
    expect([currency.shownCurrency, price.transform(598_000)]).toEqual(['USD', '37.375']);

    currency.currency = 'MYR';
    // The rate at hand is still that to dollars. It doesn't fit the new choice, so rupiah are
    // shown.
    expect([currency.shownCurrency, price.transform(598_000)]).toEqual(['IDR', '598,000']);
  });

  const ago = (hours: number) => Date.now() - hours * 3_600_000;

  // A rate serves for 24 hours. One without `since` counts as from 1970, and is dropped.
  it.each([
    { what: 'of the last day', since: ago(23), shown: ['USD', '100'] },
    { what: 'of last month', since: ago(30 * 24), shown: ['IDR', '1,000,000'] },
    { what: 'of an earlier version', since: undefined, shown: ['IDR', '1,000,000'] },
  ])('shows a stored rate $what as $shown until there is a new one', ({ since, shown }) => {
    start('USD', { to: 'USD', rate: 0.0001, since });
    const price = TestBed.inject(PricePipe);
    const now = () => [currency.shownCurrency, price.transform(1_000_000)];
    expect(now()).toEqual(shown);

    // This answers the request of the constructor. `expectOne` fails if two are open, so it comes
    // before `refreshRate`.
    http.expectOne(rateToDollars).flush(null, { status: 503, statusText: 'Down' });
    expect(now()).toEqual(shown);
    currency.refreshRate();
    http.expectOne(rateToDollars).flush({ to: 'USD', rate: 0.00006 });
    expect(now()).toEqual(['USD', '60']);
  });

  it('asks for no rate while prices are in rupiah', () => {
    start('IDR');
    currency.refreshRate();
    // Fails if a request is open, be it from the constructor or from `refreshRate`.
    http.verify();
  });
});
