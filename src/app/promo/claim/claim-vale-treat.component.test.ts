/*
 * Claims a benefit through the page and checks the sheet that reports the outcome, the way back
 * and the number of requests. `open` first fetches the treats from the simulated airline and puts
 * them into the page state, which has to happen before the page is shown.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { arrivesAt, provideAnyPage, startSession } from '../../../testing/visitor';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { VALE_TREAT } from '../../travel/vale-treat';
import { ClaimValeTreatComponent } from './claim-vale-treat.component';

const airline = useAirline();
const pass = { Email: 'sari@skyvale.test', PerkPassId: 'PERK-KOPI' };

async function open() {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  await startSession('member');
  const valeTreats = await firstValueFrom(
    TestBed.inject(BookingFromRecordLocatorService).getClaimPerkPass(pass),
  );
  TestBed.inject(PageStateService).merge(VALE_TREAT, { valeTreats });
  const page = await show(ClaimValeTreatComponent);
  // Watches from here on, so the requests that prepared the page aren't counted.
  const claims = watchRequests();
  const sheet = () =>
    vi.waitFor(() => {
      // Searched in the whole document, since the sheet isn't part of the page's own element.
      const found = document.querySelector('claim-vale-treats-modal');
      expect(found).toBeTruthy();
      return found!;
    });
  // Waits until the sheet is gone, so that the next `sheet()` can't find the old one.
  const close = async () => {
    (await sheet()).querySelector('ion-button')!.click();
    await vi.waitFor(() => expect(document.querySelector('claim-vale-treats-modal')).toBeNull());
  };
  return { page, sheet, close, claims: () => claims(/\/ClaimPerkPass/).length };
}

it('lets a member try again after a failure, and leads away after the claim', async () => {
  // Only the first claim fails, so the same button succeeds at the second tap.
  airline().faults.add({ path: '/ClaimPerkPass', status: 500, times: 1 });
  const { page, sheet, close, claims } = await open();
  await page.tap('ion-footer ion-button');
  expect((await sheet()).textContent).toContain('Cant Claim');
  await close();
  expect(page.all('app-page-header button')).toHaveLength(1);

  await page.tap('ion-footer ion-button');
  expect((await sheet()).textContent).toContain('25%');
  // After the claim the header has no button any more, and closing the sheet leads on to the
  // booking page.
  expect(page.all('app-page-header button')).toHaveLength(0);
  await close();
  await arrivesAt('/members/book');
  expect(claims()).toBe(2);
});

it('knows a claim whose answer got lost', async () => {
  // The airline takes the claim, but its answer is lost and the page gets a 504. It must show the
  // benefit all the same, not a failure.
  airline().faults.add({ path: '/ClaimPerkPass', status: 504, losesAnswer: true });
  const { page, sheet } = await open();
  await page.tap('ion-footer ion-button');
  expect((await sheet()).textContent).toContain('25%');
});

it('shows a claimed benefit to whoever has gone on, and leaves them there', async () => {
  const { page, close } = await open();
  // Clicks without waiting for the page to settle, so that the member leaves while the claim is
  // still under way.
  page.all('ion-footer ion-button')[0]!.click();
  await TestBed.inject(Router).navigateByUrl('/members/inbox');
  await close();
  // Gives a mistaken move to the booking page time to happen before the address is checked.
  await page.settle();
  expect(TestBed.inject(Router).url).toBe('/members/inbox');
});

it('claims nothing for another member', async () => {
  await open();
  // The session belongs to one member and the request names another, which the simulated airline
  // refuses with 400.
  const claim = TestBed.inject(BookingFromRecordLocatorService).claimPerkPass({
    ...pass,
    Email: 'budi@skyvale.test',
  });
  await expect(firstValueFrom(claim)).rejects.toMatchObject({ status: 400 });
});
