/*
 * Checks which services the premium class sells, depending on both today's date and the date of
 * the flight, and that each seat gets them in each direction. The clock is shared, so it is reset
 * after each case.
 */
import { clock } from '../../../core/dates/clock';
import type { SelectedJourneyKey } from '../../../travel/flights/flight-selection';
import { emptySearch } from '../../../travel/search/flight-search-request';
import { crestlineSale } from './sale';

afterEach(() => clock.reset());

it.each([
  { today: '2027-03-01', flight: '2027-04-01', codes: 'KRV SBD LKRV KRVM' },
  { today: '2022-03-01', flight: '2022-04-01', codes: 'KRV SBD LKRV KV05 KRVM' },
  { today: '2022-03-01', flight: '2022-08-01', codes: 'KRV SBD LKRV KRVM' },
  { today: '2021-07-01', flight: '2022-04-01', codes: 'KRV SBD LHX1 KRVM' },
])('sells $codes on $today for $flight, to each seat in each direction', ({ today, flight, codes }) => {
  clock.set(`${today}T12:00:00`);
  // The infant has no seat, so the adult and the elderly passenger make two, numbered 0 and 1. Of
  // the journey 'out1^out2', just the first segment carries the services.
  const { ssrSegments } = crestlineSale({
    search: { ...emptySearch(), Adult: 1, Infant: 1, Elderly: 1, Date: flight },
    keys: [{ journeykey: 'out1^out2' }, { journeykey: 'back' }] as SelectedJourneyKey[],
    buyer: undefined,
  });
  const sellByOtherSsrs = [0, 1].flatMap((PassengerNumber) =>
    codes.split(' ').map((SsrCode) => ({ PassengerNumber, SsrCode })),
  );
  expect(ssrSegments).toMatchObject([
    { SegmentSellKey: 'out1', sellByOtherSsrs },
    { SegmentSellKey: 'back', sellByOtherSsrs },
  ]);
});
