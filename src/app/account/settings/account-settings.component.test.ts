/*
 * Checks which settings rows appear in a browser and on a phone, and what a sign-out leaves
 * behind. The phone tests run twice, with and without consent to tracking, and compare the calls
 * that reached the phone. `open` signs a member in and navigates before it renders the page.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { usePhone } from '../../../testing/phone';
import { show } from '../../../testing/show';
import { arrivesAt, provideAnyPage, startSession } from '../../../testing/visitor';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { CredentialsService } from '../../core/session/credentials.service';
import { AccountSettingsComponent } from './account-settings.component';

useAirline();

async function open() {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  await startSession('member');
  await TestBed.inject(Router).navigateByUrl('/members/account/settings');
  return show(AccountSettingsComponent);
}

it('offers a refresh in a browser, and three rows that are only read', async () => {
  const page = await open();
  expect(page.read('button b')).toContain('Refresh Application');
  // Rows without an `open` function are rendered as disabled buttons.
  expect(page.read('button:disabled b')).toEqual([
    'Newsletter and promo info',
    'Term conditions',
    'Privacy policy',
  ]);
});

describe('on a phone', () => {
  const phone = usePhone();

  it.each([true, false])(
    'a sign-out is reported with consent (%s), and leaves nothing behind',
    async (isAllowed) => {
      // Stored before the page is opened, so that the consent is settled from the start.
      localStorage.setItem('allowTracking', String(isAllowed));
      const page = await open();
      expect(page.read('button b')).not.toContain('Refresh Application');
      expect(page.read('button b').filter((label) => /^v\.\d/.test(label))).toHaveLength(1);
      // Plants traces of the member in both storages and in the page state, which the sign-out has
      // to clear.
      localStorage.setItem('recent_flight_data_member', '[1]');
      sessionStorage.setItem('last14DaysTripKey', 'LastTrip#1~Bandung');
      const pageState = TestBed.inject(PageStateService);
      pageState.storage = { requestBooking: {} };

      vi.spyOn(TestBed.inject(Overlays), 'confirm').mockResolvedValue(true);
      // The sign-out is in the last group of rows, so the order of the groups matters here.
      await page.tap('app-menu-rows:last-of-type button');
      await arrivesAt('/public/bookcustomer');
      // Waits for code that is still being imported, so that late calls to the phone are counted
      // too.
      await vi.dynamicImportSettled();
      // With consent, other calls may occur beside these two. Without it, not a single one may.
      expect(phone().calls.map(([call]) => call)).toEqual(
        isAllowed ? expect.arrayContaining(['Messaging.trackEvent', 'Messaging.logout']) : [],
      );
      expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(false);
      expect(pageState.storage).toBeNull();
      expect(localStorage.getItem('recent_flight_data_member')).toBeNull();
      expect(sessionStorage.getItem('last14DaysTripKey')).toBeNull();
    },
  );
});
