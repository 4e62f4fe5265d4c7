/*
 * Exercises the list of payment channels and the page with the steps of one channel, with the
 * airline simulated. The two pages are created without navigating between them, so what they share
 * is the page state: `channelsOf` puts a group's name there, and a tap on a row puts the tapped
 * channel in its place. Both tests of the list's content depend on `linesOf` waiting until the
 * loading placeholder is gone.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { PageStateService } from '../../core/page-state/page-state.service';
import { INSTRUCTIONS_HANDOVER } from '../../travel/payment/payment-instructions';
import { PaymentInstructionDetailComponent } from './payment-instruction-detail.component';
import { PaymentInstructionComponent } from './payment-instruction.component';

const airline = useAirline();

async function linesOf(component: Type<unknown>): Promise<HTMLElement[]> {
  const fixture = TestBed.createComponent(component);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  await vi.waitUntil(() => !page.querySelector('app-channels-loading'));
  // The list page and the detail page both put their content in `li` elements, so one query serves
  // for both.
  return [...page.querySelectorAll<HTMLElement>('ion-content li')];
}

async function channelsOf(paymentName: string): Promise<HTMLElement[]> {
  await signIn('guest');
  TestBed.inject(PageStateService).replace(INSTRUCTIONS_HANDOVER, { paymentName });
  return linesOf(PaymentInstructionComponent);
}

it('lists the channels of a group, and numbers the steps of the one that is tapped', async () => {
  const channels = await channelsOf('Retail');

  // The tap stores the whole channel in the page state, and the detail page created next reads it
  // from there.
  channels[1]!.querySelector('button')!.click();
  const steps = await linesOf(PaymentInstructionDetailComponent);
  expect(steps[0]!.textContent).toContain('1.\u00a0Go to any Sentramart');
  expect(steps.at(-1)!.textContent).toContain('4.\u00a0Keep the receipt');
  // As after two steps back and one forward.
  expect(await linesOf(PaymentInstructionComponent)).toHaveLength(3);
});

it.each([
  ['ATM', ['ATM BNI', 'ATM Mandiri'], ['ATM BCA']],
  ['Retail', ['Indomart', 'Sentramart'], ['Warung Kita']],
])('sends nobody to a channel of the group %s that takes no payments', async (group, open, closed) => {
  const rows = await channelsOf(group);
  // A row whose button is in the other state matches nothing and adds an empty list, so `flatMap`
  // leaves it out.
  const named = (state: string) =>
    rows.flatMap((row) => row.querySelector(`${state} b`)?.textContent.trim() ?? []);
  expect([named(':enabled'), named(':disabled')]).toEqual([open, closed]);
});

it('offers to ask again when the airline fails', async () => {
  airline().faults.add({ path: 'GetPaymentOptions', status: 500 });
  expect(await channelsOf('ATM')).toEqual([]);

  // The fault has to go before the tap, or the second request would fail like the first.
  airline().faults.clear();
  document.querySelector<HTMLElement>('app-load-failed ion-button')!.click();
  await vi.waitFor(() => expect(document.querySelectorAll('ion-content li')).toHaveLength(3));
});
