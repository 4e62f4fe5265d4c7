/*
 * Renders the budget field with real core services and reads back what it shows and stores. The
 * first test types amounts and checks the number that is kept; the second checks that the amount
 * stays in rupiah when the shown currency changes.
 */
import { TestBed } from '@angular/core/testing';
import { CurrencyService } from '../../../core/money/currency.service';
import { provideCore } from '../../../core/provide-core';
import { provideRouter } from '@angular/router';
import { BudgetFieldComponent } from './budget-field.component';

it('keeps a typed budget within what the airline looks for', async () => {
  // With rupiah already chosen, the component has no reason to open its currency alert during the
  // test.
  localStorage.setItem('currency', 'IDR');
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  const fixture = TestBed.createComponent(BudgetFieldComponent);
  fixture.componentRef.setInput('amount', 500_000);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;

  // The bounds show in the results: 3,200,000 falls to 3,000,000 and 250,000 rises to 300,000,
  // while 1,234,567 is kept without rounding to a step. An emptied field ends at the lower bound.
  for (const [typed, taken] of [
    ['3200000', 3_000_000],
    ['250000', 300_000],
    ['1234567', 1_234_567],
    ['1.500.000', 1_500_000],
    ['1,500,000', 1_500_000],
    ['1.500.000,00 IDR', 1_500_000],
    ['', 300_000],
  ] as const) {
    page.querySelector<HTMLElement>('button.amount')!.click();
    await fixture.whenStable();
    const input = page.querySelector<HTMLInputElement>('.amount input')!;
    input.value = typed;
    // Leaving the input is what takes the amount; setting its value alone changes nothing.
    input.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    expect(fixture.componentInstance.amount()).toBe(taken);
  }
});

it('takes the budget in rupiah, also if another currency is chosen while the form is open', async () => {
  localStorage.setItem('currency', 'IDR');
  localStorage.setItem('currencyRate', JSON.stringify({ to: 'USD', rate: 0.0001, since: Date.now() }));
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  const fixture = TestBed.createComponent(BudgetFieldComponent);
  fixture.componentRef.setInput('amount', 500_000);
  const currency = TestBed.inject(CurrencyService);
  // Changed after the component was created, so its check has already passed. Converted at the
  // stored rate, 500,000 would read as 50 dollars.
  currency.currency = 'USD';
  await fixture.whenStable();

  expect(currency.shownCurrency).toBe('USD');
  const amount = (fixture.nativeElement as HTMLElement).querySelector('button.amount')!;
  expect(amount.textContent).toBe('IDR500,000');
});
