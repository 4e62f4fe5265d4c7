/*
 * Follows a single booking from purchase through extras, rescheduling, check-in, live tracking and
 * rating, once as a guest and once as a signed-in member. The steps depend on each other: `code`
 * from the first payment finds the booking everywhere afterwards, and `spent` grows with each
 * payment, so no step can be moved or left out on its own. After the last payment, `skipTo`
 * carries the clock along the departure time that the airline reports, since rescheduling has
 * moved it. What the screen shows is compared with the airline's own record along the way.
 */
import type { Page } from '@playwright/test';
import type { TripRating } from '../contract/trips.ts';
import { acceptConditions, choice } from './support/check-in.ts';
import { button, press } from './support/controls.ts';
import {
  addBag,
  addExtra,
  answerSeatOffer,
  finish,
  goToHub,
  hub,
  leaveForPayment,
  takeSeat,
} from './support/extras.ts';
import { itinerary, openItinerary } from './support/itinerary.ts';
import { askForBooking } from './support/lookup.ts';
import { arriveAtItinerary, payByCard, total } from './support/payment.ts';
import { expect, test } from './support/test.ts';

const member = 'sari@skyvale.test';

/** The addresses of the home page and of the trips. */
const roads = {
  guest: { home: '/public/homecustomer', trips: '/public/mybookingcustomertab' },
  member: { home: '/members/home', trips: '/members/activity' },
};

/**
 * Cards on pages that are in the DOM but not showing don't count, so a click can't go to one of
 * them.
 */
const tripCard = (page: Page, words: string | RegExp) =>
  page.locator('app-trip-card:visible').filter({ hasText: words });

/**
 * Turns '1,250,000' into 1250000. The text may hold nothing but digits and commas: a currency sign
 * would give NaN, which equals no sum of the airline.
 */
const rupiah = (figure: string) => Number(figure.replaceAll(',', ''));
/**
 * The way back, 1250000 to '1,250,000'. The locale is fixed, so the commas stay also in the run
 * whose language is Indonesian.
 */
const written = (amount: number) => amount.toLocaleString('en-US');

for (const [who, { home, trips }] of Object.entries(roads))
  test.describe(who, () => {
    // `test.use` holds for the whole group, so the guest's language and the member's desktop
    // window don't reach each other's run.
    if (who === 'guest') test.use({ language: 'id-ID' });
    else test.use({ viewport: { width: 1280, height: 800 }, isMobile: false, hasTouch: false });

    test(`one life of a ${who}’s booking, at the airline’s prices`, async ({
      page,
      airline,
      signInAs,
      skipTo,
      expectAccessible,
    }) => {
      // Each of its steps is as long as another journey.
      test.setTimeout(300_000);
      // A running sum, because the airline's `totalCost` covers the whole booking while the screen
      // asks only for what is still due. After 1,000,000 and then 150,000, it has to be 1,150,000.
      let spent = 0;

      /** Pays the amount on the screen, which must also be that of the gateway and of the airline. */
      const pay = async (): Promise<string> => {
        // Read first, since paying leads away from the screen with the amount.
        spent += rupiah(await total(page).innerText());
        const code = await payByCard(page);
        expect(await arriveAtItinerary(page)).toBe(code);
        expect((await airline.find(code)).bookingSum).toEqual({ totalCost: spent, balanceDue: 0 });
        // The details list the prices, which add up to the same amount.
        await button(itinerary(page), /Jakarta to Denpasar/)
          .last()
          .click();
        const prices = page.locator('app-flight-itinerary-payment-detail');
        await expect(prices.locator('p', { hasText: 'Grand Total' })).toContainText(written(spent));
        await button(prices, 'Back').click();
        // Waits until the details are gone, so that the next step meets the itinerary alone.
        await expect(prices).toHaveCount(0);
        return code;
      };

      await (who === 'member' ? signInAs(member) : page.goto('/public/bookcustomer'));
      await goToHub(page, { from: 'CGK', to: 'DPS' });
      await addExtra(page, 'Seat Selection');
      await takeSeat(page);
      await finish(page, 'app-mmb-seat');
      await addExtra(page, 'Insurance');
      await page.getByRole('checkbox', { name: /Rorizo Vavo/ }).click();
      await finish(page, 'app-mmb-insurance', /done/i);
      await leaveForPayment(page);
      const code = await pay();

      await page.goto(trips);
      await tripCard(page, '02 Mar 2027').click();
      expect(await arriveAtItinerary(page)).toBe(code);
      await button(itinerary(page), 'You can add, seat, meal, insurance, etc').click();
      await answerSeatOffer(page);
      // Matches '10kg' and '10 KG', but not '110 kg'. The same bag is looked for as `XB10` after
      // the rescheduling.
      await addBag(page, /\b10 ?kg/i);
      // Looking at the flights doesn't change the choice.
      await button(hub(page), 'View Trip Summary').click();
      const summary = page.locator('app-trip-summary');
      await expect(summary).toContainText('ZV');
      // The code in the address leads back to the booking after a reload.
      await expect(page).toHaveURL(new RegExp(`/trip-summary.*\\?pnr=${code}`));
      await button(summary, 'Back').click();
      await expect(summary).toHaveCount(0);
      await leaveForPayment(page);
      await pay();

      await button(itinerary(page), 'Reschedule').click();
      const change = page.locator('app-reschedule');
      await change.getByRole('checkbox').click();
      await button(change, /^Date/).click();
      await page.locator('[data-day="2027-03-05"]').click();
      await press(page, 'Done');
      await press(change, 'Search');
      await button(page.locator('app-journey-card'), /IDR/).first().click();
      await button(page, 'Setuju').click();
      await press(page, 'Next');
      await pay();

      // Asked for only after the change is paid, so that `std` is the new departure and the extras
      // are those that came along to the new flight.
      const { std, paxSSRs } = (await airline.find(code)).journeys[0]!.segments[0]!;
      expect(std).toMatch(/^2027-03-05/);
      expect(paxSSRs.map(({ ssrCode }) => ssrCode)).toContain('XB10');
      // `std` carries no offset, so Jakarta's is added. Otherwise the machine's own time zone
      // would decide. For a departure at 08:00 on 5 March, -12 gives 20:00 on 4 March.
      const hoursAfterDeparture = (hours: number) => new Date(Date.parse(`${std}+07:00`) + hours * 3_600_000);

      await skipTo(hoursAfterDeparture(-12));
      if (who === 'member') {
        // Days later, on another device.
        await page.evaluate(() => [localStorage, sessionStorage].forEach((storage) => storage.clear()));
        await signInAs(member);
      }
      await openItinerary(page, code);
      await button(itinerary(page), 'Check-in').click();
      await acceptConditions(page);
      await choice(page).getByRole('checkbox').click();
      await press(choice(page), 'Done');
      await press(page, 'See Boarding Pass');
      await press(page, 'OK, Got It');
      await button(page.locator('app-boarding-pass'), 'Boarding pass').click();
      await expect(page.locator('app-flight-boarding-pass-print-boarding')).toContainText(code);

      await skipTo(hoursAfterDeparture(0.5));
      await page.goto(home);
      await press(page.locator('app-tile-grid'), 'Tracking');
      const { lastName } = (await airline.find(code)).passengers[0]!.names[0]!;
      await askForBooking(page, { code, lastName });
      await button(page, /CGK.*DPS/).click();
      await expect(button(page, 'Live Tracking')).toBeVisible();

      await skipTo(hoursAfterDeparture(3));
      await page.goto(trips);
      await press(page, 'Past Trips');
      // After the change, the card is known by its code or by the new date, no longer by 02 Mar.
      await button(tripCard(page, new RegExp(`${code}|05 Mar 2027`)), 'Rating now ?').click();
      await button(page, 'CGK to DPS').click();
      await press(page, 'Rate Now');
      // Counted from zero, so this is the fourth radio button, which the airline must report as a
      // rate of 4.
      await page.getByRole('radio').nth(3).check();
      await press(page, 'Punctuality');
      await page.getByRole('textbox', { name: 'Tell us what happened?' }).fill('An hour late');
      await expectAccessible();
      await press(page, 'Send Your Rate');
      // Also makes sure that the rating has been sent before the airline is asked for it.
      await expect(page.getByRole('heading', { name: 'Thank You' })).toBeVisible();
      const ratings = `/api/common/GetRateTrips?PNR=${code}&Departure=CGK&Arrival=DPS`;
      // The list must hold exactly one rating, though that may have further fields. Punctuality
      // was pressed and takes the rate of 4, while `isFnB` was left alone and stays 0.
      expect(await airline.ask<TripRating[]>(ratings)).toMatchObject([
        { rate: 4, isPunctuality: 4, isFnB: 0, remarks: 'An hour late' },
      ]);
    });
  });
