/*
 * Checks the two sort orders on one mixed list, and that `cardOf` can build a card from an entry's
 * stored texts alone.
 */
import type { RecentPurchase } from '../../travel/bookings/recent-purchases';
import { cardOf } from './recent-card';
import { inOrderOfEvents, inOrderOfTravel } from './trip-order';

const entry = (fields: Partial<RecentPurchase>) =>
  ({ recordLocator: 'A', status: 'Confirm', isView: true, ...fields }) as RecentPurchase;

it('orders cards by their first day, also one that was moved, and notifications by instants however they are written', () => {
  const list = [
    entry({ recordLocator: 'A', schedule: '02 Feb 2027', createdDate: '2027-01-05T09:00:00+07:00' }),
    entry({ recordLocator: 'B', schedule: '' }),
    entry({ recordLocator: 'C', schedule: '30 Dec 2026 - 05 Mar 2027', createdDate: '2027-01-05T03:00:00Z' }),
    entry({ recordLocator: 'M', schedule: '01 Jan 2027', std: '2027-02-03T08:00:00' }),
    entry({ recordLocator: 'H', schedule: '10 Jan 2027', isHotel: true }),
  ];
  // Joins the codes into one word, so that a whole order compares as a short string.
  const codes = (entries: RecentPurchase[]) => entries.map(({ recordLocator }) => recordLocator).join('');
  // By travel, M follows A because its `std` of 3 February overrides the 1 January in its
  // schedule. By events, A's 09:00+07:00 is 02:00 in UTC, so C at 03:00 is later and leads; B and
  // M have no date and keep their order at the end, and H is left out as a hotel.
  expect([codes(inOrderOfTravel(list)), codes(inOrderOfEvents(list))]).toEqual(['CHAMB', 'CABM']);
});

it('makes a card of an entry that the airline was never asked about', () => {
  const fromHistory = entry({
    title: 'CGK - DPS',
    subTitle: 'Round-Trip',
    schedule: '10 Jan 2027 - 14 Jan 2027',
    description: '2 Penumpang',
    journeyName: 'Jakarta - Denpasar',
  });
  expect(cardOf(fromHistory, false)).toMatchObject({
    from: 'Jakarta',
    to: 'Denpasar',
    isRoundTrip: true,
    travellers: 2,
    departures: ['10 Jan 2027', '14 Jan 2027'],
    awaitsPayment: true,
  });
});
