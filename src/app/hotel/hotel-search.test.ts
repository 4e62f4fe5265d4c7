/*
 * Tests the search for hotels, the list and the choice of a room through their stores, against a
 * simulated airline whose answers can be delayed, held back or made to fail. A search writes its
 * request and the hotels found to the page state, and the stores of the later pages go on from
 * there. The tests watch above all that days, prices, hotels and rooms in that state belong
 * together, also after a failure or when the page has been left.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import type { HotelAvailabilityEntry } from 'contract/hotel';
import { holdAnswer, useAirline, watchRequests } from '../../testing/airline';
import { signIn } from '../../testing/payment-step';
import { watchToasts } from '../../testing/toasts';
import { startSession } from '../../testing/visitor';
import { dayFromNow } from '../core/dates/calendar';
import { PageStateService } from '../core/page-state/page-state.service';
import { HOTEL_SEARCHED, recentHotelBookings } from './booking-state';
import { ListHotelStore } from './list/list-hotel.store';
import { HotelFinder } from './pieces/hotel-finder';
import { ChooseRoomStore } from './rooms/choose-room.store';
import { BookingHotelStore } from './search/booking-hotel.store';

const airline = useAirline();
let search: BookingHotelStore;

/**
 * Makes the store in an injection context, which its `inject` calls need. A second store of the
 * same class stands for a later visit to the page.
 */
const make = <Store>(Store: new () => Store) => TestBed.runInInjectionContext(() => new Store());
/**
 * Undefined until a search has succeeded.
 */
const state = () => TestBed.inject(PageStateService).read(HOTEL_SEARCHED);

beforeEach(async () => {
  await signIn('guest');
  // Replaces the navigation, so that a search ends without opening the list and the tests can see
  // whether it was asked for.
  vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  search = make(BookingHotelStore);
});

it('opens both sessions and hands the hotels on before their pictures are there', async () => {
  const sent = watchRequests();
  // Holds each picture back for 50 ms, so that the search is over before the first one arrives.
  airline().faults.add({ path: 'GetHotelById', delay: 50, times: 20 });
  await search.searchHotel(search.requestInitialBookingHotel());
  const calls = sent().map(({ call }) => call);
  const { Schedule, RequestBookingHotel, DataImageGetHotelById } = state()!;
  // The first two calls open the booking session and the hotel session. The availability is asked
  // for only after both.
  expect(calls.slice(0, 3)).toEqual(['GetSessionId', 'GetSessionId', 'GetHotelAvailability']);
  // The pictures are asked for hotel by hotel, in the order of the list.
  expect(calls.slice(3)).toEqual(Schedule.data.map(() => 'GetHotelById'));
  expect(sent()[2]!.body).toEqual(RequestBookingHotel);
  // The state was handed on without waiting for the pictures.
  expect(DataImageGetHotelById).toEqual([]);

  const finder = TestBed.inject(HotelFinder);
  // Reads the state anew at each call, because the pictures come in while `waitFor` is trying.
  const of = ({ id }: HotelAvailabilityEntry) => finder.picturesOf(state()!, id);
  await vi.waitFor(() =>
    expect(Schedule.data.map((hotel) => of(hotel).length)).toEqual(Schedule.data.map(() => 1)),
  );
});

it.each(['booking/GetSessionId', 'hotel/GetSessionId', 'GetHotelAvailability'])(
  'stays on the search when %s fails, and searches again at the next tap',
  async (path) => {
    const said = watchToasts();
    // The first search uses this fault up, so the second one goes through.
    airline().faults.add({ path, status: 500 });
    await search.searchHotel(search.requestInitialBookingHotel());
    // One message, no state and no loading sign: the form is ready for the next tap.
    expect([said(), state(), search.isLoading()]).toEqual([['Please try again later.'], undefined, false]);
    await search.searchHotel(search.requestInitialBookingHotel());
    expect(state()).toBeDefined();
  },
);

it('lets nobody who has left the page be pulled to the list', async () => {
  const answer = holdAnswer('GetHotelAvailability');
  const sent = watchRequests();
  const said = watchToasts();
  const searching = search.searchHotel(search.requestInitialBookingHotel());
  // The page must be left while the request is under way. Before that there would be no answer to
  // ignore.
  await vi.waitFor(() => expect(sent(/GetHotelAvailability/)).toHaveLength(1));
  search.leave();
  answer();
  // The search has to settle even though its page was left. Only then do the checks below mean
  // anything.
  await searching;
  expect(TestBed.inject(NavController).navigateForward).not.toHaveBeenCalled();
  // Leaving is not a failure, so nothing is reported.
  expect(said()).toEqual([]);
});

it('remembers a booking without its session, and fills the form from it', async () => {
  await search.searchHotel({
    ...search.requestInitialBookingHotel(),
    City: 'JAWA BARAT',
    CityDesc: 'BANDUNG',
  });
  const { HotelToken } = state()!.RequestBookingHotel;
  recentHotelBookings.add(state()!);
  // `localStorage` outlasts the hotel's session, so the token of that session must not get into
  // it.
  expect(JSON.stringify(localStorage['recent_hotel_data'])).not.toContain(HotelToken);

  const another = make(BookingHotelStore);
  another.enter();
  // Entering the page only reads the recent bookings. The form keeps its default city until one of
  // them is picked.
  expect(another.requestInitialBookingHotel().City).toBe('BALI');
  another.fillForm(another.arrRecentHotelData()[0]!.RequestBookingHotel);
  expect(another.requestInitialBookingHotel()).toMatchObject({ City: 'JAWA BARAT', CityDesc: 'BANDUNG' });
  another.clearAll();
  // Entering again reads the stored bookings once more, which shows that they are gone from the
  // storage and not just from the store.
  another.enter();
  expect(another.arrRecentHotelData()).toEqual([]);
});

it('keeps the list when a changed search fails, and clears what was chosen when it succeeds', async () => {
  await search.searchHotel(search.requestInitialBookingHotel());
  const list = make(ListHotelStore);
  await list.gotoDetails(list.booking()!.Schedule.data[0]!);
  expect(state()!.HotelChoosen).not.toBeNull();
  const said = watchToasts();
  const before = list.booking();
  // Only the city differs, so the days and guests are those of the search before.
  const inBandung = { ...before!.RequestBookingHotel, City: 'JAWA BARAT', CityDesc: 'BANDUNG' };

  airline().faults.add({ path: 'GetHotelAvailability', status: 500 });
  await list.search(inBandung);
  // After the failure the list still shows the earlier booking, with its request and hotels.
  expect([said(), list.booking()]).toEqual([['Please try again later.'], before]);
  await list.search(inBandung);
  expect(list.booking()!.Schedule.data[0]!.name).toContain('Bandung');
  // The chosen hotel belonged to the former city, so it must not stay chosen beside the new
  // hotels.
  expect(state()!.HotelChoosen).toBeNull();
});

it.each([
  ['shows the prices of the days for which the rooms were looked at last', 200],
  ['keeps days and prices together when it can not show those', 500],
])('back on the list, %s', async (_, status) => {
  await search.searchHotel(search.requestInitialBookingHotel());
  const list = make(ListHotelStore);
  await list.gotoDetails(list.booking()!.Schedule.data[0]!);
  const { RequestBookingHotel: before, Schedule } = state()!;
  // From day 5 to day 9 makes 4 nights. The three fields have to agree, since they describe one
  // stay.
  const after = { ...before, StartDate: dayFromNow(5), ReturnDate: dayFromNow(9), Night: 4 };
  // This changes the days in the page state, while the list still holds the prices of the former
  // ones.
  await make(ChooseRoomStore).change(after);
  // Replaces the toast: a real one would still be opening when the test has ended.
  watchToasts();
  const sent = watchRequests();
  if (status === 500) airline().faults.add({ path: 'GetHotelAvailability', status });
  // The call doesn't hand back a promise to wait for here, so the end of loading tells when the
  // list is done.
  list.buildData();
  await vi.waitFor(() => expect(list.isLoading()).toBe(false));

  // Matching the whole array also proves that the hotels were asked for just once.
  expect(sent(/GetHotelAvailability/).map(({ body }) => body)).toMatchObject([
    { StartDate: after.StartDate },
  ]);
  // Compares by identity: after a failure the very same hotels stay, after a success there are new
  // ones.
  expect(list.booking()!.Schedule === Schedule).toBe(status === 500);
  // If the new prices can't be had, the days go back to those of the prices still shown, in the
  // list as well as in the page state.
  const { StartDate } = status === 500 ? before : after;
  expect([list.booking(), state()]).toMatchObject(Array(2).fill({ RequestBookingHotel: { StartDate } }));
});

it.each([
  ['the list', () => make(ListHotelStore).search(state()!.RequestBookingHotel)],
  ['the rooms', () => make(ChooseRoomStore).load()],
])('leads from %s to a new search once the hotel session is over, and says so', async (_, ask) => {
  // As a member, since a guest's session would also be over, and its renewal would open a new hotel session.
  await startSession('member');
  await search.searchHotel(search.requestInitialBookingHotel());
  // The rooms can only be loaded for a chosen hotel, so both rows start with one.
  await make(ListHotelStore).gotoDetails(state()!.Schedule.data[0]!);
  const back = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  const said = watchToasts();
  // Three hours are enough to end the hotel's session, while the member stays signed in.
  airline().world.clock.advance(3 * 3_600_000);
  await ask();
  expect([said(), back.mock.calls]).toEqual([['The hotel session has ended.'], [['/hotel/booking-hotel']]]);
});

it('looks for hotels when the rooms are wanted in another city', async () => {
  await search.searchHotel(search.requestInitialBookingHotel());
  const list = make(ListHotelStore);
  await list.gotoDetails(list.booking()!.Schedule.data[0]!);
  const back = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  // The chosen hotel is not in the other city, so the change has to become a new search instead of
  // a new look at its rooms.
  await make(ChooseRoomStore).change({
    ...state()!.RequestBookingHotel,
    City: 'JAWA BARAT',
    CityDesc: 'BANDUNG',
  });
  expect(back).toHaveBeenCalledWith('/hotel/booking-hotel/list');
  expect([state()!.HotelChoosen, state()!.Schedule.data[0]!.name]).toEqual([
    null,
    expect.stringContaining('Bandung'),
  ]);
});

it("never offers the rooms of one stay under another's days", async () => {
  await search.searchHotel(search.requestInitialBookingHotel());
  const list = make(ListHotelStore);
  await list.gotoDetails(list.booking()!.Schedule.data[0]!);
  const choice = make(ChooseRoomStore);
  await choice.load();
  // There must be rooms at first, or their absence after the failure would show nothing.
  expect(choice.rooms()).not.toHaveLength(0);

  airline().faults.add({ path: 'GetRoomInfo', status: 500 });
  await choice.change({ ...state()!.RequestBookingHotel, Adult: 1 });
  // The rooms for the former number of guests are dropped, although no others have come.
  expect([choice.rooms(), choice.isLoading()]).toEqual([undefined, false]);
  // The fault is used up, so loading again brings the rooms for the changed stay.
  await choice.load();
  expect(choice.rooms()).not.toHaveLength(0);
});
