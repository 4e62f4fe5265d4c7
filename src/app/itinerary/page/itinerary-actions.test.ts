/*
 * Drives the itinerary page against a simulated airline: a test signs a visitor in, opens a demo
 * booking by name, taps controls by their text, and looks at the address, the stored hand-over,
 * the toasts and the requests. Many tests change the airline's reservation behind the open page,
 * and either tap at once, to see that the action notices, or call buildItin, to have the page read
 * it again. The last word on a removal is the airline's own reservation, not the page.
 */
import { TestBed } from '@angular/core/testing';
import { convertToParamMap } from '@angular/router';
import type { Fault } from '../../../../backend/frame/faults';
import { segmentKey } from '../../../../backend/network/timetable';
import { unseat } from '../../../../backend/seats/occupants';
import { giveSeat } from '../../../../backend/seats/seat-desk';
import { watchRequests } from '../../../testing/airline';
import { address, pageState, settled, useItineraryPage } from '../../../testing/itinerary-page';
import { arrivesAt } from '../../../testing/visitor';
import { wordsOf } from '../../../testing/words';
import { appConfig } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SystemBrowser } from '../../platform/system-browser';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { RESCHEDULE_START } from '../../travel/flights/reschedule-state';
import { ItineraryActions } from './itinerary-actions';
import { ItineraryStore } from './itinerary.store';

/**
 * The order matters: start comes before open, which returns the booking code. The helper controls
 * gives a list of matches, so an empty list means that a control is gone.
 */
const { airline, start, open, page, controls, tap, toasts, provided } = useItineraryPage();

describe('Managing a booking', () => {
  it.each([
    ['guest', '/public/mmbcustomer'],
    ['member', '/members/book/mmb'],
  ] as const)('opens the hub of a %s in one new session, however often it is tapped', async (who, hub) => {
    await start(who);
    const code = await open('direct');
    // Watched only after the page has opened, so that the requests of opening it don't count
    // towards the one session.
    const sent = watchRequests();
    // Nothing is awaited between the two taps, so the second one falls into the work of the first.
    tap('You can add');
    tap('You can add');
    await arrivesAt(`${hub}?pnr=${code}`);
    expect(sent(/GetSessionId/)).toHaveLength(1);
    expect(pageState().storage).toMatchObject({
      isFromMyBooking: true,
      allowSeePrice: true,
      requestBooking: { Signature: TestBed.inject(CredentialsService).signature, Class: '' },
    });
    // Otherwise, "back" could lead to the step that enters the passengers, for a second time.
    expect(pageState().read(FLIGHT_SELECTION)).toBeUndefined();
  });

  // Each row gives the booking, the last name it is opened with, the control and the expected
  // toast. With the name "Nobody" the page still opens, and the refusal comes only at the tap.
  it.each([
    ['direct', 'Nobody', 'You can add', 'Booking number or last name not found'],
    ['flown', undefined, 'You can add', 'itin.label.no.extras'],
    ['unpaidExtras', undefined, 'Refund', 'itin.label.complete.your.payment'],
    ['unpaidExtras', undefined, 'Reschedule', 'itin.label.complete.your.payment'],
    ['agent', undefined, 'You can add', 'payment.obstacle.agency.advice'],
    ['agent', undefined, 'Reschedule', 'payment.obstacle.agency.advice'],
  ] as const)('refuses %s, opened as %s, at "%s"', async (name, lastname, control, refusal) => {
    await start();
    await open(name, { lastname });
    tap(control);
    await vi.waitFor(() => expect(toasts()).toEqual([refusal]));
    // Part of the page is inert while an action runs. A refusal has to lift that too, or the page
    // would stay blocked.
    await vi.waitFor(() => expect(page().querySelector('[inert]')).toBeNull());
    expect(address()).toContain('/public-itinerary?');
  });
});

it.each([
  ['guest', false],
  ['member', true],
] as const)('what was added to an agency’s booking can be paid by a %s: %s', async (who, allowSeePrice) => {
  await start(who);
  // Without its payments the booking has an amount due. This happens before open, so the page
  // offers "Pay Now" from its first reading.
  airline().world.reservations.amend(airline().demo.booking('agent').code, (booking) => {
    booking.payments = [];
  });
  await open('agent');
  tap('Pay Now');
  await arrivesAt('/public-itinerary/payment');
  expect(pageState().storage).toMatchObject({ allowSeePrice });
});

it.each([
  ['guest', 'return', 'RoundTrip'],
  // A member may pay for changes of an agency's booking, and so can make them.
  ['member', 'agent', 'OneWay'],
] as const)('a %s starts to reschedule the booking "%s"', async (who, name, Trip) => {
  await start(who);
  const pnr = await open(name);
  tap('Reschedule');
  await arrivesAt(`/reschedule?pnr=${pnr}`);
  // Trip has a capital because the shorthand has to match the field of requestBooking.
  expect(pageState().read(RESCHEDULE_START)).toMatchObject({ pnr, requestBooking: { Trip } });
});

describe('From the itinerary', () => {
  beforeEach(() => start());

  it.each([
    ['direct', true],
    ['unpaidExtras', false],
    ['agent', false],
  ] as const)('a step in the browser’s history reaches the change of %s: %s', async (name, isHandedOn) => {
    await open(name);
    await settled();
    // Nothing has been tapped: for a booking that can be changed, the hand-over must be there as
    // soon as the page has settled, since a step forward in the history runs no action.
    expect(!!pageState().read(RESCHEDULE_START)).toBe(isHandedOn);
  });

  // Each row gives the booking, the control, the address and a part of the hand-over. The codes
  // differ, so the patterns accept any word after "pnr=".
  it.each([
    ['return', 'Check-in', /^\/public\/checkin$/, { upcomingSchedule: {} }],
    ['return', 'Upgrade Now', /upgradeCrestline\?pnr=\w+$/, { fromScheduleActivity: 'public-itin' }],
    ['agent', 'One Way', /payment-detail\?pnr=\w+$/, { allowSeePrice: false }],
    ['held', 'Retail', /payment-instruction\?pnr=\w+$/, { paymentName: 'Retail' }],
    ['membership', 'Pay Now', /^\/public\/paymentcustomer$/, { isValeSportPayment: true }],
  ] as const)('of %s, "%s" leads on with its hand-over', async (name, control, path, handover) => {
    await open(name);
    // The control may appear only after later answers, and its text may match several, of which
    // the last is tapped.
    (await vi.waitUntil(() => controls(control).at(-1))).click();
    await vi.waitFor(() => expect(address()).toMatch(path));
    expect(pageState().storage).toMatchObject(handover);
  });

  it('a look at the premium class leaves nothing that a page before could take for its own', async () => {
    await open('direct');
    // An empty object serves as a marker. The check for identity at the end fails if the action
    // puts another object in its place.
    const before = (pageState().storage = {});
    const sheet = vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({});
    tap('Upgrade Now');
    await vi.waitFor(() => expect(sheet).toHaveBeenCalled());
    expect(pageState().storage).toBe(before);
  });

  // The last row is the empty case: without statement data the storage keeps its marker, the page
  // stays, and a toast tells why.
  it.each([
    ['showQrCode', 'direct', '/qrcode', { allowSeePrice: true, passengersItem: [{}] }, []],
    [
      'showPaymentRecord',
      'direct',
      '/itinerary/payment-record',
      { paymentsItem: [{}], paymentInfoItem: [{}] },
      [],
    ],
    [
      'estatement',
      'healthTests',
      '/public-itinerary/estatement',
      [{ docFlight: [{}] }, { docFlight: [{}, {}] }],
      [],
    ],
    ['estatement', 'direct', '/public-itinerary?', { untouched: true }, ['No Statement Data']],
  ] as const)('%s of %s, which has no control, ends on %s', async (action, name, path, handover, told) => {
    await open(name);
    pageState().storage = { untouched: true };
    // Called directly, as no control leads here. The itinerary is there because open has loaded
    // it.
    provided(ItineraryActions)[action](provided(ItineraryStore).itinerary()!);
    await vi.waitFor(() => expect(address()).toContain(path));
    expect([pageState().storage, toasts()]).toMatchObject([handover, told]);
  });

  it.each([
    { name: 'held', control: 'Retail', asked: 1 },
    { name: 'held', control: 'One Way', asked: 1 },
    { name: 'direct', control: 'One Way', asked: 0 },
  ] as const)('who comes back to $name from $control still sees it, read again: $asked', async (row) => {
    const pnr = await open(row.name);
    (await vi.waitUntil(() => controls(row.control).at(-1))).click();
    // Counts only what the return asks for. A held booking is read again, while the confirmed one
    // is shown as it was.
    const requests = watchRequests();
    // As Ionic's outlet does with a page that it has kept.
    provided(ItineraryStore).enter(convertToParamMap({ pnr }));
    // Looked at before anything is awaited: the booking has to stay visible while a new reading is
    // still under way.
    expect(wordsOf(page())).toContain(pnr);
    await settled();
    expect(requests(/GetBookingByRecordLocator/)).toHaveLength(row.asked);
  });

  it.each([
    {
      became: 'HOLD CANCELED',
      // Moves the end of the hold into the past. The open page doesn't know of it until the tap.
      happen: (pnr: string) => (airline().world.reservations.find(pnr).holdUntil = 1),
      told: ['err.itinerary.expired'],
    },
    {
      became: 'CONFIRMED',
      happen: (pnr: string) => airline().world.reservations.pay(pnr, 'card'),
      told: [],
    },
  ])('nobody pays what has become $became while the page was open', async ({ became, happen, told }) => {
    const pnr = await open('held');
    happen(pnr);
    tap('Pay Now');
    // The tap has to read the booking again before it goes anywhere. The new status then shows,
    // "Pay Now" is gone and the address is unchanged; only the lapsed hold is also explained by a
    // toast.
    await vi.waitFor(() => expect(wordsOf(page())).toContain(became));
    expect([toasts(), controls('Pay Now'), address()]).toEqual([told, [], `/public-itinerary?pnr=${pnr}`]);
  });

  it.each(['You can add', 'Upgrade Now'])(
    'nobody goes on by "%s" with a booking that has lapsed while the page was open',
    async (control) => {
      // The sheet answers "confirm", so that "Upgrade Now" would go on. What stops it must then be
      // the lapsed hold and not a dismissed sheet.
      vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({ role: 'confirm' });
      const pnr = await open('held');
      airline().world.reservations.find(pnr).holdUntil = 1;
      tap(control);
      await vi.waitFor(() => expect(wordsOf(page())).toContain('HOLD CANCELED'));
      expect([toasts(), address()]).toEqual([['err.itinerary.expired'], `/public-itinerary?pnr=${pnr}`]);
    },
  );

  /**
   * On another page, a bag, an insurance and a seat are added to the paid booking "direct", and never paid. The
   * airline has kept the zone of an earlier seat.
   */
  async function giveUp(): Promise<string> {
    const pnr = await open('direct');
    const { reservations } = airline().world;
    const flight = segmentKey(reservations.find(pnr).journeys[0]!.flights[0]!.flight);
    const zone = { number: 89, traveller: 0, flight, code: 'RZN', note: '' };
    reservations.amend(pnr, ({ services }) => services.push(zone));
    // Lets the page read the booking with the zone alone, before the unpaid extras arrive in a
    // second step.
    provided(ItineraryStore).buildItin();
    await settled();
    reservations.amend(pnr, (booking) => {
      const { services, fees } = booking;
      giveSeat(booking, { traveller: 0, flight, designator: '2A' }, 100_000);
      // The places 0 and 1 give the numbers 90 and 91, after the zone's 89. The booking then has
      // three services, the number that must remain when nothing is removed.
      for (const [place, code] of ['XB15', 'SPL'].entries()) {
        const sold = { number: 90 + place, traveller: 0, flight, code, note: '' };
        services.push(sold);
        // Some fees name no flight.
        const fee = { ...sold, flight: '', service: code };
        fees.push({ ...fee, charges: [{ chargeType: 6, chargeCode: code, amount: 75_000 }] });
      }
    });
    provided(ItineraryStore).buildItin();
    await vi.waitUntil(() => controls('Remove Unpaid').length);
    // Answers the question with yes, so that a later tap on "Remove Unpaid" goes straight to the
    // removal.
    vi.spyOn(TestBed.inject(Overlays), 'confirm').mockResolvedValue(true);
    return pnr;
  }

  // Each row adds faults and gives the toasts and the number of services left. A lost answer to
  // the commit counts as success, since a new look-up finds nothing unpaid. In the zone's row two
  // cancellations pass and the third, the zone's, fails with 400, which is tolerated: one service
  // stays. In the last row the first cancellation fails, so nothing is committed and all three
  // stay.
  it.each<[string, Fault[], { told: string[]; stay: number }]>([
    ['', [], { told: [], stay: 0 }],
    [' although the answer was lost', [{ path: 'BookingCommit', losesAnswer: true }], { told: [], stay: 0 }],
    [
      ' except for the zone of a seat',
      [
        { path: 'CancelSsr', times: 2 },
        { path: 'CancelSsr', status: 400 },
      ],
      { told: [], stay: 1 },
    ],
    [
      ' or not at all',
      [{ path: 'CancelSsr', status: 400, body: { statusMessage: 'Not today.' } }],
      { told: ['Not today.'], stay: 3 },
    ],
  ])('removes unpaid extras together%s', async (_, faults, { told, stay }) => {
    const pnr = await giveUp();
    for (const fault of faults) airline().faults.add(fault);
    const sent = watchRequests();
    tap('Remove Unpaid');
    await vi.waitFor(() => expect(page().querySelector('[inert]')).toBeNull());
    await settled();
    expect(toasts()).toEqual(told);
    expect(airline().world.reservations.find(pnr).services).toHaveLength(stay);
    // One toast goes with one "Pay Now": the amount is still due only where the removal failed.
    expect(controls('Pay Now')).toHaveLength(told.length);
    // The commit is built from a booking read after the cancellations, so it must no longer report
    // the insurance. Where no commit was sent, the loop checks nothing.
    for (const { body } of sent(/BookingCommit/)) expect(body).toMatchObject({ isEzyIns: false });
  });

  it.each(['crestline', 'direct'] as const)('removes an unpaid bag of %s, but no free seat', async (name) => {
    const pnr = await open(name);
    const { reservations } = airline().world;
    const flight = segmentKey(reservations.find(pnr).journeys[0]!.flights[0]!.flight);
    // Lost with a change of flights.
    reservations.amend(pnr, (booking) => unseat(booking, 0, flight));
    provided(ItineraryStore).buildItin();
    await settled();
    // The seat 3C is added without a fee, unlike the bag with its 300,000. Only what has an unpaid
    // fee may go, so the seat must survive the removal.
    reservations.amend(pnr, (booking) => {
      // Included in the fare of the premium class, or given by the check-in counter.
      booking.seats.push({ traveller: 0, flight, designator: '3C' });
      const bag = { number: 90, traveller: 0, flight, code: 'XB15', note: '' };
      booking.services.push(bag);
      const charge = { chargeType: 6, chargeCode: 'XB15', amount: 300_000 } as const;
      // Here the fee keeps the bag's flight through the spread, whereas the fees in giveUp name
      // none.
      booking.fees.push({ ...bag, service: 'XB15', charges: [charge] });
    });
    provided(ItineraryStore).buildItin();
    await vi.waitUntil(() => controls('Remove Unpaid').length);
    vi.spyOn(TestBed.inject(Overlays), 'confirm').mockResolvedValue(true);
    tap('Remove Unpaid');
    await vi.waitFor(() => expect(controls('Remove Unpaid')).toEqual([]));
    const { seats, services } = reservations.find(pnr);
    expect(seats).toMatchObject([{ designator: '3C' }]);
    expect(services.map(({ code }) => code)).not.toContain('XB15');
  });

  it.each([/GetSessionId/, /CancelSsr/])(
    'removes nothing that is paid in another tab during %s',
    async (call) => {
      const pnr = await giveUp();
      // The pattern's source doubles as the path of the fault. The delay keeps that request open
      // long enough for the payment to arrive during it.
      airline().faults.add({ path: call.source, delay: 100 });
      const sent = watchRequests();
      tap('Remove Unpaid');
      await vi.waitUntil(() => sent(call).length);
      airline().world.reservations.pay(pnr, 'card');
      await vi.waitFor(() => expect(controls('Remove Unpaid')).toEqual([]));
      // Even after a cancellation was sent, all three remain: it changed only the session's copy,
      // and without a commit the airline keeps the booking as paid.
      expect(airline().world.reservations.find(pnr).services).toHaveLength(3);
    },
  );

  it.each([
    [false, 'itin.unpaid.question'],
    [true, 'itin.unpaid.question.given_up'],
  ])('asks before it removes a bag for which a paid seat was given up: %s', async (isGivenUp, question) => {
    const pnr = await open('return');
    airline().world.reservations.amend(pnr, (booking) => {
      const { traveller, flight } = booking.seats[0]!;
      // Takes the seat away but leaves its payment, which is what calls for the other question.
      if (isGivenUp) unseat(booking, traveller, flight);
      const bag = { number: 90, traveller, flight, code: 'XB15', note: '' };
      booking.services.push(bag);
      const charge = { chargeType: 6, chargeCode: 'XB15', amount: 300_000 } as const;
      booking.fees.push({ ...bag, service: 'XB15', charges: [charge] });
    });
    provided(ItineraryStore).buildItin();
    await vi.waitUntil(() => controls('Remove Unpaid').length);
    const confirm = vi.spyOn(TestBed.inject(Overlays), 'confirm').mockResolvedValue(false);
    tap('Remove Unpaid');
    // Checked straight after the tap, without waiting, so the question has to come before any
    // request. The answer "no" ends the action there.
    expect(confirm).toHaveBeenCalledExactlyOnceWith('itin.unpaid.remove', question);
  });

  it('nobody is pulled to a change of flights who has gone back meanwhile', async () => {
    await open('direct');
    // Leaves time to tap "Back" while the new session is still being asked for. Its late answer
    // must not navigate any more.
    airline().faults.add({ path: 'GetSessionId', delay: 50 });
    tap('Reschedule');
    page().querySelector<HTMLElement>('[aria-label=Back]')!.click();
    await settled();
    expect(address()).toBe('/public/mybookingcustomertab');
  });

  // The columns are the booking, the answer to the alert, the calls to the browser and the toasts.
  // Each call is a list of its arguments, so the first row expects one call with one address. For
  // an agency's booking no browser opens, and only "cancel" brings a toast.
  it.each([
    ['direct', undefined, [[appConfig.webPages.refund]], []],
    ['agent', 'cancel', [], ['itin.label.refund.alert']],
    ['agent', undefined, [], []],
  ] as const)(
    'a refund of %s, answered with %s, goes where it was bought',
    async (name, answer, opened, told) => {
      const browser = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockResolvedValue(true);
      vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue(answer);
      await open(name);
      tap('Refund');
      await settled();
      expect([browser.mock.calls, toasts()]).toEqual([opened, told]);
    },
  );
});
