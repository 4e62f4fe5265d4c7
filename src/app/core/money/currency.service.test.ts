import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CurrencyService } from './currency.service';
import { PricePipe } from './price.pipe';

describe('CurrencyService', () => {
  let currency: CurrencyService;
  let http: HttpTestingController;

  function start(stored?: string): void {
    localStorage.clear();
    if (stored) localStorage.setItem('currency', stored);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), PricePipe],
    });
    currency = TestBed.inject(CurrencyService);
    http = TestBed.inject(HttpTestingController);
  }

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

    http.expectOne('/api/booking/GetRateFromIdr?toCurrency=USD').flush({ to: 'USD', rate: 0.0000625 });
    expect([currency.shownCurrency, price.transform(598_000)]).toEqual(['USD', '37.375']);

    currency.currency = 'MYR';
    expect([currency.shownCurrency, price.transform(598_000)]).toEqual(['IDR', '598,000']);
  });
});
