/*
 * Tests the history with real steps of the browser, which arrive later as popstate events. Each
 * test adds its own entries first, so that a step back stays within the page, and then checks
 * where the steps have led.
 */
import { TestBed } from '@angular/core/testing';
import { BrowserHistory } from './browser-history';

it('takes the next step although the one before never arrived', async () => {
  const steps = TestBed.inject(BrowserHistory);
  const { place } = steps.entry;
  steps.pushState(null, '', location.href);
  // No entry lies that far ahead, so no popstate comes. The next step has to wait until the timer
  // in `goTo` gives up, about a second.
  void steps.goTo(place + 9);
  await steps.goTo(place);
  expect(steps.entry.place).toBe(place);
});

const arrival = () => new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));

it('takes two steps for one when the second comes before the first is taken back', async () => {
  const steps = TestBed.inject(BrowserHistory);
  for (const _ of [1, 2]) steps.pushState(null, '', location.href);
  const { place } = steps.entry;
  const router = vi.fn();
  steps.onPopState(router);
  steps.cover(() => {});
  addEventListener('popstate', () => steps.back(), { once: true });
  steps.back();
  await arrival();
  // Waits in line behind the step that undoes the first one, so the places are settled when it
  // resolves.
  await steps.goTo(place);
  expect([steps.entry.place, router.mock.calls]).toEqual([place, []]);
});

it('closes by the next step what opened while the last one was taken back', async () => {
  const steps = TestBed.inject(BrowserHistory);
  steps.pushState(null, '', location.href);
  const closeSecond = vi.fn();
  steps.cover(() => void steps.cover(closeSecond));
  steps.back();
  await arrival();
  // The first arrival is the step back, the second is its undoing, which must not reach the new
  // layer.
  await arrival();
  expect(closeSecond).not.toHaveBeenCalled();
  steps.back();
  await vi.waitFor(() => expect(closeSecond).toHaveBeenCalledOnce());
});

it('finds a page that took the place of another under all entries of that', async () => {
  const steps = TestBed.inject(BrowserHistory);
  steps.pushState(null, '', '/members/account');
  const { place } = steps.entry;
  steps.fill();
  steps.replaceState({ opener: 'a guest' }, '', '/public/bookcustomer');
  steps.pushState(null, '', '/public/flight');
  // With a place of 3, `fill` adds entry 4 of page 3, which is then replaced, and the push makes
  // entry 5. Entry 3 still has the old address until the step back renews it.
  await steps.goTo(place);
  expect([location.pathname, steps.getState()]).toEqual([
    '/public/bookcustomer',
    { opener: 'a guest', place, page: place },
  ]);
});
