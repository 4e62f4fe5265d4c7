/*
 * Follows three choices from the hub to the end of payment, with a voucher that covers part of the
 * price. The hub page stays open throughout, and both the choice and the terms must show the
 * amount less the voucher.
 */
import { TestBed } from '@angular/core/testing';
import { demoVouchers } from '../../../../backend/demo/funds';
import { balanceOf } from '../../../../backend/reservations/booking';
import { useAirline } from '../../../testing/airline';
import { showHub } from '../../../testing/payment-hub';
import { signIn } from '../../../testing/payment-step';
import { SamplePurchase } from '../sample-purchase';

const airline = useAirline();

// Only the wallet case starts from a held booking, because its page sends the payment request
// without holding one.
it.each([
  { channel: 'bankChoice', value: 'ATM Mandiri', isHeld: false },
  { channel: 'storeChoice', value: 'Sentramart', isHeld: false },
  { channel: 'walletChoice', value: 'ovo', isHeld: true },
] as const)("$channel shows what is due after the hub's voucher", async ({ channel, value, isHeld }) => {
  await signIn('guest');
  vi.spyOn(window, 'open').mockReturnValue(null);
  const { dataSummary } = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'], isHeld });
  const due = dataSummary.bookingInfo.booking.bookingSum.totalCost - demoVouchers.part.value;
  const hub = await showHub();
  // Sets the detail on the control as well as in the event, then checks the amount before it moves
  // on with the footer button.
  async function tell(selector: string, detail: object): Promise<void> {
    const control = await vi.waitUntil(() => hub.page.querySelector(selector));
    Object.assign(control, detail).dispatchEvent(new CustomEvent('ionChange', { detail }));
    await hub.fixture.whenStable();
    expect(hub.text()).toContain(due.toLocaleString('en-US'));
    hub.page.querySelector<HTMLElement>('ion-footer ion-button')!.click();
  }
  await hub.enterVoucher(demoVouchers.part.reference);
  await hub.rest();

  await hub.store.choose(channel);
  await tell('ion-radio-group', { value });
  await tell('ion-checkbox', { checked: true });
  await vi.waitUntil(() => hub.state().fromPage);
  // The airline's own balance must equal the amount shown, so the voucher has been deducted there
  // exactly once.
  expect(balanceOf(airline().world.reservations.find(hub.state().recordLocator!))).toBe(due);
});
