/*
 * Drives the stores of check-in one after another, from the look-up through the start page and the
 * passengers to the processing, in the public and the member flow. The walk function sets up the
 * stores for a flow and returns helpers that build on each other, so a test can enter at the step
 * it needs. Faults and clock changes are placed just before the step they should hit. The results
 * are read from the stores' signals, from the requests sent and from the bookings of the simulated
 * airline.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CheckInDesk } from '../../../backend/check-in/check-in-desk';
import { useAirline, watchRequests } from '../../testing/airline';
import { provideAnyPage, startSession } from '../../testing/visitor';
import { PageTypeEnum } from '../core/constants/enums';
import { clock } from '../core/dates/clock';
import { somethingBad } from '../core/overlays/messages';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { provideCore } from '../core/provide-core';
import { CHECKIN_HANDOVER } from '../travel/bookings/checkin-handover';
import { type CheckinFlow, memberFlow, provideCheckinFlow, publicFlow } from './checkin-flow';
import { CheckinLookupStore } from './lookup/checkin-lookup.store';
import { CheckPaxStore } from './passengers/check-pax.store';
import { CheckInProcessStore } from './process/check-in-process.store';
import { CheckInStore } from './start/check-in.store';

const airline = useAirline();
// One test sets this clock, which would otherwise stay set for those after it.
afterEach(() => clock.reset());

/**
 * Taken from the parameter of the demo data, so a name that it doesn't know fails to compile.
 */
type Name = Parameters<ReturnType<typeof airline>['demo']['booking']>[0];

const flows = { public: publicFlow, member: memberFlow };
/**
 * A matcher typed as a string, so that it can stand beside plain texts in a table. It works with
 * toEqual, not with toBe.
 */
const contact = expect.stringMatching(/^Contact our/) as string;

/** The steps of check-in without their templates. */
async function walk(flow: CheckinFlow) {
  // As providers of the test module, the stores exist once per test, so a second look-up meets the
  // same instances as the first.
  const stores = [CheckinLookupStore, CheckInStore, CheckPaxStore, CheckInProcessStore];
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), provideCheckinFlow(flow), ...stores],
  });
  // The session has to suit the flow, and begins before the first stores are created.
  await startSession(flow === memberFlow ? 'member' : 'guest');
  const [lookup, start] = [TestBed.inject(CheckinLookupStore), TestBed.inject(CheckInStore)];
  const overlays = TestBed.inject(Overlays);

  // Named so that the helpers can call each other. Both overlays are replaced: nothing opens or
  // waits for a tap, and the calls can be counted.
  const self = {
    lookup,
    start,
    toast: vi.spyOn(overlays, 'toast').mockResolvedValue(),
    alert: vi.spyOn(overlays, 'alert').mockResolvedValue(undefined),
    sent: watchRequests(),
    // The address and the handover are functions because they change from step to step and must be
    // read when asked for.
    page: () => TestBed.inject(Router).url,
    handover: () => TestBed.inject(PageStateService).read(CHECKIN_HANDOVER),

    async find(name: Name) {
      const { code, lastName } = airline().demo.booking(name);
      await lookup.search.next({ pnr: code, lastname: lastName });
    },
    // populateData is not awaited, so the loading flag tells when the start page has its answer.
    async enter() {
      start.populateData();
      await vi.waitFor(() => expect(start.isLoading()).toBe(false));
    },
    // Follows the traveller's order: look-up, start page, passengers. The passengers' store is
    // created only here, after the start page has led on to it.
    async choose(name: Name) {
      await self.find(name);
      await self.enter();
      start.showCheckPax();
      const choice = TestBed.inject(CheckPaxStore);
      choice.populateData();
      return choice;
    },
    /** Ticks the first `count` passengers of the first journey, and presses "Done". */
    async tick(name: Name, count: number) {
      // The segments are returned because some tests need the departure or the sell key of the
      // flight that was ticked.
      const choice = await self.choose(name);
      const { rows, segments } = choice.journeys()[0]!;
      for (const row of rows.slice(0, count)) choice.choosePaxToCheckin(row, true);
      choice.getCheckedvalue();
      return segments;
    },
    // start() can settle while passengers are still being checked in or seated, which is why many
    // tests wait for the final state after it.
    async process() {
      const process = TestBed.inject(CheckInProcessStore);
      await process.start();
      return process;
    },
    // Reads the airline's own record, not what the app believes, and looks it up anew on each
    // call.
    booked: (name: Name) => airline().world.reservations.find(airline().demo.booking(name).code),
  };
  return self;
}

describe('The look-up', () => {
  it('sends the code as typed, and hands it on in capitals', async () => {
    const { lookup, sent, handover, page } = await walk(publicFlow);
    const { code, lastName } = airline().demo.booking('connecting');
    await lookup.search.next({ pnr: code.toLowerCase(), lastname: lastName.toLowerCase() });

    // For arrays, toMatchObject also compares the length, so a third request would fail the test.
    expect(sent()).toMatchObject([
      { call: 'GetSessionId' },
      { call: 'GetBookingByRecordLocator', body: { RecordLocator: code.toLowerCase() } },
    ]);
    expect(handover()).toEqual({ upcomingSchedule: { recordLocator: code } });
    expect(page()).toBe('/public/checkin');
  });

  it.each([
    { what: 'a name with a letter too many', letter: 'a', told: 'err.itinerary.not_found' },
    { what: 'a code that the airline refuses', status: 400, told: 'err.itinerary.not_found' },
    { what: 'a server that fails', status: 500, told: somethingBad },
  ])('stays after $what, and says so', async ({ letter = '', status, told }) => {
    const { lookup, sent, handover, toast } = await walk(publicFlow);
    // Only rows with a status make the server fail. The first row asks for an existing booking
    // under a wrong last name, and is told the same as after a refusal.
    if (status) airline().faults.add({ path: 'GetBookingByRecordLocator', status });
    const { code, lastName } = airline().demo.booking('direct');
    await lookup.search.next({ pnr: code, lastname: lastName + letter });

    expect(toast.mock.calls.map(([text]) => text)).toEqual([told]);
    expect([handover(), lookup.isLoading(), sent(/Station/)]).toEqual([undefined, false, []]);
  });

  it('opens nothing for a traveller who has left', async () => {
    const { lookup, find, handover, toast } = await walk(publicFlow);
    // Not awaited yet: the search must end while its request is under way. Awaiting it afterwards
    // lets the late answer come in before the checks.
    const finding = find('direct');
    lookup.search.end();
    await finding;
    expect([handover(), lookup.isLoading(), toast.mock.calls]).toEqual([undefined, false, []]);
  });
});

describe('The start page', () => {
  // A held booking gets a refusal that depends on the flow, while a lapsed one gets the same in
  // both.
  it.each([
    { flow: 'public', booking: 'held', refusal: 'PENDING_PAYMENT_B2C' },
    { flow: 'member', booking: 'held', refusal: 'PENDING_PAYMENT' },
    { flow: 'public', booking: 'lapsed', refusal: 'LAPSED' },
    { flow: 'member', booking: 'lapsed', refusal: 'LAPSED' },
    { flow: 'public', booking: 'international', refusal: 'NOT_ALLOW_INT_FLT' },
    { flow: 'public', booking: 'freeOfCharge', refusal: 'NOT_ALLOW_FOC' },
  ] as const)('of the $flow flow answers $booking with $refusal', async ({ flow, booking, refusal }) => {
    const { find, enter, start } = await walk(flows[flow]);
    await find(booking);
    await enter();
    expect(start.refusals()).toEqual([PageTypeEnum[refusal]]);
  });

  it('offers no flight in place of a membership that wasn’t paid in time', async () => {
    const { find, enter, start } = await walk(publicFlow);
    // Four hours, or 14,400,000 ms, take the order past its time for payment before it is looked
    // up.
    airline().world.clock.advance(4 * 3_600_000);
    await find('membership');
    await enter();
    expect(start.refusals()).toEqual([PageTypeEnum.LAPSED_ORDER]);
  });

  // The public flow leaves the start page by itself only when both journeys are done; the member
  // flow stays there even then.
  it.each([
    { flow: 'public', journeys: 1, opens: 'start' },
    { flow: 'public', journeys: 2, opens: 'passengers' },
    { flow: 'member', journeys: 2, opens: 'start' },
  ] as const)('of the $flow flow, with $journeys of 2 journeys done: $opens', async (row) => {
    const flow = flows[row.flow];
    const { choose, process, find, enter, page } = await walk(flow);
    const choice = await choose('return');
    // Ticks the first passenger in each of the first one or two journeys.
    for (const { rows } of choice.journeys().slice(0, row.journeys))
      choice.choosePaxToCheckin(rows[0]!, true);
    choice.getCheckedvalue();
    await process();

    await find('return');
    await enter();
    // Loading can be over while the router is still on its way, and the address would then be the
    // old one.
    await vi.waitFor(() => expect(TestBed.inject(Router).currentNavigation()).toBeNull());
    expect(page()).toBe(flow.pages[row.opens]);
  });

  it.each([
    { again: 'direct', opens: 'passengers' },
    { again: 'family', opens: 'start' },
  ] as const)('after a server’s failure goes on only with the same booking: $again', async (row) => {
    const { find, enter, alert, toast, page } = await walk(memberFlow);
    await find('direct');
    await enter();
    await find(row.again);
    // Added after the second look-up, which uses the same call: the fault should hit only the
    // start page.
    airline().faults.add({ path: 'GetBookingByRecordLocator', status: 500 });
    await enter();

    await vi.waitFor(() => expect(TestBed.inject(Router).currentNavigation()).toBeNull());
    // The failure is told once, in an alert and not in a toast, whichever booking it was.
    expect([alert.mock.calls.length, toast.mock.calls.length]).toEqual([1, 0]);
    expect(page()).toBe(memberFlow.pages[row.opens]);
  });
});

it.each([
  { booking: 'return', waysBack: [false, true] },
  { booking: 'threeJourneys', waysBack: [false, false] },
  { booking: 'lastOfThree', waysBack: [false, true] },
] as const)('Only the last journey of $booking leads back', async ({ booking, waysBack }) => {
  const { choose } = await walk(publicFlow);
  const choice = await choose(booking);
  // Both bookings of three journeys give a list of two, so the place in this list can't decide:
  // the second entry is a way back for lastOfThree, but not for threeJourneys.
  expect(choice.journeys().map(({ isWayBack }) => isWayBack)).toEqual(waysBack);
});

it('Of three journeys, the last can be checked in once the others are flown', async () => {
  const { choose, process, booked } = await walk(publicFlow);
  const choice = await choose('lastOfThree');
  // The flown journey stays in the list as checked in, so the open one is at index 1.
  expect(choice.journeys().map(({ rows }) => rows[0]!.standing)).toEqual(['checkedIn', 'open']);
  choice.choosePaxToCheckin(choice.journeys()[1]!.rows[0]!, true);
  choice.getCheckedvalue();
  await process();
  await vi.waitFor(() => expect(booked('lastOfThree').checkIns).toHaveLength(1));
});

it('A tick stands for each flight of the journey, and is taken back whole', async () => {
  const { choose, process, sent, booked } = await walk(publicFlow);
  const choice = await choose('connecting');
  // Two flights, but a single row per passenger in the journey. Taking back its tick must leave
  // neither flight chosen.
  expect(choice.schedules()).toHaveLength(2);
  const row = choice.journeys()[0]!.rows[0]!;
  choice.choosePaxToCheckin(row, true);
  choice.choosePaxToCheckin(row, false);
  expect(choice.ischecked()).toBe(false);

  choice.choosePaxToCheckin(row, true);
  choice.getCheckedvalue();
  await process();
  // One tick ends in two seats and two check-in requests, one for each flight. Ticking, unticking
  // and ticking again must not double them.
  await vi.waitFor(() => expect(booked('connecting').seats).toHaveLength(2));
  expect(sent(/\/CheckinPassenger/)).toHaveLength(2);
});

describe('The processing', () => {
  it.each([
    { flow: 'public', atOnce: 3 },
    { flow: 'member', atOnce: 1 },
  ] as const)('of the $flow flow begins with $atOnce of 3, and seats all', async ({ flow, atOnce }) => {
    const { tick, process, sent, booked } = await walk(flows[flow]);
    await tick('family', 3);
    // The delay holds back the answers, so that the requests sent before the first answer can be
    // counted.
    airline().faults.add({ path: '/CheckinPassenger', delay: 100, times: 3 });
    // Not awaited, because the count has to be taken while the processing runs.
    void process();
    // Polls each millisecond to look well within the delay of 100 ms.
    await vi.waitFor(() => expect(sent(/webcheckin/)).not.toEqual([]), { interval: 1 });
    expect(sent(/webcheckin/)).toHaveLength(atOnce);

    await vi.waitFor(() => expect(booked('family').seats).toHaveLength(3));
  });

  // The member flow waits for the first passenger, so the failure is known when start() settles.
  // The public flow settles earlier and adds the name later.
  it.each([
    { flow: 'public', first: [] },
    { flow: 'member', first: ['Ayu Wijaya'] },
  ] as const)('of the $flow flow names at first $first after a slow failure, and goes on', async (row) => {
    const { tick, process, sent, booked } = await walk(flows[row.flow]);
    await tick('family', 2);
    airline().faults.add({ path: '/CheckinPassenger', delay: 500, status: 400 });
    const { view, incomplete } = await process();
    expect(incomplete()).toEqual(row.first);

    await vi.waitFor(() => expect(incomplete()).toEqual(['Ayu Wijaya']));
    expect(view()).toBe('success');
    // Travellers count from 0, so this is the second one. A seat is requested only for who was
    // checked in, and one success is enough for the view.
    expect(booked('family').checkIns).toMatchObject([{ traveller: 1 }]);
    expect(sent(/AssignSeatAt/)).toMatchObject([{ body: { PassengerNumbers: [1] } }]);
  });

  it.each(['public', 'member'] as const)(
    'of the %s flow is a success for the third of a party whose namesakes are refused',
    async (flow) => {
      const { tick, process, booked } = await walk(flows[flow]);
      const [ayu, hendra] = booked('family').travellers;
      // Changed in the airline's record before the look-up, so the app gets two passengers of the
      // same name. The list of the incomplete must name both, not merge them.
      hendra!.name = { ...ayu!.name };
      await tick('family', 3);
      const { view, incomplete } = await process();
      await vi.waitFor(() => expect(incomplete()).toEqual(['Ayu Wijaya', 'Ayu Wijaya']));
      expect(view()).toBe('success');
      expect(booked('family').checkIns).toMatchObject([{ traveller: 2 }]);
    },
  );

  it('fails when only the seat does, and asks for no other', async () => {
    const { tick, process, sent } = await walk(memberFlow);
    await tick('direct', 1);
    // The check-in itself succeeds here. A 400 is a refusal, so the request for the seat must not
    // be repeated.
    airline().faults.add({ path: 'AssignSeatAt', status: 400 });
    const { view } = await process();
    await vi.waitFor(() => expect(view()).toBe('failure'));
    expect(sent(/AssignSeatAt/)).toHaveLength(1);
  });

  // A 502 leaves open what has happened, hence the view "unclear" instead of "failure". The
  // check-in has to fail twice to get there, the seat once.
  it.each([
    { path: '/CheckinPassenger', times: 2 },
    { path: 'AssignSeatAt', times: 1 },
  ])('can be tried again for the one of two for whom $path has failed without a refusal', async (row) => {
    const { tick, process, sent, booked } = await walk(memberFlow);
    await tick('family', 2);
    airline().faults.add({ ...row, status: 502 });
    const store = await process();
    await vi.waitFor(() => expect(store.view()).toBe('unclear'));
    // Marks where the requests of the retry begin. It sends one check-in, for the passenger who is
    // not done, even if only the seat had failed.
    const before = sent(/\/CheckinPassenger/).length;
    await store.retry();
    await vi.waitFor(() => expect(booked('family').seats).toHaveLength(2));
    expect(store.view()).toBe('success');
    expect(sent(/\/CheckinPassenger/).slice(before)).toHaveLength(1);
  });

  it('is no failure for who was checked in and seated elsewhere meanwhile', async () => {
    const { tick, process } = await walk(publicFlow);
    const [flight] = await tick('direct', 1);
    const { reservations, inventory } = airline().world;
    // Acts on the airline's record after the tick, so the app goes into the processing with an
    // outdated view of this passenger.
    new CheckInDesk(reservations, inventory).atCounter(
      airline().demo.booking('direct').code,
      flight!.segmentSellKey,
    );
    const { view } = await process();
    // Waits for all pending work. Waiting just for "success" could accept a view that turns into a
    // failure later.
    await TestBed.inject(ApplicationRef).whenStable();
    expect(view()).toBe('success');
  });

  it.each(['/CheckinPassenger', 'AssignSeatAt'])(
    'is no failure when only the answer of %s was lost',
    async (path) => {
      const { tick, process, booked } = await walk(memberFlow);
      await tick('direct', 1);
      // The airline carries out the request, but the app sees it fail. The outcome must follow the
      // booking, not the missing answer.
      airline().faults.add({ path, losesAnswer: true });
      const { view } = await process();
      await vi.waitFor(() => expect(booked('direct').seats).toHaveLength(1));
      await TestBed.inject(ApplicationRef).whenStable();
      expect(view()).toBe('success');
    },
  );

  it.each(['public', 'member'] as const)(
    'of the %s flow checks in and seats also from a page that was left open for a day',
    async (flow) => {
      const { tick, process, booked } = await walk(flows[flow]);
      await tick('family', 2);
      // Moves the airline's clock by 25 hours between the ticks and the processing, which then
      // works with what was loaded the day before.
      airline().world.clock.advance(25 * 3_600_000);
      const { view } = await process();
      await vi.waitFor(() => expect(booked('family').seats).toHaveLength(2));
      expect(view()).toBe('success');
    },
  );

  it('names somebody who has booked with a blank behind the name as the airline does', async () => {
    const { tick, process, booked } = await walk(publicFlow);
    // The blank is added before the look-up, so it reaches the app with the booking.
    booked('direct').travellers[0]!.name.lastName += ' ';
    await tick('direct', 1);
    const { view } = await process();
    await vi.waitFor(() => expect(booked('direct').seats).toHaveLength(1));
    expect(view()).toBe('success');
  });

  it('asks for no seat for who has one', async () => {
    const { tick, process, sent } = await walk(memberFlow);
    await tick('return', 1);
    expect((await process()).view()).toBe('success');
    // The pattern covers requests for seats too, so a list with only the check-in shows that none
    // was made.
    expect(sent(/webcheckin/)).toMatchObject([{ call: 'CheckinPassenger' }]);
  });

  // "Checkin closed" needs both the code 58649 and a departure that is near. With either one
  // alone, the traveller is told to get in touch.
  it.each([
    { minutes: 25, statusCode: 58649, message: 'Checkin closed' },
    { minutes: 60, statusCode: 58649, message: contact },
    { minutes: 25, statusCode: 400, message: contact },
  ])('words $statusCode, $minutes minutes before the flight', async ({ minutes, statusCode, message }) => {
    const { tick, process } = await walk(publicFlow);
    const [flight] = await tick('direct', 1);
    // Set only after the tick, because 25 minutes before departure the cut-off of 30 minutes has
    // passed and the passenger could not be chosen. The departure carries no offset, so Jakarta's
    // is appended.
    clock.set(new Date(Date.parse(`${flight!.std}+07:00`) - minutes * 60_000));
    airline().faults.add({ path: '/CheckinPassenger', status: 400, body: { statusCode } });
    expect((await process()).messageError()).toEqual(message);
  });
});
