import { TestBed } from '@angular/core/testing';
import { BrowserHistory } from './browser-history';

it('takes the next step although the one before never arrived', async () => {
  const steps = TestBed.inject(BrowserHistory);
  const { place } = steps.entry;
  steps.pushState(null, '', location.href);
  void steps.goTo(place + 9);
  await steps.goTo(place);
  expect(steps.entry.place).toBe(place);
});
