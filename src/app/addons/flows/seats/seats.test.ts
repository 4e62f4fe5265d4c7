/*
 * Tests the seat page from the tap on a seat to the report that the hub gets. The open helper
 * stands in for the hub, hands a sample trip to the flow and shows the page, in that order. The
 * tests then compare three places: the seats in the airline's reservation, those in the trip's
 * segments, and the events and ends that the hub has noted. Faults added to the airline make a
 * request fail or take longer.
 */
import { showScreen, signInAs, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import type { AddOnTrip } from '../frame/add-on-trip';
import type { SampleStart } from '../frame/sample-add-ons';
import { MmbSeatComponent } from './mmb-seat.component';
import { seatFlow } from './seat-flow';
import { SeatStore } from './seat.store';

const airline = useAirline();

/** A round trip with a change of planes on the way there only. */
async function open(start: SampleStart = {}, prepare?: (trip: AddOnTrip) => unknown) {
  // The trip is changed by prepare before it is handed over, so that the page starts with the
  // changes.
  const hub = await standInHub();
  const trip = await hub.sample.trip();
  await prepare?.(trip);
  hub.sample.handOver(seatFlow, trip, start);
  const screen = showScreen(MmbSeatComponent);
  // Asks the airline's reservation, not the page, so that a test can tell a seat that was really
  // assigned from one that is just shown.
  const held = () =>
    airline()
      .world.reservations.current(trip.requestBooking.Signature)
      .seats.map(({ designator }) => designator);
  /** Takes a seat. Resolves to its name once the airline has answered. */
  async function take(look = 'regularseat') {
    // The button is kept from before the tap, because its look can change with it: a seat that was
    // taken as regularseat is found as pickseat afterwards. A new search by the old look could
    // give the name of another seat.
    const seat = await screen.find(`button.${look}`);
    await screen.tap('', `button.${look}`);
    // The session is busy while a request runs. It also stops being busy after a refusal, so take
    // resolves then too.
    await vi.waitUntil(() => !screen.get(SeatStore).session().isBusy());
    return seat.getAttribute('name')!;
  }
  // These are the trip's own segment objects, so a test sees what the page has written into them
  // by the time it looks.
  return { ...hub, screen, held, take, segments: trip.journeys[start.journeyIndex ?? 0]!.seatSegments };
}

/** Taps a seat, and resolves as soon as the request is sent. */
async function setOff(screen: ReturnType<typeof showScreen>, seat: string): Promise<void> {
  // Does not wait for the answer, unlike take. The short interval of 5 ms lets the test go on
  // while a delayed request is still under way.
  (await screen.find(seat)).click();
  await vi.waitUntil(() => screen.get(SeatStore).session().isBusy(), { interval: 5 });
}

/**
 * Gives one entry for each passenger, in their order, with null for no seat: [first, null, null]
 * means that just the first one has a seat.
 */
const seatsOn = ({ passenggers }: SeatSegment) => passenggers.map(({ unitDesignator }) => unitDesignator);

describe('The seat flow', () => {
  it('assigns with the tap, and reports the seats of all segments at the end', async () => {
    const { screen, take, held, segments, events, ends } = await open();
    const first = await take();
    expect(held()).toEqual([first]);
    // Moving to the second segment must not report the first seat yet, which the empty list of
    // events below proves.
    await screen.tap('Next flight');
    await screen.tap('Budi');
    const second = await take('jadeseat');
    expect(events).toEqual([]);
    await screen.tap('Done');

    expect(segments.map(seatsOn)).toEqual([
      [first, null, null],
      [null, second, null],
    ]);
    // The report follows the order of the segments. Its passenger numbers count from 0, so the
    // second passenger, who sits on the onward flight, is number 1.
    const [there, onward] = segments.map(({ segmentSellKey }) => segmentSellKey);
    expect(events).toMatchObject([
      {
        status: 'seat',
        data: [
          { segmentSellKey: there, passengerNumber: 0, ssr: 'RZN', price: 75_000, state: 'NEW' },
          { segmentSellKey: onward, passengerNumber: 1, ssr: 'JZN', price: 149_000, state: 'NEW' },
        ],
      },
    ]);
    // The return journey is still to come after the departure, hence NEXTFLIGHT. The tests that
    // open journey 1, the last one, end with MMB.
    expect(ends).toEqual(['NEXTFLIGHT']);
  });

  // Each row has the answer, the number of seats that stay in the reservation, and the states in
  // each report. A confirmed removal makes two reports: one with the deletion, then an empty one,
  // as there is nothing new left.
  it.each([
    ['cancel', 1, [['NEW']]],
    ['confirm', 0, [['DELETE'], []]],
  ])('asks at the second tap on a seat, and heeds "%s"', async (answer, kept, reports) => {
    const { screen, take, held, alert, events, ends } = await open({ journeyIndex: 1 });
    alert.mockResolvedValue(answer);
    await take();
    // The look pickseat finds the seat that was just taken, so this is the second tap on the same
    // seat.
    await take('pickseat');
    await screen.tap('Done');

    expect(held()).toHaveLength(kept);
    expect(events.map(({ data }) => (data as { state: string }[]).map(({ state }) => state))).toEqual(
      reports,
    );
    expect(ends).toEqual(['MMB']);
  });

  it('neither shows nor reports a seat that the airline refused', async () => {
    const { screen, take, segments, events, toast } = await open({ journeyIndex: 1 });
    // Added after the page is open, so that it meets the assignment and not the steps before it.
    airline().faults.add({ path: 'AssignSeats', status: 500 });
    await take();
    await screen.tap('Done');

    expect(toast).toHaveBeenCalledOnce();
    expect(screen.texts('.choice')).toEqual(['-', '-', '-']);
    // The flow still ends with a report, but its list is empty and the segment has no seat for any
    // of the three passengers.
    expect([seatsOn(segments[0]!), events[0]!.data]).toEqual([[null, null, null], []]);
  });

  it('does not end while a seat is on its way, and publishes nothing when it is closed', async () => {
    const { screen, take, events, ends } = await open({ journeyIndex: 1 });
    // The button is looked up beforehand, so that its click can follow at once while the first
    // seat is delayed.
    const done = await screen.find('ion-button', 'Done');
    airline().faults.add({ path: 'AssignSeats', delay: 300 });
    await setOff(screen, 'button.regularseat');
    done.click();
    // Resolves when the session is idle again. That the flow has not ended by then shows that the
    // early click on Done was not kept for later.
    await take('jadeseat');
    expect(ends).toEqual([]);
    await screen.tap('', 'app-page-header button');
    expect([events, ends]).toEqual([[], ['MMB']]);
  });

  it('reports a seat that was on its way when the traveller went back', async () => {
    const { screen, held, events } = await open({ journeyIndex: 1 });
    airline().faults.add({ path: 'AssignSeats', delay: 300 });
    await setOff(screen, 'button.jadeseat');
    // The page is gone before the delayed answer arrives, so the report has to come from something
    // that outlives it.
    screen.destroy();
    await vi.waitUntil(() => events.length);
    expect(events).toMatchObject([{ data: [{ unitDesignator: held()[0], ssr: 'JZN', price: 149_000 }] }]);
  });

  it('lets a companion have the seat that was held when the map was read, once it is left', async () => {
    const { screen, take, segments } = await open({ journeyIndex: 1 });
    const left = await take();
    // Reads the map again while the first passenger holds the seat. The new map therefore knows
    // that seat as held, and it must become free once the passenger moves.
    await screen.get(SeatStore).session().load();
    const moved = await take('jadeseat');
    await screen.tap('Budi');
    await screen.find(`button.regularseat[name="${left}"]`);
    // Takes the first regular seat that is found, which has to be the one that was left.
    await take();
    expect(seatsOn(segments[0]!)).toEqual([moved, left, null]);
  });

  it('promises the member the discount of the seat’s zone, and takes nothing off', async () => {
    const { screen, take } = await open({ journeyIndex: 1 }, (trip) => {
      // The odd spaces and capitals check that the member is matched with the passenger regardless
      // of them.
      signInAs(' sari WIJAYA ');
      // The two zones get different percentages, so that a mix-up would show: 10 for JZN and 25
      // for RZN.
      trip.benefitByTier = { ...trip.benefitByTier!, jznDiscount: 10, rznDiscount: 25 };
    });
    const promised = (words: string) => screen.find('.tab', words);
    await take('jadeseat');
    // The full price stays beside the promise. With 10% taken off it would be 134,100.
    await promised('149,000Discount 10%');
    await screen.tap('Budi');
    await take();
    // A seat for the companion must leave the member's own tab as it was.
    await promised('149,000Discount 10%');
    await screen.tap('Sari');
    await take();
    await promised('Sari Wijaya+ IDR75,000Discount 25%');
    await screen.tap('', '.remove');
    // The removal is answered later, so the check is repeated until no tab has a badge.
    await vi.waitFor(() => expect(screen.texts('.tab .badge')).toEqual([]));
  });
});
