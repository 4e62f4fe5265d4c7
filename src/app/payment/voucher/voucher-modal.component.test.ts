/*
 * Drives the search view through its DOM, from a typed number to the page that shows the voucher.
 * A shared helper signs in as a guest, opens the view, types and submits, then hands back spies on
 * the sheet and the toasts. The look-up is still running at that point, so the tests wait for its
 * result before they check the spies.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { demoVouchers } from '../../../../backend/demo/funds';
import { useAirline } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FOUND_VOUCHER } from '../../travel/payment/found-voucher';
import { VoucherModalComponent } from './voucher-modal.component';

useAirline();

async function search(value: string) {
  await signIn('guest');
  const close = vi.spyOn(TestBed.inject(OpenSheet), 'close');
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const fixture = TestBed.createComponent(VoucherModalComponent);
  fixture.componentRef.setInput('data', 'search');
  await fixture.whenStable();
  const sheet = fixture.nativeElement as HTMLElement;
  // Nobody types here, so the value is set on the element first and Ionic's own event then
  // announces it.
  Object.assign(sheet.querySelector('ion-input')!, { value }).dispatchEvent(new CustomEvent('ionInput'));
  await fixture.whenStable();
  // An impatient traveller taps again while the airline looks.
  for (const _ of [1, 2]) sheet.querySelector('form')!.dispatchEvent(new Event('submit'));
  return { close, toast, isEnabled: !sheet.querySelector('ion-button')!.disabled };
}

it('leads to the voucher pages with a voucher that can be used', async () => {
  const { close } = await search('hemat250');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/voucher'));
  const found = TestBed.inject(PageStateService).read(FOUND_VOUCHER);
  expect(found).toMatchObject({ voucherReference: 'HEMAT250', voucherAvailable: 250_000 });
  // One call, although the helper submits twice: the second tap neither closes the sheet again nor
  // adds another result.
  expect(close.mock.calls).toEqual([[undefined, found]]);
});

it.each([demoVouchers.expired.reference, 'A&BC'])('stays open for %s', async (number) => {
  const { close, toast, isEnabled } = await search(number);
  await vi.waitFor(() => expect(toast.mock.calls[0]?.[0]).toBe('page.book.label.voucher_unavailable'));
  expect([isEnabled, close.mock.calls]).toEqual([true, []]);
});

it('asks for more than three characters', async () => {
  // "ABC" has three characters and the shortest number has four, so the button stays disabled.
  expect((await search('ABC')).isEnabled).toBe(false);
});
