import { readConfig } from '../config/read.ts';
import { nameBooking, signInFor } from './support/addresses.ts';
import { button } from './support/controls.ts';
import { fakePhone, tell } from './support/fake-phone.ts';
import { expect, test } from './support/test.ts';

/** Somebody on a new device, a guest, a member, and a member whose session can't be renewed any more. */
const visitors = ['new', 'guest', 'member', 'ended'] as const;

interface Link {
  address: string;
  /** How a phone tells the app of the link. Others are opened in a browser. */
  by?: 'App.appUrlOpen' | 'Messaging.pushTap';
  /** A text on the page that opens. */
  shows: RegExp;
  /** Whether the welcome page comes first on a new device. */
  isGuarded?: true;
  /** Where the link leads those for whom it isn't the address itself. */
  leads?: Partial<Record<(typeof visitors)[number], string>>;
}

const history = '/members/account/transaction-history';
const everybody = (to: string) => ({ new: to, guest: to, member: to, ended: to });
const search = 'from=SUB&to=LOP&trip=OneWay';

const links: Link[] = [
  { address: '/public-itinerary?pnr=<return>', shows: /Booking Code/ },
  {
    address: '/itinerary-retail?pnr=<return>',
    shows: /Booking Code/,
    leads: everybody('/public-itinerary?pnr=<return>'),
  },
  { address: '/public/boarding-pass/print-boarding?pnr=<checkedIn>', shows: /Hi MRS Sari/ },
  { address: '/public-itinerary/trackingbag?pnr=<inTheAir>', shows: /Tag Number/ },
  {
    address: history,
    isGuarded: true,
    shows: /Transaction History|Login or Register/,
    leads: { new: signInFor(history), guest: signInFor(history), ended: signInFor(history) },
  },
  {
    address: '/public/checkin-customer',
    isGuarded: true,
    by: 'App.appUrlOpen',
    shows: /Find My Booking/,
    leads: { member: '/members/checkinhome' },
  },
  {
    address: `/public/bookcustomer?${search}`,
    isGuarded: true,
    by: 'App.appUrlOpen',
    shows: /Surabaya.*Lombok/s,
    leads: { member: `/members/book?${search}` },
  },
  {
    address: `/valeapplink?${search}&type=BOOK`,
    by: 'App.appUrlOpen',
    shows: /Surabaya to Lombok/,
    leads: {
      new: '/public/schedulecustomer',
      guest: '/public/schedulecustomer',
      member: '/members/book/schedule',
      ended: '/public/schedulecustomer',
    },
  },
  { address: '/inbox/inbox-detail?id=2', by: 'Messaging.pushTap', shows: /Last month’s sale/ },
];

for (const visitor of visitors)
  test.describe(`Links, for ${visitor === 'new' ? 'somebody new' : `a ${visitor} visitor`}`, () => {
    test.use({ firstStart: visitor === 'new' });

    for (const { address, by, shows, leads, isGuarded } of links)
      test(address, async ({ page, context, airline, now, signInAs }) => {
        if (by) await fakePhone(context);
        if (visitor === 'member' || visitor === 'ended') await signInAs('sari@skyvale.test');
        // No session outlives the airline's restart.
        if (visitor === 'ended') await airline.restart(now);

        const link = await nameBooking(address, airline);
        await page.goto(by ? '/' : link);
        const [welcome, relogin] = [button(page, 'Prepare for TAKE-OFF'), button(page, 'Relogin')];
        if (by) {
          // On a phone, the home opens first.
          if (visitor === 'new') await expect(welcome).toBeVisible();
          if (visitor === 'ended') await expect(relogin).toBeVisible();
          const push = { gcm_webUrl: `https://${readConfig().memberWebHost}${link}` };
          await tell(page, by, { url: `https://localhost${link}`, ...push });
        }
        if (visitor === 'new' && isGuarded) {
          await expect(page).toHaveURL(`/welcome?redirect=${encodeURIComponent(link)}`);
          await welcome.click();
        }
        // Only members' pages ask for a sign-in.
        if (visitor === 'ended' && address === history) await relogin.click();
        await expect(page.locator('ion-app')).toContainText(shows);
        await expect(page).toHaveURL(await nameBooking(leads?.[visitor] ?? address, airline));
      });
  });

test('a link activates an account also while the session of another member has ended', async ({
  page,
  context,
  airline,
  now,
  signInAs,
}) => {
  await fakePhone(context);
  await signInAs('sari@skyvale.test');
  await airline.restart(now);
  await airline.ask('/api/account/SendEmailActiveMember?email=putri@skyvale.test');
  const { link } = await airline.mailTo('putri@skyvale.test');
  await page.goto('/');
  await expect(button(page, 'Relogin')).toBeVisible();
  await tell(page, 'App.appUrlOpen', { url: link });
  await expect(page.getByText('Your activation success')).toBeVisible();
  // The link works only once: nothing may follow it again.
  await page.waitForLoadState('networkidle');
  await expect(page.getByText('Your activation success')).toBeVisible();
});
