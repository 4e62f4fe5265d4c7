/*
 * Opens overlays in a real document with a real browser history, and checks how they end: by a
 * button, a key, a step back, an abort or the end of the app. Before each test, a page is created
 * below an injector that plays its route. Its `sheets` opens the sheets, while toasts, alerts and
 * covers come from `Overlays` in the same TestBed. Overlay code is fetched on demand, so the tests
 * wait for Ionic's events or for visible elements before they act. All tests share one document,
 * so whatever is opened must be gone before the next one.
 */
import {
  Component,
  type ComponentRef,
  createComponent,
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  InjectionToken,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { moment } from '../../../testing/moment';
import { BrowserHistory } from '../../platform/browser-history';
import { EscapeKey } from './escape-key';
import { OpenSheet } from './open-sheet';
import { Overlays } from './overlays.service';
import { injectSheets } from './sheets';

/**
 * Comes from the route's injector, so a sheet finds it only if its modal controller is created
 * below that route.
 */
const ROAD = new InjectionToken<string>('road');
/**
 * Comes from the opening component, so a sheet finds it only through the opener's own injector.
 */
const STORE = new InjectionToken<string>('store');

@Component({ template: '', providers: [{ provide: STORE, useValue: 'flights' }] })
class Page {
  readonly sheets = injectSheets();
}

@Component({
  template: `
    <h1>Sheet</h1>
    <button type="button" (click)="sheet.close('confirm', [road, store])">Back</button>
  `,
})
class Sheet {
  readonly sheet = inject(OpenSheet);
  readonly road = inject(ROAD);
  readonly store = inject(STORE);
}

/**
 * Answers from its constructor, before its modal has been presented.
 */
@Component({ template: '' })
class Unfit {
  constructor() {
    inject(OpenSheet).close('notvalid');
  }
}

/**
 * An overlay can be in the document with the class `overlay-hidden` before it is presented, so the
 * bare tag name would match too early.
 */
const shown = (kind: string) => [...document.querySelectorAll(`${kind}:not(.overlay-hidden)`)];
let opener: ComponentRef<Page>;
let sheets: ReturnType<typeof injectSheets>;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  // The first page of a visit.
  history.replaceState(null, '');
  const app = TestBed.inject(EnvironmentInjector);
  const route = createEnvironmentInjector([{ provide: ROAD, useValue: 'guest' }], app);
  opener = createComponent(Page, { environmentInjector: route });
  ({ sheets } = opener.instance);
});

it.each([
  [
    'an action sheet',
    'ionActionSheetDidPresent',
    () => TestBed.inject(Overlays).actionSheet({ buttons: [{ text: 'CGK - DPS' }] }),
  ],
  ['a question', 'ionAlertDidPresent', () => TestBed.inject(Overlays).confirm('Upgrade', 'Are you sure?')],
] as const)('closes %s when the traveller goes back in the browser', async (_, presented, open) => {
  // The listener below is added in the same turn, so the event can't be missed: both calls first
  // wait for their code.
  const answer = open();
  await new Promise((resolve) => addEventListener(presented, resolve, { once: true }));
  await moment();
  history.back();
  // Going back gives no role. The action sheet passes on undefined, while `confirm` compares it
  // with 'confirm' and returns false.
  expect(await answer).toBeFalsy();
});

describe('A sheet', () => {
  it('opens once for a double tap, and closes when the traveller goes back in the browser', async () => {
    // The presenter notes the component as on its way before it first waits, so the second request
    // gets `{}` and no modal.
    const closed = Promise.all([sheets.open(Sheet), sheets.open(Sheet)]);
    await vi.waitUntil(() => shown('ion-modal').length);
    await moment();
    expect(shown('ion-modal')).toHaveLength(1);

    history.back();
    await closed;
    expect(shown('ion-modal')).toHaveLength(0);
  });

  it("sees what its opener and the opener's route provide, and answers one of two taps once", async () => {
    const answers = Promise.all([sheets.ask(Promise.resolve(Sheet)), sheets.ask(Promise.resolve(Sheet))]);
    const back = await vi.waitUntil(() => document.querySelector<HTMLElement>('ion-modal button'));
    back.click();
    // Calls `close` again, but the answer is a promise and keeps its first value.
    back.click();
    // 'guest' comes from the route and 'flights' from the opener. The second request opened
    // nothing, so it has no data.
    expect(await answers).toEqual([['guest', 'flights'], undefined]);
  });

  it('counts the first of its ways out: its button, the escape key or a step back', async () => {
    // Injected only so that it exists: the result is unused, and the key presses below are plain
    // DOM events.
    TestBed.inject(EscapeKey);
    const steps = TestBed.inject(BrowserHistory);
    const escape = () =>
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    const open = async () => {
      const answer = sheets.open(Sheet);
      const back = await vi.waitUntil(() => document.querySelector<HTMLElement>('ion-modal button'));
      await moment();
      return { answer, back };
    };

    const confirmed = await open();
    confirmed.back.click();
    // The click has settled the answer, but the modal is dismissed only in a later frame. So this
    // key meets a sheet that still stands, and must not replace the role.
    escape();
    expect(await confirmed.answer).toMatchObject({ role: 'confirm' });

    const calledOff = await open();
    // The reverse order: the button is pressed once the sheet has begun to close, when 'confirm'
    // comes too late.
    addEventListener('ionModalWillDismiss', () => queueMicrotask(() => calledOff.back.click()), {
      once: true,
    });
    escape();
    // `toEqual` ignores keys whose value is undefined, so an answer with an undefined role and
    // data passes.
    expect(await calledOff.answer).toEqual({});

    const left = await open();
    const { place } = steps.entry;
    left.back.click();
    history.back();
    expect(await left.answer).toMatchObject({ role: 'confirm' });
    // The step back must be used up by the closing sheet, and not also leave the page below.
    expect(steps.entry.place).toBe(place);
  });

  it('is hidden from screen readers, and takes no focus, while another lies over it', async () => {
    // The presenter tells sheets apart by `id`, or else by component. The selectors below need the
    // ids, too.
    const lower = sheets.open(Sheet, {}, { id: 'lower' });
    const button = await vi.waitUntil(() => document.querySelector<HTMLElement>('#lower button'));
    await moment();
    button.focus();
    const upper = sheets.open(Sheet, {}, { id: 'upper' });
    const heard = () => shown('ion-modal:not([aria-hidden])').map(({ id }) => id);
    await vi.waitUntil(() => heard().join() === 'upper');
    await moment();
    // A heading that changes in the covered sheet must not draw the focus down to it.
    document.querySelector('#lower h1')!.textContent = 'Next flight';
    await moment();
    expect(document.activeElement?.id).toBe('upper');
    // The focus must not return to a sheet that is still hidden.
    const heardOnReturn = new Promise((resolve) =>
      button.addEventListener('focus', () => resolve(heard()), { once: true }),
    );
    document.querySelector<HTMLElement>('#upper button')!.click();
    await upper;
    // `heard` ran inside the focus listener, so this is the state at the very moment when the
    // focus came back.
    expect(await heardOnReturn).toEqual(['lower']);
    button.click();
    await lower;
  });

  it('stays away when its opener has gone while it was fetched', async () => {
    const answer = sheets.open(Promise.resolve(Sheet));
    // Runs in the same turn as `open`, before anything that waits for the component's promise can
    // go on.
    opener.destroy();
    expect(await answer).toEqual({});
    expect(shown('ion-modal')).toHaveLength(0);
  });

  it('may close itself while it opens', async () => {
    expect(await sheets.open(Unfit)).toMatchObject({ role: 'notvalid' });
  });
});

it('closes what lies on top with the escape key, but for a cover', async () => {
  TestBed.inject(EscapeKey);
  const escape = async () => {
    await moment();
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    await moment();
  };
  const overlays = TestBed.inject(Overlays);
  // Taps on the backdrop are switched off, yet the escape key must still close this sheet at the
  // end.
  const sheet = sheets.open(Sheet, {}, { backdropDismiss: false });
  await vi.waitUntil(() => shown('ion-modal').length);
  const answer = overlays.confirm('Upgrade', 'Are you sure?');
  await vi.waitUntil(() => shown('ion-alert').length);
  await escape();
  expect(await answer).toBe(false);

  const uncover = overlays.cover();
  await vi.waitUntil(() => shown('ion-loading').length);
  await escape();
  // The key must neither close the cover nor reach through it to the sheet below.
  expect([shown('ion-loading').length, shown('ion-modal').length]).toEqual([1, 1]);
  uncover();
  await vi.waitUntil(() => !shown('ion-loading').length);
  await escape();
  expect(await sheet).toEqual({});
});

it('gives the page back to screen readers when two covers end at once', async () => {
  // Has the id that `dismissal` looks for when it shows the page again after the last overlay.
  const page = Object.assign(document.createElement('div'), { id: 'ion-view-container-root' });
  document.body.append(page);
  const overlays = TestBed.inject(Overlays);
  const covers = [overlays.cover(), overlays.cover()];
  await vi.waitUntil(() => shown('ion-loading').length === 2);
  await moment();
  expect(page.getAttribute('aria-hidden')).toBe('true');

  // Both are dismissed in one turn, so that their endings overlap.
  for (const uncover of covers) uncover();
  await vi.waitUntil(() => !document.querySelector('ion-loading'));
  await moment();
  expect(page.getAttribute('aria-hidden')).toBeNull();
  page.remove();
});

it('shows a notice to screen readers only when its button gets the focus, so that they read all of it', async () => {
  const appears = new Promise<Event>((resolve) =>
    addEventListener('ionAlertWillPresent', resolve, { once: true }),
  );
  const closed = TestBed.inject(Overlays).inform('Please try again');
  const alert = (await appears).target as HTMLElement;
  expect(alert.getAttribute('aria-hidden')).toBe('true');
  await vi.waitUntil(() => alert.querySelector('button:focus'));
  expect(alert.getAttribute('aria-hidden')).toBeNull();
  // Without a header, the message is the name, and isn't read a second time.
  const dialog = alert.querySelector('[role=alertdialog]')!;
  expect(dialog.getAttribute('aria-label')).toBe('Please try again');
  expect(dialog.getAttribute('aria-describedby')).toBeNull();
  await moment();
  // A notice has a single button, so the presenter doesn't treat it as a question. Dismissing it
  // here lets `inform` resolve.
  await document.querySelector('ion-alert')!.dismiss();
  await closed;
});

it('closes a sheet that is called off on its way', async () => {
  const visit = new AbortController();
  // The abort settles the answer without a role while the modal is opening. The modal itself is
  // dismissed only after it has been presented.
  addEventListener('ionModalWillPresent', () => visit.abort(), { once: true });
  expect((await sheets.open(Sheet, {}, { signal: visit.signal })).role).toBeUndefined();
  expect(shown('ion-modal')).toEqual([]);
});

it('says nothing more once its app has ended', async () => {
  const toast = TestBed.inject(Overlays).toast('Too late');
  // Destroys the injector while the presenter is being imported. `preload` then returns a promise
  // that never settles, so the timer wins the race.
  TestBed.resetTestingModule();
  const silence = new Promise((resolve) => setTimeout(resolve, 100, 'silence'));
  expect(await Promise.race([toast, silence])).toBe('silence');
});

describe('A message', () => {
  const page = document.createElement('main');
  page.innerHTML = '<input /><button type="button">Search</button>';
  const press = (selector: string) => page.querySelector<HTMLElement>(selector)!.click();
  // Lasts far longer than any test waits, so a toast that disappears was closed and didn't just
  // run out.
  const say = (options = {}) => TestBed.inject(Overlays).toast('Not found', { duration: 60_000, ...options });
  /** Waits until a press can close the toast. */
  const read = () => new Promise((resolve) => setTimeout(resolve, 1500));
  const gone = () => vi.waitUntil(() => !shown('ion-toast').length);

  beforeEach(() => document.body.append(page));

  afterEach(async () => {
    await Promise.all(shown('ion-toast').map((toast) => (toast as HTMLIonToastElement).dismiss()));
    page.remove();
  });

  it('goes with the next press, but not by a tap on nothing or while what was wrong is corrected', async () => {
    await say();
    // Neither the field nor the bare page matches `controls`. If one did, the toast would close
    // 1000 ms after it appeared, within the 1500 ms of `read`.
    press('input');
    page.click();
    await read();
    expect(shown('ion-toast')).toHaveLength(1);
    press('button');
    await gone();
  });

  it('also goes after a press that came while it appeared, once there was time to read it', async () => {
    // A plain toast listens before it is presented, so this press is remembered and takes effect
    // after the reading time.
    addEventListener('ionToastWillPresent', () => press('button'), { once: true });
    await say();
    // A single timer is due before the toast's own, also after a pause. `moment` could outlast it.
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(shown('ion-toast')).toHaveLength(1);
    await gone();
  });

  it('stays when the app opens another page, and goes when the traveller steps back to one', async () => {
    const pages = TestBed.inject(BrowserHistory);
    pages.pushState(null, '', '/form');
    pages.pushState(null, '', '/list');
    await say();
    // A step by the app, from `/list` to `/form`. The path changes, but the toast must stay.
    await pages.goTo(pages.entry.place - 1);
    await read();
    expect(shown('ion-toast')).toHaveLength(1);
    history.back();
    await gone();
  });

  it('that offers something also outlasts an impatient second tap', async () => {
    // With buttons, the toast starts to listen only after the reading time, so this press is lost
    // instead of remembered.
    addEventListener('ionToastWillPresent', () => press('button'), { once: true });
    await say({ buttons: ['Update'] });
    await read();
    expect(shown('ion-toast')).toHaveLength(1);
    press('button');
    await gone();
  });
});
