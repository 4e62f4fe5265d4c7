/*
 * Runs the baggage page from the handover to the exit and checks the three things it leaves
 * behind: the bags on the segment, the events for the hub and the answer at the end. `open` builds
 * the trip, lets the test alter it and hands it over before the screen is shown, since the store
 * reads the handover and starts loading as soon as it is created.
 */
import { showScreen, signInAs, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { SsrItemState } from '../../../core/constants/enums';
import type { AddOnTrip } from '../frame/add-on-trip';
import { baggageFlow } from './baggage-flow';
import { MmbBagComponent } from './mmb-bag.component';

const airline = useAirline();

async function open(held: string[] = [], prepare?: (trip: AddOnTrip) => unknown) {
  const hub = await standInHub();
  const trip = await hub.sample.trip({}, held);
  prepare?.(trip);
  hub.sample.handOver(baggageFlow, trip);
  // The same object that the page works on, so `bags` sees what saving writes to it.
  const segment = trip.journeys[0]!.segments[0]!;
  // One text for each passenger, with a plus before bags that are new: a booked XB10 and a new
  // XB25 give "XB10,+XB25", and no bags give an empty text.
  const bags = () =>
    segment.passenggers.map(({ bagSsrs }) =>
      bagSsrs.map(({ ssrCode, state }) => (state === SsrItemState.NEW ? `+${ssrCode}` : ssrCode)).join(),
    );
  return { ...hub, segment, bags, screen: showScreen(MmbBagComponent) };
}

/**
 * Gives the first passenger a bag that was chosen on an earlier visit but not yet booked.
 */
function pickedEarlier({ journeys }: AddOnTrip): void {
  const bag = { ssrCode: 'XB20', state: SsrItemState.NEW, totalWeight: 20, price: 1 };
  journeys[0]!.segments[0]!.passenggers[0]!.bagSsrs.push(bag);
}

describe('The baggage flow', () => {
  it('offers bags by price, saves one for each passenger, and asks for the return', async () => {
    const { screen, segment, bags, events, ends } = await open();
    await screen.tap('10', '.card');
    // Takes the place of the 10 just tapped, as each passenger has a single pick.
    await screen.tap('15', '.card:nth-child(3)');
    await screen.tap('Bayu');
    // The first card is the cheapest bag, XB5, now for the third passenger.
    await screen.tap('', '.card');
    // Picks stay inside the store until they are saved.
    expect(bags()).toEqual(['', '', '']);
    await screen.tap('Next flight');

    expect(
      screen
        .texts('.card b:first-child')
        .map((name) => /\d+/.exec(name)![0])
        .join(),
    ).toBe('5,10,15,20,25,30');
    expect(bags()).toEqual(['+XB15', '', '+XB5']);
    expect(events).toEqual([{ status: 'baggage', state: 'add', data: segment }]);
    expect(ends).toEqual(['NEXTFLIGHT']);
  });

  it('puts a new pick in place of the earlier one, beside the booked bag', async () => {
    const { screen, bags } = await open(['XB10'], pickedEarlier);
    await screen.find('.card[aria-pressed=true]', '20');
    // The cards are sorted by price as 5, 10, 15, 20, 25 and 30, so the fifth is the 25.
    await screen.tap('', '.card:nth-child(5)');
    // Two bags are named by their weights, and the price covers both.
    expect(screen.texts('.tab')[0]).toMatch(/^10 \+ 25 Kg.*950,000/);
    await screen.tap('Next flight');
    expect(bags()[0]).toBe('XB10,+XB25');
  });

  it('shows a booked bag as chosen, and does not buy it again', async () => {
    const { screen, bags, alert } = await open(['XB10']);
    await screen.find('.card[aria-pressed=true] b', '10');
    await screen.tap('Next flight');
    // The booked bag counts as having bags, so the question about saving none isn't asked.
    expect([bags()[0], alert.mock.calls]).toEqual(['XB10', []]);
  });

  it.each([
    ['cancel', '+XB20', []],
    ['confirm', '', [{ state: 'delete' }]],
  ])('asks before it saves no bag, and heeds "%s"', async (answer, left, told) => {
    const { screen, bags, alert, events } = await open([], pickedEarlier);
    alert.mockResolvedValue(answer);
    // Tapping the chosen card takes the pick away, which leaves this passenger, and so the whole
    // journey, without a bag.
    await screen.tap('', '.card[aria-pressed=true]');
    await screen.tap('Next flight');
    expect(bags()[0]).toBe(left);
    expect(events).toMatchObject(told);
  });

  it('asks again after a failure, and saves nothing when it is closed', async () => {
    // The fault applies once, so the second attempt, started from the failure notice, gets the
    // bags.
    const { screen, bags, events, ends } = await open([], () =>
      airline().faults.add({ path: 'XtraBaggage', status: 500 }),
    );
    await screen.tap('', 'app-load-failed ion-button');
    await screen.tap('', 'button.card');
    await screen.tap('', 'app-page-header button');
    // Closing gives no answer of its own, and the exit then counts as "MMB".
    expect([bags(), events, ends]).toEqual([['', '', ''], [], ['MMB']]);
  });

  it('leads on to the next flight although its bags did not load, and keeps the earlier pick', async () => {
    const { screen, bags, alert, ends } = await open([], (trip) => {
      pickedEarlier(trip);
      airline().faults.add({ path: 'XtraBaggage', status: 500 });
    });
    // Waits for the failure first: only in that state does saving skip both the question and the
    // writing, and go straight on.
    await screen.find('app-load-failed');
    await screen.tap('Next flight');
    expect([bags()[0], alert.mock.calls, ends]).toEqual(['+XB20', [], ['NEXTFLIGHT']]);
  });

  it('names the tier’s kilograms on the member’s tab, wherever that is', async () => {
    const { screen } = await open([], (trip) => {
      // Has to precede the page, because the store works out the tier's kilograms once, when it is
      // created.
      signInAs('Budi Santoso');
      trip.benefitByTier = { ...trip.benefitByTier!, extraBaggage: 5 };
    });
    // Looks for the badge that isn't hidden and then for the tab around it, so the test doesn't
    // depend on the order of the passengers.
    expect(
      (await screen.find('.badge:not([style*=hidden])', 'Extra Baggage 5Kg')).closest('.tab')!.textContent,
    ).toContain('Budi');
  });
});
