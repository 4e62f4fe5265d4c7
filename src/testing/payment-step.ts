import { provideLocationMocks } from '@angular/common/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Fault } from '../../backend/frame/faults';
import { nextNumber } from '../../backend/reservations/booking';
import type { World } from '../../backend/world';
import { Analytics } from '../app/core/analytics/analytics.service';
import { Overlays } from '../app/core/overlays/overlays.service';
import { PageStateService } from '../app/core/page-state/page-state.service';
import { provideCore } from '../app/core/provide-core';
import { I18nService } from '../app/core/texts/i18n.service';
import { OnlinePaymentComponent } from '../app/payment/choice/online-payment.component';
import { SampleStep } from '../app/payment/gallery/sample-step';
import type { Channel } from '../app/payment/hub/channels';
import type { FlightPurchase } from '../app/payment/purchase/hold-request';
import type { PaymentView } from '../app/payment/purchase/payment-method-handover';
import { Settlement } from '../app/payment/purchase/settlement.service';
import { PayChain } from '../app/payment/steps/engine/pay-chain.service';
import { STEP_HANDOVER } from '../app/payment/steps/engine/step-handover';
import { watchRequests } from './airline';
import { provideAnyPage, startSession, type Visitor } from './visitor';
import * as terms from '../app/payment/steps/terms/step-views';

/** The seven steps, each with the hub's channel that leads to it. */
export const steps = {
  card: { view: terms.CcTermComponent, channel: 'card' },
  wallet: { view: terms.WpTermComponent, channel: 'wallet' },
  atm: { view: terms.AtmTermComponent, channel: 'atm' },
  virtualAccount: { view: terms.BcaVaComponent, channel: 'virtualAccount' },
  store: { view: terms.CsTermComponent, channel: 'store' },
  retailStore: { view: terms.CsTermRetailComponent, channel: 'store' },
  onlineDebit: { view: OnlinePaymentComponent, channel: 'onlineDebit' },
} satisfies Record<string, { view: Type<PaymentView>; channel: Channel }>;

export type StepName = keyof typeof steps;

export const sampleStep = () => TestBed.inject(SampleStep);

/** What can happen to a call. The booking is read up to three times before that counts as failed. */
export const faults: Record<string, (path: string) => Fault> = {
  fails: (path) => ({ path, status: 503, times: path.startsWith('GetBooking') ? 3 : 1 }),
  'loses its answer': (path) => ({ path, losesAnswer: true, times: path.startsWith('GetBooking') ? 3 : 1 }),
  'is slow': (path) => ({ path, delay: 40 }),
};

afterEach(() => vi.restoreAllMocks());

/** Starts the app on a session at the local airline. */
export async function signIn(who: Visitor): Promise<void> {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), provideLocationMocks()],
  });
  await startSession(who);
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  await TestBed.inject(I18nService).complete();
}

/** Adds rupiah to the credit of the demo member. */
export function grantCredit({ credit, identity, config }: World, amount: number): void {
  credit.grant(identity.accounts.find(config.loginTestUser)!, amount);
}

export const seatFee = 75_000;

/** Adds the fee of one seat to a purchase, at the airline and in its records. */
export async function buySeat({ reservations }: World, purchase: FlightPurchase): Promise<void> {
  reservations.edit(purchase.dataSsr.Signature, ({ fees }) => {
    const charges = [{ chargeType: 6, chargeCode: 'SEAT', amount: seatFee } as const];
    const fee = { traveller: 1, flight: '', code: 'SEAT', service: '', note: '', charges };
    fees.push({ number: nextNumber(fees), ...fee });
  });
  await TestBed.inject(Settlement).reread(purchase);
}

export function showStep(name: StepName) {
  return showView(steps[name].view);
}

/** Shows a view with the current page state, and records all that the app sends from then on. */
export function showView(view: Type<PaymentView>) {
  const watched = watchCalls();
  const overlays = TestBed.inject(Overlays);
  const toast = vi.spyOn(overlays, 'toast').mockResolvedValue();
  const events = vi.spyOn(TestBed.inject(Analytics), 'track').mockReturnValue();
  const gateway = { closed: false, close: vi.fn(), location: { pathname: '/gateway' } };
  const windows = vi.spyOn(window, 'open').mockReturnValue(gateway as unknown as Window);
  const forms = vi.spyOn(HTMLFormElement.prototype, 'submit').mockReturnValue();

  const fixture = TestBed.createComponent(view);
  const page = fixture.nativeElement as HTMLElement;
  const left = vi.fn();
  fixture.componentInstance.backButton?.subscribe(left);
  // Not `whenStable`, which would wait for the requests of an earlier step too.
  TestBed.tick();

  const button = () => page.querySelector<HTMLIonButtonElement>('ion-footer ion-button');
  const tell = async (selector: string, event: string, keys: object) => {
    const control = page.querySelector(selector);
    if (control) Object.assign(control, keys).dispatchEvent(new CustomEvent(event, { detail: keys }));
    await fixture.whenStable();
  };
  /** Ticks the terms, or fills in the bank and the user name. */
  const fillIn = async () => {
    await tell('ion-checkbox', 'ionChange', { checked: true });
    await tell('ion-radio-group', 'ionChange', { value: 'klikbca' });
    await tell('ion-input', 'ionInput', { value: `sa'ri` });
  };
  const rest = async () => {
    await vi.waitUntil(() => !TestBed.inject(PayChain).turn.isRunning(), { interval: 5 });
    await fixture.whenStable();
  };

  return {
    ...watched,
    ...{ fixture, page, button, tell, fillIn, rest, left, gateway, windows, forms },
    text: () => page.textContent.replace(/\s+/g, ' '),
    state: () => TestBed.inject(PageStateService).peek(STEP_HANDOVER),
    toasts: () => toast.mock.calls.map(([message]) => message),
    events: () => events.mock.calls,
    async press() {
      await fillIn();
      button()!.click();
      await rest();
    },
    back: () => page.querySelector<HTMLElement>('button[aria-label=Back]')!.click(),
  };
}

/** Records the names of the calls to the airline from now on. */
export function watchCalls() {
  let sent = watchRequests();
  return {
    calls: () => sent().map(({ call }) => call),
    bodyOf: (wanted: string) => sent().findLast(({ call }) => call === wanted)?.body,
    forgetCalls: () => void (sent = watchRequests()),
  };
}
