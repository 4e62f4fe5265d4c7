/*
 * Checks how the list of festival flights is sorted and priced, and what a chosen flight hands on
 * to the next steps. Each case lays a few details over generated journeys and leaves the rest as
 * generated.
 */
import type { FlightInfo } from 'contract/availability';
import { fare, journey, schedule } from '../../../../testing/journeys';
import { noPromotions } from '../../../booking/schedule/rules/promotions';
import { festivalKey, listFlights, type SortOrder } from './flight-list';

/** Builds a direction with flights 1, 2, 3 …, each with the given details. */
function direction(...flights: Partial<FlightInfo>[]) {
  const found = schedule(...flights.map((_, index) => journey(index + 1, [fare('V', 1)])));
  // Details are matched by position, which works because one journey was made for each of them.
  // Flight numbers start at 1, but the expected orders count from 0.
  found.info.flightInfo = found.info.flightInfo.map((info, index) => ({ ...info, ...flights[index] }));
  return found;
}

const options = { place: 0, isRoundTrip: true, promotions: noPromotions() };

it.each<[SortOrder, number[]]>([
  ['page.book.label.sched_sort_asc_price', [2, 0, 1]],
  ['page.book.label.sched_sort_asc_dep', [1, 0, 2]],
  ['page.book.label.sched_sort_desc_dep', [2, 0, 1]],
  ['page.book.label.sched_sort_asc_arr', [0, 2, 1]],
  ['page.book.label.sched_sort_desc_arr', [1, 2, 0]],
])('%s puts the flights into the order %s, and one without a price last', (order, expected) => {
  // By price, 500 comes before 700 and the flight at 0 goes last, which gives 2, 0, 1. That flight
  // lands at 01:00 on the next day, so it is also the last to arrive, though its clock time is the
  // earliest.
  const flights = direction(
    { price: 700, std: '2027-03-01T10:00:00', sta: '2027-03-01T11:00:00' },
    { price: 0, std: '2027-03-01T09:00:00', sta: '2027-03-02T01:00:00' },
    { price: 500, std: '2027-03-01T11:00:00', sta: '2027-03-01T12:30:00' },
  );
  expect(listFlights(flights, { ...options, order }).map(({ index }) => index)).toEqual(expected);
});

it('shows what is paid, and what it was before the discount', () => {
  // The price before the discount is 900 + 100 = 1000. Without a discount there is none, and a
  // flight without fare classes counts as fully booked.
  const flights = direction(
    { priceWithTax: 900, discountAmount: 100, fareClasses: ['V'] },
    { priceWithTax: 900, discountAmount: 0, fareClasses: undefined },
  );
  expect(
    listFlights(flights, options).map(({ item: { price, isFullyBooked } }) => [price, isFullyBooked]),
  ).toEqual([
    [{ now: 900, before: 1000 }, false],
    [{ now: 900 }, true],
  ]);
});

it('hands on the time in the air across time zones, and the journey once more', () => {
  const flights = direction({
    std: '2027-03-01T10:00:00',
    sta: '2027-03-01T13:05:00',
    deptLTV: 420,
    arrvLTV: 480,
  });
  const key = festivalKey(listFlights(flights, options)[0]!, flights);
  // The clocks show 185 minutes, from 10:00 to 13:05. The destination is 480 - 420 = 60 minutes
  // ahead, which leaves 125 in the air.
  expect(key.flightDuration).toBe(125);
  // The return fields repeat the same flight with its times swapped: the return departs at the
  // arrival time and arrives at the departure time.
  expect([key.return_departure_time, key.return_arrival_time]).toEqual([
    key.arrival_time,
    key.departure_time,
  ]);
});
