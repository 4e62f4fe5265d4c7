/*
 * Runs the account page against a simulated airline and checks which figures a member sees, what
 * remains when the profile can't be fetched, and how the card's picture is drawn and saved on a
 * phone. The tests go through `open`, which signs in, navigates, renders the page and then calls
 * by hand the hook that starts the fetch.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { usePhone } from '../../../testing/phone';
import { show } from '../../../testing/show';
import { watchToasts } from '../../../testing/toasts';
import { arrivesAt, entryState, provideAnyPage, startSession } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { I18nService } from '../../core/texts/i18n.service';
import type { AccountEntry } from '../../travel/member-entries';
import { AccountComponent } from './account.component';

const airline = useAirline();

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  // The picture gets a fixed address, so no real object URL is made or released.
  vi.spyOn(URL, 'createObjectURL').mockReturnValue('blob:card');
  vi.spyOn(URL, 'revokeObjectURL').mockReturnValue();
});
afterEach(() => vi.restoreAllMocks());

/**
 * The navigation has to come before `show`, since the page reads its entry state once, while it is
 * constructed.
 */
async function open(
  who: Parameters<typeof startSession>[0],
  { fails = false, ...state }: AccountEntry & { fails?: boolean } = {},
) {
  await startSession(who);
  // Set after the sign-in, so that only later requests meet the fault.
  if (fails) airline().faults.add({ path: 'profileorvane', status: 503 });
  await TestBed.inject(Overlays).preload();
  await TestBed.inject(Router).navigateByUrl('/members/account', { state });
  const page = await show(AccountComponent);
  page.fixture.componentInstance.ionViewWillEnter();
  return page;
}

it('shows a second member nothing of the first, also on a page that is still there', async () => {
  const page = await open('member');
  const figures = () => page.read('h2, .miles b, .progress b');
  // The 11,800 points are 30,000 required less 18,200 collected. The year is left open, as any
  // four digits pass.
  const end = expect.stringMatching(/^11,800 points by 31 Dec \d{4}$/) as string;
  expect(figures()).toEqual(['Sari Wulandari', '24,650', 'Qualify for Zenith', '18,200', '30,000', end]);

  // The second member signs in while the page stays rendered. `ionViewWillEnter` isn't called
  // again, so the figures have to follow the session by themselves.
  await startSession('budi@skyvale.test');
  await page.settle();
  expect(figures()).toEqual(['Budi Santoso', '', 'No TrailMiles card yet']);
  expect(page.all('.member img')[0]!.getAttribute('src')).toContain('newbie');
});

it('promises no next tier to who has the highest', async () => {
  const page = await open('andi@skyvale.test');
  expect(page.read('h2, .progress')).toEqual(['Andi Pratama']);
});

it("shows what the device remembers when the airline doesn't answer, and asks to activate the card", async () => {
  const toasts = watchToasts();
  const page = await open('ratna@skyvale.test', { fails: true });
  // The toast comes in spite of the failed fetch, because the store looks at the status of the
  // remembered card afterwards.
  await vi.waitFor(() => expect(toasts()).toEqual([expect.stringContaining('Activate your TrailMiles')]));
  expect(page.read('.miles b')).toEqual(['500']);
});

it('opens on the miles after a page that wishes so, and searches with them', async () => {
  const page = await open('member', { currentSegment: 'miles' });
  // Index 2 is the third row, the one that hands over `useTrailMiles`.
  await page.tap('account-trail-miles button', 2);
  await arrivesAt('/members/book');
  expect(entryState()).toMatchObject({ useTrailMiles: true });
});

describe('the card on a phone', () => {
  const phone = usePhone();
  // Searches the whole document and not just the page, and waits, since the sheet's code is
  // imported only when it is needed.
  const tap = async (selector: string) =>
    (await vi.waitUntil(() => document.querySelector<HTMLElement>(selector))).click();

  it('is drawn, and saved under the name of its owner', async () => {
    const toasts = watchToasts();
    const page = await open('member');
    await page.tap('.member button');
    await tap('app-view-card-modal ion-button');
    await vi.waitFor(() => expect(toasts()).toEqual(['Image saved successfully']));
    expect(phone().callsOf('Filesystem.writeFile')).toEqual([
      expect.objectContaining({
        path: 'Download/sari@skyvale.test_miles_card.png',
        data: expect.stringMatching(/^iVBOR/) as string,
      }),
    ]);

    // From here on writing fails. The sheet stayed open after the first save, so its button can be
    // tapped again.
    phone().answers['Filesystem.writeFile'] = () => Promise.reject(new Error('full'));
    await tap('app-view-card-modal ion-button');
    await vi.waitFor(() => expect(toasts().at(-1)).toBe('Oops!, Error occurred when saving image'));
  });

  // The first member has no card, so no picture is requested. The second has one, and the fault
  // makes the request fail.
  it.each([
    ['budi@skyvale.test', 'account.no_card'],
    ['member', 'Oops! Error occurred when generating card. Please try again.'],
  ] as const)('of %s that is not to be had is missed with a word', async (who, word) => {
    const toasts = watchToasts();
    const page = await open(who);
    airline().faults.add({ path: 'GenerateCard', status: 503 });
    await page.tap('.member button');
    await vi.waitFor(() => expect(toasts().at(-1)).toBe(word));
    // Save is the label of the sheet's button, so its absence shows that no sheet was opened.
    expect(wordsOf(document.body)).not.toContain('Save');
  });
});
