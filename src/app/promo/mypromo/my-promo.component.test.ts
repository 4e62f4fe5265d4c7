/*
 * Checks where a tap on a programme leads under each of the two menus: to a search with promotion
 * data, or to the airline's web page. Both cases sign in a member first, so that the menu alone
 * makes the difference.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { arrivesAt, entryState, provideAnyPage, startSession } from '../../../testing/visitor';
import { provideCore } from '../../core/provide-core';
import { SystemBrowser } from '../../platform/system-browser';
import { MyPromoComponent } from './my-promo.component';
import { memberMenu, PROMO_MENU, publicMenu } from './promo-menus';

useAirline();

async function open(menu: typeof memberMenu) {
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), { provide: PROMO_MENU, useValue: menu }],
  });
  await startSession('member');
  // Records the addresses and keeps a real browser from opening.
  const visit = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockResolvedValue(true);
  const page = await show(MyPromoComponent);
  return { page, visit };
}

it('leads a member to a search that knows the programme', async () => {
  const { page, visit } = await open(memberMenu);
  // Counted from 0, so this is "My DUO", whose type and code are expected below.
  await page.tap('nav button', 1);
  await arrivesAt('/members/book');
  expect(entryState()).toMatchObject({
    triggerCovidPopUp: true,
    promoData: { type: 'Duo', code: 'QQKKF' },
  });
  expect(visit).not.toHaveBeenCalled();
});

it('only tells of the programmes on the public page, whoever is signed in', async () => {
  const { page, visit } = await open(publicMenu);
  // The third programme, "Kinfolk Pack", whose page is added to the airline's site.
  await page.tap('nav button', 2);
  expect(visit.mock.calls).toEqual([['https://www.skyvale.test/en/kinfolkpack-promo']]);
});
