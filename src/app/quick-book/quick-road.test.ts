/*
 * Follows a guest's quick booking from the calendar to the payment page and checks that the days,
 * party and class picked at the start arrive there. The stores are the real ones, but the opening
 * of sheets is replaced: the first sheet is rendered and tapped through, the second is answered at
 * once. The steps depend on each other, as the checkout can only be entered with what the calendar
 * handed over.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { show } from '../../testing/show';
import { arrivesAt, provideAnyPage, startSession } from '../../testing/visitor';
import { RouteService } from '../api/route.service';
import { clock } from '../core/dates/clock';
import { OpenSheet } from '../core/overlays/open-sheet';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { provideCore } from '../core/provide-core';
import { I18nService } from '../core/texts/i18n.service';
import { FLIGHT_PURCHASE } from '../payment/purchase/hold-request';
import { BestPriceStore } from './checkout/best-price.store';
import { BookingSteps } from './checkout/booking-steps.service';
import { confirmedSheet } from './checkout/sample-party';
import { HomeQuickbookStore } from './home/home-quickbook.store';
import { guestQuickbookHome, provideQuickbookHome } from './home/quickbook-home';

/**
 * The days tapped below are fixed, 10 and 14 March 2027, so the clock has to stand before them.
 */
const now = '2027-03-01T03:00:00Z';
useAirline({ now });
beforeEach(() => clock.set(now));
afterEach(() => clock.reset());

it('leads from the calendar to the payment of the very trip that was picked on it', async () => {
  const close = vi.fn<OpenSheet['close']>();
  TestBed.configureTestingModule({
    providers: [
      ...[provideCore(), provideAnyPage(), provideQuickbookHome(guestQuickbookHome)],
      ...[HomeQuickbookStore, BestPriceStore, BookingSteps],
      { provide: OpenSheet, useValue: { close } },
    ],
  });
  await startSession('guest');
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  // The two answers are used up in the order of the calls, so another sheet opened in between
  // would get the wrong one.
  vi.spyOn(TestBed.inject(Overlays), 'sheet')
    .mockImplementationOnce(async (_opener, screen, inputs) => {
      // The chip leads to the passengers' step. There the first plus makes two adults, and the
      // first `ion-button` saves.
      const { all, tap } = await show(screen, inputs);
      await tap('.chip');
      await tap('[aria-label="One more"]');
      await tap('button.premium');
      await tap('ion-button');
      // The switch has to come before the days, because turning it drops those already picked.
      all('ion-toggle')[0]!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
      await tap('[data-day="2027-03-10"]');
      await tap('[data-day="2027-03-14"]');
      await tap('ion-button');
      // The sheet ends with `close(role, data)`, which becomes the result that its opener awaits.
      const [role, data] = close.mock.lastCall!;
      return { role, data };
    })
    .mockImplementationOnce((_opener, _screen, inputs) => Promise.resolve(confirmedSheet(inputs)));

  const [bali] = await firstValueFrom(
    TestBed.inject(RouteService).getNewFeaturedDestination({ dep: 'CGK', size: 1000, row: 0 }),
  );
  await TestBed.inject(HomeQuickbookStore).showCalendar(bali!);
  await arrivesAt('/quicbook/bestprice');
  const checkout = TestBed.inject(BestPriceStore);
  await checkout.enter();
  // The selection holds the cabin's name, while the search must carry its code.
  expect(checkout.checkout()!.search).toMatchObject({ ProductClass: 'CE', TripInfo: 'Domestic' });
  await checkout.confirmBestPrice();

  await arrivesAt('/quickbook/payment');
  const { booking } = TestBed.inject(PageStateService).read(FLIGHT_PURCHASE)!.dataBooking.bookingInfo;
  expect(booking.passengers).toHaveLength(2);
  // The first ten characters of `std` are the date. The way back has to start in DPS, four days
  // after the way out.
  expect(
    booking.journeys.map(({ segments: [first] }) => `${first!.departureStation} ${first!.std.slice(0, 10)}`),
  ).toEqual(['CGK 2027-03-10', 'DPS 2027-03-14']);
});
