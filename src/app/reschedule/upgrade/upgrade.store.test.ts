/*
 * Runs the store against a simulated airline, from loading the offers to the page on which the
 * traveller ends up. `open` hands over a demo booking, enters the store and waits until loading is
 * over. The tests then tick journeys, pay, and compare the requests, the airline's own reservation
 * and the page state. Faults for the loading are passed to `open`, and those for the sale are
 * added once it has resolved.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { DemoName } from '../../../../backend/demo/trips';
import type { Fault } from '../../../../backend/frame/faults';
import { costOf } from '../../../../backend/reservations/booking';
import { segmentKey } from '../../../../backend/network/timetable';
import { holdAnswer, watchRequests } from '../../../testing/airline';
import { lookAtBooking, useMorning } from '../../../testing/booking-change';
import { arrivesAt } from '../../../testing/visitor';
import { clock } from '../../core/dates/clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { guestPurchases, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import { UPGRADE_HANDOVER, type UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { madeBookingPayment } from '../../travel/bookings/read-back';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { chargeOf } from '../../travel/fares/charges';
import { SampleTrip } from '../../travel/sample-trip';
import { UpgradeStore } from './upgrade.store';

const airline = useMorning();

// Local storage outlasts a single test, so entries of one would turn up in the next.
afterEach(() => localStorage.clear());

/**
 * What a test can vary. Without any of it, the booking is 'return', opened from the public
 * itinerary, with its session still valid.
 */
interface Visit {
  name?: DemoName;
  fault?: Fault;
  /**
   * Decides where `backHandle` leads.
   */
  from?: UpgradeHandover['fromScheduleActivity'];
  /** Whether the session that the itinerary has opened is over. */
  isOver?: boolean;
}

/**
 * Resolves as soon as the page is anything but 'loading', so also when loading has failed. Tests
 * of failures rely on that.
 */
async function open({ name = 'return', fault, from = 'public-itin', isOver }: Visit = {}) {
  const { code } = airline().demo.booking(name);
  const { found, requestBooking, ...page } = await lookAtBooking(code, [UpgradeStore]);
  page.pageState.replace(UPGRADE_HANDOVER, {
    ...madeBookingPayment(found),
    requestBooking: isOver ? { ...requestBooking, Signature: 'over' } : requestBooking,
    fromScheduleActivity: from,
  });
  // A purchase in another session, which the upgrade must not affect.
  const { requestBooking: beside } = await TestBed.inject(SampleTrip).sell();
  // Added only after the other purchase, whose requests must not meet the fault.
  if (fault) airline().faults.add(fault);
  // Injected after the handover is in place, because the store reads it in a field initializer.
  const store = TestBed.inject(UpgradeStore);
  store.enter();
  await vi.waitFor(() => expect(store.page()).not.toBe('loading'));
  return {
    ...page,
    code,
    beside,
    store,
    before: found.booking,
    alert: vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue('confirm'),
    // Ticking a journey again changes nothing, so this can be repeated after one was unticked.
    tickAll: () => store.offered().forEach((journey) => store.chooseToReschedule(journey, true)),
    // Reads the airline's reservation and not the page, so it shows what was really sold.
    cabins: () =>
      airline()
        .world.reservations.find(code)
        .journeys.map((journey) => journey.package),
  };
}

it('shows what each ticked journey will cost, however late the prices of its services come', async () => {
  // Holds back the prices of the services alone. Offers may appear only when both answers are
  // there, or the totals would lack the services.
  const fault = { path: 'GetTripAvailabilityWithSsr', delay: 200 };
  const { store, tickAll, code, before } = await open({ fault });
  const [there, back] = store.offered().map((one) => one.totalPrice);
  tickAll();
  expect(store.totalPriceCe()).toBe(there! + back!);
  store.chooseToReschedule(store.offered()[0]!, false);
  expect(store.totalPriceCe()).toBe(back);
  tickAll();
  await store.cancelFlightJourney();
  // The total is the whole price of the premium journeys, not the difference to the old fare. What
  // the traveller keeps is therefore taken off the new cost before comparing. Seats are left out
  // of it, since the upgrade drops them.
  const kept = before.passengers[0]!.passengerFees.filter(({ feeCode }) => feeCode !== 'SEAT');
  expect(costOf(airline().world.reservations.find(code)) - chargeOf(kept)).toBe(store.totalPriceCe());
});

it('offers the upgrade in a new session if that of the itinerary is over', async () => {
  // The handover carries a session that the airline doesn't know, and both journeys are offered
  // all the same.
  const { store } = await open({ isOver: true });
  expect(store.offered()).toHaveLength(2);
});

it.each(['return', 'connecting'] as const)(
  'upgrades the booking "%s" once, and goes to pay',
  async (name) => {
    const { store, tickAll, code, beside, pageState, before, cabins } = await open({ name });
    // Planted so that the sale has an entry to update: its expiry is compared with the hold of the
    // booking below.
    guestPurchases.add({ recordLocator: code, isHotel: false } as RecentPurchase);
    const sent = watchRequests();
    tickAll();
    // Two presses at once. Without the guard in the store, each journey would be sent twice and
    // the count of requests below would double.
    await Promise.all([store.cancelFlightJourney('Lestari'), store.cancelFlightJourney('Lestari')]);

    await arrivesAt(`/public-itinerary/payment?pnr=${code}&lastname=Lestari`);
    expect(sent(/UpdateJourney/)).toHaveLength(before.journeys.length);
    expect(cabins()).toEqual(before.journeys.map(() => 'KRV'));
    const { dataSummary, ...payment } = pageState.read(PAYMENT_HANDOVER)!;
    const { bookingSum, bookingHold } = dataSummary!.bookingInfo.booking;
    expect(bookingSum.balanceDue).toBeGreaterThan(725_000);
    expect(payment).toMatchObject({ isJoinTopSpender: false, requestBooking: { ProductClass: 'CE' } });
    expect(guestPurchases.all[0]?.expiredDate).toBe(bookingHold!.holdDateTime);
    expect(airline().world.reservations.current(beside.Signature).code).toBe('');
  },
);

// A search covers a second journey only if it runs the first route in reverse. So of three
// journeys, just the next one is offered here.
it.each<[DemoName, string[]]>([
  ['halfFlown', ['DPS-CGK']],
  ['lastOfThree', ['DPS-CGK']],
  ['threeJourneys', ['CGK-SUB']],
])('of "%s" offers %j, the first that is still ahead', async (name, routes) => {
  const { store } = await open({ name });
  expect(store.offered().map(({ departure, arrival }) => `${departure}-${arrival}`)).toEqual(routes);
});

it('keeps what was bought on the flight, also elsewhere while the page was open', async () => {
  const { store, tickAll, code } = await open();
  tickAll();
  const { reservations } = airline().world;
  const flight = segmentKey(reservations.find(code).journeys[0]!.flights[0]!.flight);
  // Changes the reservation behind the page's back. The handover doesn't know of this bag, so it
  // survives only because the sale reads the booking again right before each upgrade.
  reservations.amend(code, ({ services, fees }) => {
    const bag = { traveller: 0, flight, number: 99, note: '' };
    services.push({ ...bag, code: 'XB20' });
    fees.push({ ...bag, code: 'XB20', service: 'XB20', charges: [] });
  });
  await store.cancelFlightJourney();
  const { services } = reservations.find(code);
  expect(services.map((service) => service.code)).toEqual(
    expect.arrayContaining(['KRV', 'XB10', 'SID1', 'XB20']),
  );
});

it('sends nothing after "No", nor within 48 hours of either journey', async () => {
  const { store, tickAll, alert, toast, before } = await open();
  const sent = watchRequests();
  tickAll();
  // Holds for one question only. The next would be confirmed, so the silence of the second attempt
  // is due to the clock and not to the answer.
  alert.mockResolvedValueOnce('cancel');
  await store.cancelFlightJourney();
  // Sets the clock to the departure of the first journey. The way back is still further off, yet
  // one journey that is too close stops the whole payment. The time has no zone of its own, hence
  // the offset.
  clock.set(`${before.journeys[0]!.segments[0]!.std}+07:00`);
  await store.cancelFlightJourney();
  expect(toast).toHaveBeenCalledExactlyOnceWith('crestline.common.cantUpdate', expect.anything());
  // The second attempt ends before the question, as the dates are checked first.
  expect(alert).toHaveBeenCalledOnce();
  expect(sent()).toEqual([]);
});

// The first two hit the upgrade itself, the third the reading of the booking before it. All leave
// both journeys as they were, so the traveller can simply try again.
it.each<[Fault, string]>([
  [{ path: 'UpdateJourney', status: 500 }, 'page.cargo.insurance.error.tryagainlater'],
  [{ path: 'UpdateJourney', status: 200, body: null }, 'page.cargo.insurance.error.tryagainlater'],
  [{ path: 'GetBookingByRecordLocatorForB2c', status: 500 }, 'page.cargo.insurance.error.tryagainlater'],
])('keeps the choice after %j, and charges no more for the second try', async (fault, message) => {
  const { store, tickAll, toast, code, pageState } = await open();
  tickAll();
  airline().faults.add(fault);
  await store.cancelFlightJourney();
  expect(toast.mock.lastCall?.[0]).toBe(message);
  // The ticks survive a failure, since only `enter` clears them all.
  expect([store.page(), store.chosen().size]).toEqual(['KRV', 2]);

  await store.cancelFlightJourney();
  await arrivesAt(`/public-itinerary/payment?pnr=${code}`);
  const { passengers } = pageState.read(PAYMENT_HANDOVER)!.dataSummary!.bookingInfo.booking;
  // One KRV fee for each of the two journeys. More would mean that the second try had charged
  // again.
  expect(passengers[0]!.passengerFees.filter(({ ssrCode }) => ssrCode === 'KRV')).toHaveLength(2);
});

it('leads to the itinerary, which shows what is due, if the payment of an upgrade does not open', async () => {
  const { store, tickAll, toast, code } = await open();
  tickAll();
  // Lets the upgrades through and breaks the way to payment. The sale catches this and opens the
  // itinerary without a message.
  airline().faults.add({ path: 'IsCorporateTicket', status: 500 });
  await store.cancelFlightJourney();
  await arrivesAt(`/public-itinerary?pnr=${code}`);
  expect(toast).not.toHaveBeenCalled();
});

it('leads to the payment of an upgrade also while the names of the stations do not load', async () => {
  const { store, tickAll, code, pageState } = await open();
  tickAll();
  // Fails nine times, so that a repeated request doesn't get the names after all.
  airline().faults.add({ path: 'GetStationDetails', status: 500, times: 9 });
  await store.cancelFlightJourney();
  await arrivesAt(`/public-itinerary/payment?pnr=${code}`);
  expect(pageState.read(PAYMENT_HANDOVER)!.journeyStationDetailItem).toEqual([]);
});

/**
 * The airline's own words, expected unchanged in the alert.
 */
const checkedIn = 'A journey that somebody has checked in for can not be changed.';

/** Somebody checks in for one of the journeys while the page is open. */
function checkIn(code: string, journey: number): void {
  const { reservations } = airline().world;
  const flight = segmentKey(reservations.find(code).journeys[journey]!.flights[0]!.flight);
  reservations.amend(code, ({ checkIns }) => {
    checkIns.push({ traveller: 0, flight, at: 0, sequence: 1 });
  });
}

it('leads to the payment of one upgrade when the other is refused, and says which', async () => {
  const { store, tickAll, code, cabins, alert } = await open();
  tickAll();
  // The way back, which is sent second. The way there is upgraded by then, so it has to be paid,
  // and the reason moves to the subheader below the general message.
  checkIn(code, 1);
  await store.cancelFlightJourney();
  await arrivesAt(`/public-itinerary/payment?pnr=${code}`);
  expect(cabins()).toEqual(['KRV', 'REG']);
  expect(alert.mock.lastCall?.[0]).toMatchObject({
    header: 'Denpasar, Bali - Jakarta',
    subHeader: checkedIn,
    message: 'crestline.upgrade.refused',
  });
});

it('names the journey that keeps both from being upgraded, and why', async () => {
  const { store, tickAll, code, cabins, alert, toast } = await open();
  tickAll();
  // The way there, which is sent first. The sale stops at the first failure, so the way back isn't
  // sent either, although it could be upgraded. With nothing made, the reason itself is the
  // message.
  checkIn(code, 0);
  await store.cancelFlightJourney();
  expect(cabins()).toEqual(['REG', 'REG']);
  expect(alert.mock.lastCall?.[0]).toMatchObject({ header: 'Jakarta - Denpasar, Bali', message: checkedIn });
  expect(toast).not.toHaveBeenCalled();

  // The offers are still the same objects, since the page wasn't entered again. Unticking the
  // refused journey leaves the other one chosen.
  store.chooseToReschedule(store.offered()[0]!, false);
  await store.cancelFlightJourney();
  await arrivesAt(`/public-itinerary/payment?pnr=${code}`);
  expect(cabins()).toEqual(['REG', 'KRV']);
});

it('says once why a page that was left open for a day upgrades nothing, and leads to the booking', async () => {
  const { store, tickAll, code, alert } = await open();
  tickAll();
  // 25 hours in milliseconds, 90,000,000, which is enough for the airline to end the session.
  airline().world.clock.advance(25 * 3_600_000);
  await store.cancelFlightJourney();
  expect(alert.mock.lastCall?.[0].message).toBe('The booking session has ended. Please search again.');
  await arrivesAt(`/public-itinerary?pnr=${code}`);
});

it('goes on to pay when only the answer to an upgrade was lost', async () => {
  const { store, tickAll, toast, code } = await open();
  tickAll();
  // The airline makes the upgrade, but its reply doesn't arrive. The sale then reads the booking,
  // finds the journey in the premium class and counts it as made.
  airline().faults.add({ path: 'UpdateJourney', losesAnswer: true });
  await store.cancelFlightJourney();
  await arrivesAt(`/public-itinerary/payment?pnr=${code}`);
  expect(toast).not.toHaveBeenCalled();
});

it('upgrades both journeys of a traveller who leaves during the first, and leads them nowhere', async () => {
  const { store, tickAll, cabins, pageState } = await open();
  tickAll();
  const answer = holdAnswer('UpdateJourney');
  const sale = store.cancelFlightJourney();
  // The page turns to 'loading' only after the traveller has agreed. Leaving before that would
  // call off the sale instead of letting it finish.
  await vi.waitFor(() => expect(store.page()).toBe('loading'), { interval: 5 });
  store.leave();
  answer();
  await sale;
  expect(cabins()).toEqual(['KRV', 'KRV']);
  // Payment would have replaced this handover with its own.
  expect(pageState.read(UPGRADE_HANDOVER)).toBeDefined();
  expect(TestBed.inject(Router).url).toBe('/');
});

const search = { path: 'GetAvailabilityWithBundling' };

// A status of 62773 in the body counts as the airline's refusal: there is no upgrade, and its text
// is shown. A plain 500 leads to 'failed', even if only the prices of the services are missing.
it.each<[Fault, string, string[]]>([
  // The page goes on in a new session.
  [{ path: 'ClearBookingSession', status: 400 }, 'KRV', []],
  [
    { ...search, status: 400, body: { statusCode: 62773, statusMessage: 'Sold out' } },
    'NONKRV',
    ['Sold out'],
  ],
  [{ ...search, status: 500 }, 'failed', []],
  [{ path: 'GetTripAvailabilityWithSsr', status: 500 }, 'failed', []],
])('never stays loading: %j', async (fault, page, toasts) => {
  const { store, toast } = await open({ fault });
  expect(store.page()).toBe(page);
  expect(toast.mock.calls.map(([text]) => text)).toEqual(toasts);
  // Entering again serves as the retry, and has to recover from each of these states.
  store.enter();
  await vi.waitFor(() => expect(store.page()).toBe('KRV'));
});

it('leads a member back to the activities, with the code alone', async () => {
  const { store, pageState, code } = await open({ from: 'members-activity' });
  store.backHandle();
  await arrivesAt('/members/activity');
  // Compares the whole storage, so nothing of the upgrade's handover may remain in it.
  expect(pageState.storage).toEqual({ recordLocator: code });
});
