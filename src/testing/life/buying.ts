/*
 * Buys a trip through the app's stores, without screens, and checks the result against the
 * airline's reservations. `chooseTrip` and `chooseFestivalTrip` take flights, name the passengers
 * at the airline and call `goOn`, once for each place. `hold` then carries the purchase to a
 * booking code, and `pay` settles what is still due. The steps pass their data through the page
 * state, so each relies on the one before it.
 */
import { TestBed } from '@angular/core/testing';
import { balanceOf } from '../../../backend/reservations/booking';
import type { Reservations } from '../../../backend/reservations/reservations';
import { guestRoad, provideRoad } from '../../app/booking/road';
import { scheduleHandover } from '../../app/booking/prepare-search';
import { scheduleProviders, ScheduleStore } from '../../app/booking/schedule/schedule.store';
import { dayFromNow } from '../../app/core/dates/calendar';
import { PaymentHubStore, providePaymentHub } from '../../app/payment/hub/hub.store';
import { mainPaymentHub } from '../../app/payment/hub/hubs';
import { FLIGHT_PURCHASE } from '../../app/payment/purchase/hold-request';
import { PayChain } from '../../app/payment/steps/engine/pay-chain.service';
import { STEP_HANDOVER } from '../../app/payment/steps/engine/step-handover';
import { card } from '../../app/payment/steps/pay-steps';
import { ClaimStore } from '../../app/promo/festival/claim/claim.store';
import { ScheduleBnvStore } from '../../app/promo/festival/flights/schedule-bnv.store';
import { claimIn, festivalPages } from '../../app/promo/festival/handovers';
import {
  FestivalSearchStore,
  provideFestivalSearch,
} from '../../app/promo/festival/search/festival-search.store';
import { FLIGHT_SELECTION } from '../../app/travel/flights/flight-selection';
import { emptySearch } from '../../app/travel/search/flight-search-request';
import { SCHEDULE_HANDOVER } from '../../app/travel/search/search-handover';
import { goTo, pageState } from '../itinerary-page';
import { ask, on, path, until } from './visit';

export const flightsPage = [provideRoad(guestRoad), ...scheduleProviders];

/** Chooses a flight for each direction, and follows the sale. `place` counts only free flights. */
export async function takeFlights(store: ScheduleStore, place: number): Promise<void> {
  // The address at the start tells when the store has moved on: the loop ends early if the first
  // choice already leads to another page, as with a single direction.
  const list = path();
  store.enter();
  for (let way = 0; way < 2 && path() === list; way++) {
    // The flights arrive after a request, and counting them before that would give none.
    await until(() => store.availableFlightJourney().length);
    const free = store.availableFlightJourney().filter(({ isFullyBooked }) => !isFullyBooked);
    // The remainder keeps any `place` in range: with five free flights, place 7 takes the one at
    // index 2. The choice is wrapped in `ask`, so a toast about it isn't held against the page.
    await ask(() => store.chooseJourney(free[place % free.length]!));
    // Needs fake timers.
    await vi.advanceTimersByTimeAsync(500);
    // The choice has been dealt with once `taken` is cleared or the page has changed. Going on
    // sooner could choose from the list of the previous direction.
    await until(() => !store.taken() || path() !== list);
  }
}

/** A return trip. Flights are chosen once for each of `places`, as if the traveller came back to the list. */
export interface WishedTrip {
  begins: string;
  /** The number of days until the outbound flight. */
  days: number;
  /**
   * `[0, 3]` visits the list twice, and takes the flights at 0 and then at 3.
   */
  places: readonly number[];
}

/**
 * The return is four days after the outbound flight: `days: 10` flies back on day 14.
 */
const searchFor = ({ days }: WishedTrip) => ({
  ...{ Departure: 'CGK', Arival: 'DPS', Trip: 'RoundTrip' as const },
  ...{ Date: dayFromNow(days), ReturnDate: dayFromNow(days + 4) },
});

/** Chooses the flights of a trip and names the passenger. */
export async function chooseTrip(
  trip: WishedTrip,
  reservations: Reservations,
  goOn: () => Promise<unknown>,
): Promise<void> {
  // The stores outlive the loop, so a second visit to the list meets the state that the first one
  // left, as it would for a traveller who comes back.
  await on(flightsPage, async (get) => {
    const search = { ...emptySearch(), ...searchFor(trip) };
    if (trip.begins === 'premium') search.ProductClass = 'CE';
    pageState().replace(SCHEDULE_HANDOVER, scheduleHandover(search));
    for (const place of trip.places) {
      await goTo('/flights');
      await takeFlights(get(ScheduleStore), place);
      namePassengers(reservations);
      await goOn();
    }
  });
}

export async function chooseFestivalTrip(
  trip: WishedTrip,
  reservations: Reservations,
  goOn: () => Promise<unknown>,
): Promise<void> {
  await on([provideFestivalSearch(), ClaimStore, ScheduleBnvStore], async (get) => {
    // Leaves the claim in the page state, where `claimIn` must find it two steps later.
    await get(ClaimStore).next({ email: 'wahyu@festival.test', fullname: 'Wahyu Nugroho' });
    const form = get(FestivalSearchStore);
    form.start(claimIn(pageState())!);
    form.change(searchFor(trip));
    await form.searchFlight();
    const store = get(ScheduleBnvStore);
    for (const place of trip.places) {
      await goTo(festivalPages.flights);
      store.enter();
      // Unlike `takeFlights`, this takes a flight for each direction first and then goes on once,
      // with `next`.
      store.directions().forEach(({ flights }, way) => {
        const free = flights.filter(({ item }) => !item.isFullyBooked);
        store.take(way, free[place % free.length]!);
      });
      await store.next();
      namePassengers(reservations);
      await goOn();
    }
  });
}

/** Does at the airline what the page for the passengers would. */
function namePassengers(reservations: Reservations): void {
  // Finds the sale in progress by the signature in the flight selection, so flights must have been
  // chosen before. The travellers are changed in place, and the contact copies the first one's
  // name.
  const sold = reservations.current(pageState().peek(FLIGHT_SELECTION).requestBooking!.Signature);
  for (const { name } of sold.travellers)
    Object.assign(name, { title: 'MRS', firstName: 'Sari', lastName: 'Wijaya' });
  sold.contact = { ...sold.travellers[0]!.name, email: 'sari@example.test', phone: '81234567890' };
}

/** Completes the handed-over purchase, by card if anything is due. Resolves to the booking's code. */
export async function pay(reservations: Reservations): Promise<string> {
  const code = await hold(reservations);
  // A booking with nothing due was already completed in `hold`, and must not be paid again.
  if (balanceOf(reservations.find(code)) > 0) reservations.pay(code, 'card');
  return code;
}

/** Goes as far as the gateway, and doesn't pay there. */
export async function hold(reservations: Reservations): Promise<string> {
  let code = '';
  const { keySelected, dataSummary } = pageState().read(FLIGHT_PURCHASE)!;
  const { journeys } = dataSummary.bookingInfo.booking;
  // Compares the order as well as the keys: outbound and return swapped would fail.
  expect(
    keySelected!.map(({ journeykey }) => journeykey),
    'Payment names the flights of the booking',
  ).toEqual(journeys.map(({ journeySellKey }) => journeySellKey));
  await on([providePaymentHub(mainPaymentHub)], async (get) => {
    const payment = get(PaymentHubStore);
    const { card: takesCards, finish } = payment.bill.offers();
    expect(takesCards || finish, 'The payment page has a way to pay').toBe(true);
    // `finish` is for a purchase that needs no payment method. Otherwise the card is chosen first,
    // and the chain books with the handover that is in the page state by then.
    if (finish) await payment.finishPayment();
    else {
      await payment.choose('card');
      await TestBed.inject(PayChain).book(card, pageState().read(STEP_HANDOVER)!);
    }
    code = pageState().read(STEP_HANDOVER)!.recordLocator!;
    // Checked before `pay` changes the balance, and inside `on`, because the hub's store is
    // destroyed afterwards.
    expect(balanceOf(reservations.find(code)), 'The payment page shows what is due').toBe(
      payment.bill.circumstances().due,
    );
  });
  return code;
}
