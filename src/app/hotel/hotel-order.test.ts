/*
 * Tests the way from a chosen room to a paid order by calling the stores and the reviews' `order`
 * functions, without rendering their pages. `SampleHotelBooking` first brings the shared page
 * state to the step a test needs. The steps then read and replace that state under
 * `HOTEL_SEARCHED`, and the checkout takes it as `HOTEL_PAYMENT`, which is there only while the
 * committed order still fits the choices made.
 */
import { TestBed } from '@angular/core/testing';
import type { RedirectCommand } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { CommittedHotelOrder, HotelCheckoutResult, HotelSearchRequest } from 'contract/hotel';
import { of } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { signIn } from '../../testing/payment-step';
import { watchToasts } from '../../testing/toasts';
import { HotelService } from '../api/hotel.service';
import { dayFromNow } from '../core/dates/calendar';
import { PageStateService } from '../core/page-state/page-state.service';
import { PayChain } from '../payment/steps/engine/pay-chain.service';
import { HOTEL_PAYMENT } from '../travel/payment/hotel-payment';
import { HOTEL_SEARCHED, recentHotelBookings, ROOM_ORDERED } from './booking-state';
import { ContactDetailStore } from './contact/contact-detail.store';
import { injectHotelFailure } from './hotel-failure';
import { ListHotelStore } from './list/list-hotel.store';
import { needsBooking } from './needs-booking';
import { preview, type Review, review } from './review/reviews';
import { ChooseRoomStore } from './rooms/choose-room.store';
import { SampleHotelBooking } from './sample-booking';

const airline = useAirline();

const pageState = () => TestBed.inject(PageStateService);
const state = () => pageState().read(HOTEL_SEARCHED)!;

beforeEach(() => signIn('member'));
// Recent bookings are kept in `localStorage` and checkouts in `sessionStorage`, so either would
// spoil the counts and keys that the next test looks at.
afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/** Does what the page's button does, without the navigation. */
async function press(page: Review): Promise<void> {
  // The outer call needs the injection context. The function it returns runs later, outside of it.
  const order = TestBed.runInInjectionContext(() => page.order!());
  // The state is replaced only once the order has resolved, so a refusal leaves the earlier state
  // as it was.
  pageState().replace(HOTEL_SEARCHED, await order());
}

/**
 * Makes a new store for each call, as if its page were opened anew. What the steps share is in the
 * page state.
 */
const make = <Store>(Store: new () => Store) => TestBed.runInInjectionContext(() => new Store());
const changeStay = (change: Partial<HotelSearchRequest>) =>
  make(ChooseRoomStore).change({ ...state().RequestBookingHotel, ...change });
/** The member orders the room. */
const placeOrder = () => make(ContactDetailStore).goReview();
/**
 * Reads the payment at each call, so a checkout pays for the order that was committed last.
 */
const checkOut = () => TestBed.inject(PayChain).checkoutHotel(pageState().read(HOTEL_PAYMENT)!);

it('pays for each order under a code of its own, however often one is tried', async () => {
  const { RoomChoosen } = await TestBed.inject(SampleHotelBooking).choose();
  await press(preview);
  await placeOrder();
  await press(review);
  const first = await checkOut();
  // Committing and paying the same order again has to lead to the reservation that is already
  // there.
  await press(review);
  expect(await checkOut()).toBe(first);

  // The member goes back and orders for another guest, without a new search.
  await placeOrder();
  // The second order starts without the commit and checkout of the first one, while the room stays
  // chosen.
  expect(state()).toMatchObject({ DataCommit: null, DataCheckout: null, RoomChoosen });
  await press(review);
  const second = await checkOut();
  expect(second).not.toBe(first);
  expect(airline().world.reservations.find(second).fees[0]!.charges[0]!.amount).toBe(
    RoomChoosen!.rateInfo.price.totalRateWithTax,
  );
  // Three checkouts have been made, but two of them were for the same order, so two bookings are
  // remembered.
  expect(recentHotelBookings.all).toHaveLength(2);
  // Once a room is kept again, the earlier order can't be paid.
  await press(preview);
  expect(pageState().read(HOTEL_PAYMENT)).toBeUndefined();
});

// Each row names the step that the guard must lead to, then the change. The other room is a copy
// with equal values, so choosing is enough to drop the order, even if nothing differs.
it.each<[string, string, () => unknown]>([
  ['other days', 'chooseroom', () => changeStay({ Night: 4, ReturnDate: dayFromNow(34) })],
  ['another room', 'preview', () => make(ChooseRoomStore).choose({ ...state().RoomChoosen! })],
  ['another hotel', 'chooseroom', () => make(ListHotelStore).gotoDetails(state().Schedule.data.at(-1)!)],
  ['another search', 'list', () => make(ListHotelStore).search(state().RequestBookingHotel)],
  ['the same room once more', 'contact', () => press(preview)],
])('%s drops the order before, and leads who steps forward again to "%s"', async (_, step, change) => {
  await TestBed.inject(SampleHotelBooking).order();
  await press(review);
  // Without a payment before the change, its absence afterwards would prove nothing.
  expect(pageState().read(HOTEL_PAYMENT)).toBeDefined();
  await change();

  expect(pageState().read(HOTEL_PAYMENT)).toBeUndefined();
  // The cast allows a call without a route, and takes the result for a redirect.
  const guard = needsBooking(ROOM_ORDERED) as () => RedirectCommand;
  const { redirectTo } = TestBed.runInInjectionContext(guard);
  expect(redirectTo.toString()).toBe(`/hotel/booking-hotel/${step}`);
});

it('takes no refusal for an order, although it comes like any other answer', async () => {
  await TestBed.inject(SampleHotelBooking).order();
  const hotels = TestBed.inject(HotelService);
  const error = { message: 'This room has just been sold out.' };
  const refusal = { status: 400, error };
  // `of` delivers the refusal as a value instead of an error, so the code under test has to tell
  // it from an order by its content.
  const commit = vi
    .spyOn(hotels, 'bookCommitHotel')
    .mockReturnValue(of(error as never as CommittedHotelOrder));
  await expect(press(review)).rejects.toMatchObject(refusal);
  // The real commit is needed again, because the checkout below can only start from a committed
  // order.
  commit.mockRestore();
  await press(review);
  vi.spyOn(hotels, 'checkoutHotel').mockReturnValue(of(error as never as HotelCheckoutResult));
  await expect(checkOut()).rejects.toMatchObject(refusal);
  // A refused checkout leaves neither a record locator in the state nor a stored checkout.
  expect([state().recordLocator, Object.keys(sessionStorage).join()]).toEqual([
    undefined,
    expect.not.stringContaining('HOTELCHECKOUT'),
  ]);
});

// With `withErrors`, the two errors are joined to "Room 1,Room 2" and put after the message and ":
// ". Without it there are no details, and the message stands alone.
it.each([
  { manner: {}, says: 'Sold out.' },
  { manner: { withErrors: true }, says: 'Sold out.: Room 1,Room 2' },
])('words a refusal with $manner as "$says"', ({ manner, says }) => {
  const said = watchToasts();
  const report = TestBed.runInInjectionContext(() => injectHotelFailure(manner));
  report({ code: 'SOLD_OUT', message: 'Sold out.', errors: ['Room 1', 'Room 2'] });
  expect(said()).toEqual([says]);
});

/** Presses the button, and reports a failure as the page does. */
const tryTo = (page: Review) =>
  press(page).catch(TestBed.runInInjectionContext(() => injectHotelFailure({})));

it.each([
  { page: 'preview', go: () => tryTo(preview) },
  { page: 'contact page', go: placeOrder },
  { page: 'review', go: () => tryTo(review) },
])('leads from the $page to a new search once the session is over', async ({ go }) => {
  await TestBed.inject(SampleHotelBooking).order();
  const back = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  const said = watchToasts();
  // Three hours outlast the hotel's session, but not the member's own.
  airline().world.clock.advance(3 * 3_600_000);
  await go();
  expect([said(), back.mock.calls]).toEqual([['The hotel session has ended.'], [['/hotel/booking-hotel']]]);
});

it('keeps the state when the hotel refuses the order, and says why', async () => {
  const kept = await TestBed.inject(SampleHotelBooking).keep();
  const said = watchToasts();
  // After 61 minutes the hotel's session still holds, but the kept price does not, so the refusal
  // is about the price.
  airline().world.clock.advance(61 * 60_000);
  await placeOrder();
  expect(said()).toEqual(['The price of this room has changed. Please choose it again.']);
  // This failure brings no reason from the hotel, so the general message is shown.
  airline().faults.add({ path: 'hotels/Book', status: 500 });
  await placeOrder();
  expect([said().at(-1), state(), recentHotelBookings.all]).toEqual(['Something went wrong.', kept, []]);
});
