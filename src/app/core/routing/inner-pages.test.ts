import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { moment } from '../../../testing/moment';
import { BrowserHistory } from '../../platform/browser-history';
import { EscapeKey } from '../overlays/escape-key';
import { Overlays } from '../overlays/overlays.service';
import { InnerPages } from './inner-pages';

// The app's other tests leave their own steps in the same window.
beforeEach(() => history.replaceState(null, ''));

const place = () => TestBed.inject(BrowserHistory).entry.place;

it('goes back from a question over an inner page to that page, and only then from there', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  let end = () => {};
  const isOver = new Promise<void>((resolve) => (end = resolve));
  const close = vi.fn(() => end());
  const left = TestBed.inject(InnerPages).during(() => isOver, close);
  const isPresented = new Promise((resolve) =>
    addEventListener('ionAlertDidPresent', resolve, { once: true }),
  );
  const answer = TestBed.inject(Overlays).confirm('Upgrade', 'Are you sure?');
  await isPresented;
  await moment();

  history.back();
  expect(await answer).toBe(false);
  await vi.waitFor(() => expect(place()).toBe(1));
  expect(close).not.toHaveBeenCalled();
  history.back();
  await left;
  expect(close).toHaveBeenCalledOnce();
});

it('stays on an inner page that refuses to close, until that lets go or is left for good', async () => {
  const close = vi.fn<() => void | false>(() => false);
  let end = () => {};
  const isOver = new Promise<void>((resolve) => (end = resolve));
  const pages = TestBed.inject(InnerPages);
  const left = pages.during(() => isOver, close);

  for (const times of [1, 2]) {
    history.back();
    await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(times));
    await vi.waitFor(() => expect(place()).toBe(1));
  }
  await pages.leave();
  expect(place()).toBe(0);
  expect(close).toHaveBeenCalledTimes(2);
  end();
  await left;
});

function open() {
  let end = () => {};
  const close = vi.fn(() => end());
  const isOver = new Promise<void>((resolve) => (end = resolve));
  return { close, left: TestBed.inject(InnerPages).during(() => isOver, close) };
}

it('closes one inner page after the other, however the upper one ends', async () => {
  const lower = open();
  for (const goBack of [() => history.back(), undefined]) {
    const upper = open();
    (goBack ?? upper.close)();
    await upper.left;
    await moment();
    expect(lower.close).not.toHaveBeenCalled();
  }
  history.back();
  await lower.left;
  expect(lower.close).toHaveBeenCalledOnce();
});

it('closes one inner page at a time by the escape key, which never leaves the page', async () => {
  TestBed.inject(EscapeKey);
  TestBed.inject(BrowserHistory).pushState(null, '', '');
  const [lower, upper] = [open(), open()];
  const closed = () => [lower, upper].map(({ close }) => close.mock.calls.length);
  for (const expected of [
    [0, 1],
    [1, 1],
    [1, 1],
  ]) {
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    await moment();
    expect(closed()).toEqual(expected);
  }
  expect(place()).toBe(1);
});

it('waits behind the pages that were opened from an inner page, while the traveller steps among them', async () => {
  const { close, left } = open();
  for (const _ of [1, 2]) TestBed.inject(BrowserHistory).pushState(null, '', '');
  for (const _ of [1, 2]) {
    history.back();
    await moment();
    expect(close).not.toHaveBeenCalled();
  }
  history.back();
  await left;
  expect(close).toHaveBeenCalledOnce();
});

it('still closes an inner page by the way back when the page below has become another one', async () => {
  const { close, left } = open();
  await TestBed.inject(InnerPages).exchangeBelow(async () =>
    TestBed.inject(BrowserHistory).replaceState({ other: true }, '', ''),
  );
  expect(close).not.toHaveBeenCalled();
  history.back();
  await left;
  expect([close.mock.calls.length, history.state]).toMatchObject([1, { other: true }]);
});
