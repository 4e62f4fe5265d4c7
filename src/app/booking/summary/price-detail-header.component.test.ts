/*
 * Tests the price sheet in two ways: opened from a real header's caret, and rendered alone with
 * inputs taken from a sold sample trip. showTrip() signs in, sells, reads the booking back and
 * hands its parts to showSheet(), which renders the component. The expected amounts come from the
 * booking's own total, so the tests hold whatever the fares are.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { show } from '../../../testing/show';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { CurrencyService } from '../../core/money/currency.service';
import { showFigure } from '../../core/money/figure.pipe';
import { ownOrganisation } from '../../core/session/auth-credentials';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { provideCore } from '../../core/provide-core';
import { provideRouter } from '@angular/router';
import { HeaderComponent } from '../../shared/header/header.component';
import { PRICE_DETAIL } from '../../shared/header/price-detail-source';
import { SampleTrip } from '../../travel/sample-trip';
import { priceDetailSource } from './price-detail-source';
import { PriceDetailHeaderComponent } from './price-detail-header.component';

const airline = useAirline();

// The header reaches the sheet through PRICE_DETAIL, a function that answers with a promise. Here
// it resolves at once to the real source, so the caret opens the real sheet.
beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideRouter([]),
      { provide: PRICE_DETAIL, useValue: async () => priceDetailSource },
    ],
  }),
);
// A session kept in storage would otherwise carry over into the next test.
afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

async function showSheet(inputs: Record<string, unknown>) {
  const { fixture, element: sheet, read } = await show(PriceDetailHeaderComponent, inputs);
  return { fixture, sheet, read };
}

/**
 * Signs in before selling, then uses the sale's Signature to read the booking. The extra inputs
 * are spread last, so a test can replace a default, as with a mileageSum of null.
 */
async function showTrip(more: Record<string, unknown> = {}) {
  await firstValueFrom(TestBed.inject(AuthenticationService).loginB2c());
  const { Signature } = (await TestBed.inject(SampleTrip).sell()).requestBooking;
  const record = await firstValueFrom(
    TestBed.inject(BookingFromRecordLocatorService).getBookingFromState(Signature),
  );
  const { journeys, passengers, bookingSum } = record.bookingInfo.booking;
  const mileageSum = { redeemMiles: 100, redeemMilesTotal: 800 };
  const shown = await showSheet({
    journeysItem: journeys,
    passengersItem: passengers,
    bookingSum,
    mileageSum,
    ...more,
  });
  return { ...shown, total: bookingSum.totalCost };
}

it("opens from a header's caret with the session's booking, and closes from its own header", async () => {
  await firstValueFrom(TestBed.inject(AuthenticationService).loginB2c());
  await TestBed.inject(SampleTrip).sell();
  // This header is given no booking, so what the sheet shows has to come from the session.
  const header = TestBed.createComponent(HeaderComponent);
  for (const input of ['isShowFlightCost', 'isShowPrice', 'isShowIconCaretDown'])
    header.componentRef.setInput(input, true);
  await header.whenStable();
  // Looked up anew at each call, and in the whole document, because the sheet comes and goes and
  // is not a child that the test holds.
  const sheet = () => document.querySelector('app-price-detail-header');

  document.querySelector<HTMLElement>('.cost button')!.click();
  await vi.waitFor(() => expect(sheet()?.textContent).toContain('Jakarta - Denpasar, Bali'));
  expect(sheet()?.textContent).toContain(showFigure(await TestBed.inject(SampleTrip).total()));

  sheet()!.querySelector<HTMLElement>('app-page-header button')!.click();
  await vi.waitFor(() => expect(sheet()).toBeNull());
});

it('rewrites every amount when the currency changes', async () => {
  const { fixture, sheet, read, total } = await showTrip();
  expect(read('.grand-total app-price b')).toEqual([showFigure(total)]);

  const currency = TestBed.inject(CurrencyService);
  currency.init('IDR', ['IDR', 'USD']);
  currency.currency = 'USD';
  // The shown currency follows the chosen one with a delay. Comparing amounts before it has
  // changed would still find the old rate.
  await vi.waitFor(() => expect(currency.shownCurrency).toBe('USD'));
  await fixture.whenStable();
  expect(read('.grand-total app-price b')).toEqual([showFigure(total * currency.getRateValue)]);
  // The fee is 75,000 in IDR, so it has to pass through the same rate as the total.
  expect(read('.lines p')).toContain(`TrailMiles Fee USD ${showFigure(75_000 * currency.getRateValue)}`);
  expect(sheet.textContent).not.toContain('IDR');
});

it('shows labels without amounts to who may not see the price', async () => {
  const { sheet, read } = await showTrip({ dataOther: { allowSeePrice: false } });
  // The miles fee keeps its amount even when prices are hidden, which is why exactly one IDR is
  // left in the sheet below.
  expect(read('.lines p')).toEqual(expect.arrayContaining(['2 x basic fare', 'TrailMiles Fee IDR 75,000']));
  expect(read('.grand-total')).toEqual(['Grand Total (2 Adult,1 Child,1 Infant)']);
  expect(sheet.textContent.match(/IDR/g)).toHaveLength(1);
});

it('leaves only the totals where the details are hidden', async () => {
  // The rows for miles do not depend on hideDetailFare, so the miles are taken out to leave no
  // lines at all.
  const { read } = await showTrip({ dataOther: { hideDetailFare: true }, mileageSum: null });
  expect(read('.lines')).toEqual([]);
  // One subtotal for the way there and one for the way back.
  expect(read('.sub-total app-price')).toHaveLength(2);
});

it('folds each panel by itself; the miles begin folded', async () => {
  const { fixture, sheet } = await showTrip();
  const headings = [...sheet.querySelectorAll<HTMLElement>('h2 button')];
  const expanded = () => headings.map((heading) => heading.getAttribute('aria-expanded'));
  // The two journeys come first and start open; the miles are third.
  expect(expanded()).toEqual(['true', 'true', 'false']);
  headings[0]!.click();
  // The second panel is left alone, and has to stay open while its neighbours change.
  headings[2]!.click();
  await fixture.whenStable();
  expect(expanded()).toEqual(['false', 'true', 'true']);
});

it("names a member's company on what is booked for it, not on a private booking", async () => {
  const password = airline().world.config.loginTestPass;
  await firstValueFrom(
    TestBed.inject(AuthenticationService).login({ username: 'andi@skyvale.test', password }),
  );
  const credentials = TestBed.inject(CredentialsService);
  // The member is given an empty family list through the getter, so that only the organisation
  // code differs between the two cases.
  vi.spyOn(credentials, 'familyCorpMember', 'get').mockReturnValue({ items: {} });
  const headings = async (organizationCode: string) => {
    const booking = { recordLocator: 'KX7P2M', sourcePOS: { organizationCode } };
    // With nothing but the booking as input, no journeys are priced, and the company's heading is
    // the only h2 that can appear.
    return (await showSheet({ getBooking: { bookingInfo: { booking } } })).read('h2');
  };
  expect(await headings(credentials.activeCredentials!.org_code)).toEqual(['Corporate Information']);
  expect(await headings(ownOrganisation)).toEqual([]);
});
