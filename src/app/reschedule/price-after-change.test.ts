/*
 * Moves the first journey of a booking three times and checks after each move that the airline's
 * total, the lines of the price and its sub-totals agree. Each round searches, changes the
 * booking, compares the sums and pays what is due, so the rounds build on one another and their
 * order matters.
 */
import type { AvailableJourney } from 'contract/availability';
import type { Booking } from 'contract/reservation';
import type { DemoName } from '../../../backend/demo/trips';
import {
  airlineOnMonday,
  daysAhead,
  plainFare,
  traveller,
  withSeats,
} from '../../../backend/testing/traveller';
import { sumOf } from '../booking/summary/breakdown/amounts';
import { priceBreakdown } from '../booking/summary/breakdown/final-price';
import { journeyRows } from '../booking/summary/breakdown/price-rows';
import { getSegmentSsrs } from './page/reschedule-rules';

/** What the rows of the price, and its sub-totals, come to. */
function shown({ journeys, passengers }: Booking): number[] {
  const breakdown = priceBreakdown(journeys, passengers);
  const rows = breakdown.finalPrice.flatMap((journey) => journeyRows(journey, breakdown));
  const lines = rows.flatMap((row) => row.lines);
  // Two separate sums, so that a row missing from the display shows up even if the sub-totals are
  // right. A line without an amount counts as zero.
  return [
    sumOf(lines, ({ amount = 0 }) => amount),
    sumOf(breakdown.finalPrice, ({ sub_total }) => sub_total),
  ];
}

// A paid seat and extras; three heads and an infant; two flights. Far days are cheap, so the airline keeps money.
it.each<DemoName>(['return', 'family', 'connecting'])(
  'the price of the booking "%s" adds up after each change of its first journey',
  async (name) => {
    const airline = airlineOnMonday();
    const guest = await traveller(airline);
    const PNR = airline.demo.booking(name).code;
    const move = async (from: Booking, to: AvailableJourney) => {
      const journey = from.journeys[0]!;
      await guest.ask('/api/booking/Reschedule', {
        ...{ Signature: guest.Signature, PNR, JourneySellKeyRemove: journey.journeySellKey },
        JourneySellKeyAdd: to.journeySellKey,
        FareSellKeyAdd: plainFare(to.segments[0].fares).fareSellKey,
        ListSegments: getSegmentSsrs([{ journey }]).flatMap(({ ssrPaxes }) =>
          ssrPaxes.map(({ paxNumber, ssrChoosen }) => ({
            PaxNumber: paxNumber,
            SegmentFareKey: to.segments[0].segmentSellKey,
            SSR: ssrChoosen.map((SSR) => ({ SSR })),
          })),
        ),
      });
      return guest.booking(PNR);
    };

    let booking = await guest.booking(PNR);
    // The middle move goes to a near day and the last back to a far one, so both a dearer and a
    // cheaper change can occur.
    for (const days of name === 'return' ? [14, 4, 15] : [70, 4, 71]) {
      const before = booking.bookingSum.totalCost;
      const [flights] = await guest.search('CGK-DPS', daysAhead(airline, days), { Adult: booking.paxCount });
      booking = await move(booking, withSeats(flights!, booking.paxCount));
      const { totalCost, balanceDue } = booking.bookingSum;
      expect(balanceDue).toBeGreaterThanOrEqual(0);
      // A cheaper flight leaves the total as it was, with nothing due; a dearer one adds exactly
      // what is due.
      expect(totalCost).toBe(before + balanceDue);
      expect(shown(booking)).toEqual([totalCost, totalCost]);
      // An unpaid rest would be part of the next balance, and the sum above would no longer add
      // up.
      if (balanceDue) airline.world.reservations.pay(PNR, 'Bank transfer');
    }
  },
);
