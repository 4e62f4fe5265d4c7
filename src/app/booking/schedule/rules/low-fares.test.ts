/*
 * Checks the strip of days with lowest fares, from the dates that are requested to the amounts and
 * the days that can be chosen.
 */
import { fare, journey } from '../../../../testing/journeys';
import { clock } from '../../../core/dates/clock';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { lowFareDays, lowFareRequest } from './low-fares';

afterEach(() => clock.reset());

it('asks for the days around the open journey', () => {
  const search = { ...emptySearch(), Date: '2026-03-01', ReturnDate: '2026-03-09' };
  // The day before 1 March falls in February, so the range has to cross the month.
  expect(lowFareRequest(search, false)).toMatchObject({ BeginDate: '2026-02-28', EndDate: '2026-03-02' });
  expect(lowFareRequest(search, true)).toMatchObject({ BeginDate: '2026-03-08', EndDate: '2026-03-10' });
});

it('shows what a day costs with its discount, and closes the days behind', () => {
  clock.set('2026-03-02T21:00:00');
  const cheap = { ...journey(1, [fare('W', 0, { discount: -100 })]), totalAmountWithTax: 1000 };
  const days = [
    { departureDate: '2026-03-01', journeys: [cheap] },
    { departureDate: '2026-03-02', journeys: [] },
  ];
  // A discount of -100 takes 110 off with its tax: 1000 - 110 = 890. The second day is today, so
  // it stays open even at 21:00, and without journeys it has no amount.
  expect(lowFareDays({ journeyDateMarkets: days })).toEqual([
    { date: '2026-03-01', canSelect: false, amount: 890 },
    { date: '2026-03-02', canSelect: true },
  ]);
});
