/*
 * Shows a payment hub in a test and returns the tools to operate and read it. The recorders are
 * installed before the component is created, so its first calls are caught as well. `control`
 * waits for a button anywhere in the document and takes the last match, which lets a sheet added
 * after the page win over it. `tap` and `submit` build on such waits, and `enterVoucher` combines
 * the two.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Overlays } from '../app/core/overlays/overlays.service';
import { PageStateService } from '../app/core/page-state/page-state.service';
import { PaymentHubStore } from '../app/payment/hub/hub.store';
import { MmbPaymentComponent } from '../app/payment/hub/mmb-payment.component';
import { STEP_HANDOVER } from '../app/payment/steps/engine/step-handover';
import { watchCalls } from './payment-step';
import { wordsOf } from './words';

/** Shows a payment hub with the current page state, and records all calls from then on. */
export async function showHub(hub: Type<unknown> = MmbPaymentComponent) {
  const watched = watchCalls();
  const overlays = TestBed.inject(Overlays);
  const toast = vi.spyOn(overlays, 'toast').mockResolvedValue();
  vi.spyOn(overlays, 'cover').mockReturnValue(() => {});
  const fixture = TestBed.createComponent(hub);
  const page = fixture.nativeElement as HTMLElement;
  // Taken from the component's injector, so it is the very store that the page uses.
  const store = fixture.debugElement.injector.get(PaymentHubStore);
  await fixture.whenStable();

  /** Waits for a control on the page, or on a sheet over it. */
  const control = (name: string) =>
    vi.waitUntil(() =>
      [...document.querySelectorAll<HTMLButtonElement>('button, ion-button')].findLast((one) =>
        (one.getAttribute('aria-label') ?? wordsOf(one)).startsWith(name),
      ),
    );
  const tap = async (name: string) => {
    (await control(name)).click();
    await fixture.whenStable();
  };
  // Stability alone doesn't show that the store has finished, so its busy state is awaited first,
  // and then the rendering.
  const rest = async () => {
    await vi.waitUntil(() => !store.isBusy(), { interval: 5 });
    await fixture.whenStable();
  };
  const submit = async (sheet: string, value: string) => {
    const field = await vi.waitUntil(() => document.querySelector(`${sheet} ion-input`));
    await fixture.whenStable();
    // Setting `value` from code doesn't emit `ionInput`, so the event is sent by hand for the form
    // to notice.
    Object.assign(field, { value }).dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    await fixture.whenStable();
    // Unlike `submit()`, this fires the submit event that the form listens for.
    field.closest('form')!.requestSubmit();
    await fixture.whenStable();
  };

  return {
    ...watched,
    ...{ fixture, page, store, control, tap, rest, submit },
    text: () => wordsOf(page),
    rows: () => [...page.querySelectorAll('ion-content :is(.tile b:first-child, ion-button)')].map(wordsOf),
    // Undefined while the header shows no price.
    total: () => page.querySelector('app-header app-price b')?.textContent,
    state: () => TestBed.inject(PageStateService).peek(STEP_HANDOVER),
    toasts: () => toast.mock.calls.map(([message]) => message),
    async enterVoucher(number: string) {
      await tap('Get a discount');
      await submit('app-voucher-payment', number);
    },
  };
}
