/*
 * Checks what a search takes over from the query of a link. Plain values are read into a new
 * partial search, while the stations are written into an existing one.
 */
import type { RouteStation } from 'contract/routes';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { searchOfLink, takeStationsOfLink } from './search-link';

it('takes what a link asks for', () => {
  // The spelling of the trip and the source ignores case. The zero infants are kept, since only
  // undefined values are dropped.
  const query = { startDate: '2026-05-01', trip: 'roundtrip', paxAdt: '2', paxInf: '0', source: 'Chatbot' };
  expect(searchOfLink(query)).toEqual({
    Date: '2026-05-01',
    Trip: 'RoundTrip',
    Adult: 2,
    Infant: 0,
    isFromChatbot: true,
  });
});

it('takes nothing that no search could have', () => {
  // "2026-02-31" has the right shape but doesn't come back unchanged when formatted. Counts must
  // be a single digit, which rules out "x" and "-1".
  const query = {
    startDate: '2026-02-31',
    endDate: 'soon',
    trip: 'MultiCity',
    paxAdt: 'x',
    paxChd: '-1',
    promoCode: '',
  };
  expect(searchOfLink(query)).toEqual({});
});

// One bad combination discards all the counts, even those that would be fine alone.
it.each([
  { paxAdt: '9', paxChd: '9' },
  { paxAdt: '1', paxInf: '2' },
  { paxAdt: '0', paxChd: '1' },
])('takes no party that nobody could choose: %j', (query) => {
  expect(searchOfLink(query)).toEqual({});
});

it('takes the stations only when the airline serves both', () => {
  const station = (code: string, tripType: 'Domestic' | 'International'): RouteStation => ({
    code,
    name: `${code} airport`,
    productInfo: { tripType },
  });
  const stations = [station('CGK', 'Domestic'), station('SIN', 'International')];
  const search = emptySearch();
  expect(takeStationsOfLink(search, { from: 'CGK', to: 'LHR' }, stations)).toBe(false);
  // Nothing is written until both codes are found, so an unknown destination doesn't leave a
  // half-changed search.
  expect(search).toEqual(emptySearch());

  expect(takeStationsOfLink(search, { from: 'CGK', to: 'SIN' }, stations)).toBe(true);
  // One international end is enough to make the whole trip international.
  expect(search).toMatchObject({ DepartDesc: 'CGK airport', Arival: 'SIN', TripInfo: 'International' });
});
