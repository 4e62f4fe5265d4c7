/*
 * Tests which banners a home shows, first the rule for a single banner against a fixed time, then
 * the whole way from the answer to the signal. The second part runs against the test airline,
 * except where a case puts its own answer in place of `fetch`.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { ContentBanner } from 'contract/content';
import { useAirline } from '../../../testing/airline';
import { provideAnyPage } from '../../../testing/visitor';
import { provideCore } from '../../core/provide-core';
import { injectBanners, isBannerCurrent } from './banners';
import { ContentManagementService } from './content-management.service';

/**
 * This is 02:59:59 in UTC, one second before `now`, although its clock time looks later. Comparing
 * the strings instead of the moments would fail.
 */
const before = '2026-03-01T09:59:59+07:00';
const now = '2026-03-01T03:00:00Z';
/**
 * A single millisecond after `now`, which is enough to be inside the window.
 */
const after = '2026-03-01T03:00:00.001Z';

it.each<[string, Partial<ContentBanner>, boolean]>([
  ['inside its window', {}, true],
  ['without an end', { dateEnd: undefined }, true],
  ['switched off', { isActive: false }, false],
  ['beginning this second', { dateStart: now }, false],
  ['ending this second', { dateEnd: now }, false],
  ['without a start', { dateStart: undefined }, false],
  ['with an end of null', { dateEnd: null }, false],
  ['with an unreadable start', { dateStart: 'soon' }, false],
])('a banner %s', (_, change, shows) => {
  // `change` is spread last, so even an explicit undefined replaces the default. That is how a
  // missing end, which shows, is told from an end of null, which doesn't.
  const banner = { name: '', path: '', isActive: true, dateStart: before, dateEnd: after, ...change };
  expect(isBannerCurrent(banner, now)).toBe(shows);
});

describe('the banners of a home', () => {
  useAirline();
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] }));

  it('are those of today, in the order of the airline', async () => {
    const banners = TestBed.runInInjectionContext(() => injectBanners('PWA_MEMBER'));
    await vi.waitFor(() =>
      expect(banners()?.map(({ name }) => name)).toEqual([
        'Your miles go further',
        'The islands are calling',
        'Check in from your sofa',
      ]),
    );
  });

  it.each([{ statusCode: 0, data: [{ isActive: true, dateStart: before }] }, null])(
    'are none when the answer is %j',
    async (answer) => {
      // Builds a new response for each call, since a body can be read only once and two requests
      // follow.
      globalThis.fetch = async () => Response.json(answer);
      const request = TestBed.inject(ContentManagementService).getBannerByCode('PWA_B2C');
      // The service fails with the answer itself, even if that is null. The signal below turns the
      // same failure into an empty list.
      await expect(firstValueFrom(request)).rejects.toEqual(answer);
      const banners = TestBed.runInInjectionContext(() => injectBanners('PWA_B2C'));
      await vi.waitFor(() => expect(banners()).toEqual([]));
    },
  );
});
