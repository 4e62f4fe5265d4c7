/*
 * Tests the push message page with its real store, a fake `WebPush` and the test airline. `open`
 * prepares the stored answer, the browser and the session, in that order, before the page is
 * created, because the store reads the permission while it is being built. `state` condenses what
 * the page shows into one object, and `flip` imitates a tap on a toggle.
 */
import { TestBed } from '@angular/core/testing';
import type { IonToggle } from '@ionic/angular/ion-toggle';
import { useAirline } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { watchToasts } from '../../../testing/toasts';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { WebPush } from '../../platform/web-push';
import { PushNotifComponent } from './push-notif.component';

const airline = useAirline();

// The last tests replace a method on the `Overlays` prototype, which later tests share, so it has
// to be put back.
afterEach(() => vi.restoreAllMocks());

/**
 * Needs both an endpoint and keys: the store refuses a subscription that lacks either, with
 * ERR.902.
 */
const subscription = {
  endpoint: 'https://push.test/sari',
  expirationTime: null,
  keys: { auth: 'a', p256dh: 'b' },
};

/** Opens the page in a browser with an earlier answer in `stored`. `subscribe` returns the subscription. */
async function open(
  stored = '',
  subscribe: () => unknown = () => subscription,
  { isKnown = true, permission }: { isKnown?: boolean; permission?: NotificationPermission } = {},
) {
  // Must happen before the page exists, since the store looks up the permission only once, in its
  // field initialisers.
  if (stored) localStorage.setItem('notificationState', stored);
  const browser = {
    isKnown,
    permission,
    subscribe: vi.fn(async () => subscribe()),
    askPermission: async () => 'granted',
  };
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), { provide: WebPush, useValue: browser }],
  });
  // Without a member, the store's `change` gives up before it sends anything.
  await startSession('member');
  return openAgain();
}

/**
 * Shows a new page in the same test module. The component provides its own store, so the status is
 * fetched anew while the session and the fake browser stay.
 */
async function openAgain() {
  const page = await show(PushNotifComponent);
  const toggles = () => page.all<HTMLElement & IonToggle>('ion-toggle');
  // With no button on the page, `button` is undefined. `isUsable` would also be true for an empty
  // list of toggles, so `checked` is what proves that there are three.
  const state = () => ({
    button: page.all<HTMLElement & { disabled: boolean }>('ion-button').map((button) => {
      return `${button.textContent.trim()}${button.disabled ? ' (off)' : ''}`;
    })[0],
    isUsable: toggles().every(({ disabled }) => !disabled),
    checked: toggles().map(({ checked }) => checked),
  });
  // Sets `checked` before the event, because the page reads the toggle itself and not the event's
  // detail.
  const flip = (place: number, checked: boolean) => {
    const toggle = toggles()[place]!;
    toggle.checked = checked;
    toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
  };
  return { ...page, state, flip };
}

const off = [false, false, false];

// The store's keys begin with a small letter; the capital comes from the pipes in the template. A
// stored "denied" only switches the button off, while a browser without push messages gets the
// "block" text, even if "granted" is stored.
it.each([
  ['', true, 'Button.notification.enable'],
  ['denied', true, 'Button.notification.enable (off)'],
  ['', false, 'Button.notification.block (off)'],
  ['granted', false, 'Button.notification.block (off)'],
])('a browser that has answered "%s", and knows push messages: %s', async (stored, isKnown, button) => {
  const page = await open(stored, undefined, { isKnown });
  expect(page.state()).toEqual({ button, isUsable: false, checked: off });
});

// The browser's own permission outranks the stored "denied": "granted" frees the toggles and
// removes the button, and "default" leaves a button that can be tapped.
it.each([
  ['granted', { button: undefined, isUsable: true }],
  ['default', { button: 'Button.notification.enable', isUsable: false }],
] as const)('a refusal that was taken back in the browser counts no more: %s', async (permission, state) => {
  const page = await open('denied', undefined, { permission });
  expect(page.state()).toMatchObject(state);
});

it('asks the browser, and remembers with the airline what was chosen', async () => {
  const page = await open();
  await page.tap('ion-button');
  expect(localStorage.getItem('notificationState')).toBe('granted');
  expect(page.state()).toEqual({ button: undefined, isUsable: true, checked: off });

  page.flip(2, true);
  // A page asks for the status once, when it is created. One opened before the airline had stored
  // the change would stay wrong, so each round opens another and gives it 500 ms.
  await vi.waitFor(async () => {
    const again = await openAgain();
    await vi.waitFor(() => expect(again.state().checked).toEqual([false, false, true]), { timeout: 500 });
  });
});

it('puts a toggle back that the airline has not heard of, and says so', async () => {
  const page = await open('granted');
  const toasts = watchToasts();
  airline().faults.add({ path: 'SubscribeEventFunctions', status: 504 });
  page.flip(0, true);
  // The toggle moves at once, before the answer; only the failed request brings it back.
  expect(page.state().checked).toEqual([true, false, false]);
  await vi.waitFor(() => expect(page.state().checked).toEqual(off));
  expect(toasts()).toHaveLength(1);
});

// Guards against undoing a tap by reversing it: the second tap went from on to off, and its
// reverse would leave the toggle on although the airline has noted off.
it('shows what the airline has noted after two taps that both failed', async () => {
  const page = await open('granted');
  const toasts = watchToasts();
  airline().faults.add({ path: 'SubscribeEventFunctions', status: 404, times: 2 });
  page.flip(0, true);
  page.flip(0, false);
  await vi.waitFor(() => expect(toasts()).toHaveLength(2));
  expect(page.state().checked).toEqual(off);
});

// The first browser answers without a subscription, the second rejects. The stored "granted" makes
// the store subscribe as soon as the page opens.
it.each([
  ['ERR.902', () => undefined],
  ['ERR.903', () => Promise.reject(new Error('no push service'))],
])('says %s, and offers nothing more, where no messages can be had', async (code, subscribe) => {
  // The store waits for its message before it switches the controls off, so the stub has to
  // resolve.
  const alert = vi.spyOn(Overlays.prototype, 'alert').mockResolvedValue('');
  const page = await open('granted', subscribe);
  await vi.waitFor(() => expect(page.state()).toMatchObject({ isUsable: false }));
  // Only the ending is compared, since the texts differ: ERR.902 sets one of its own, and ERR.903
  // keeps the one from the start.
  expect(page.state().button).toMatch(/\(off\)$/);
  expect(alert.mock.calls[0]![0].message).toBe(`messages.error.code.${code}`);
});
