/*
 * Checks the rows for three passengers on a journey of two flights, where the place in the list
 * serves as the passenger's number.
 */
import type { BookedJourney, BookedPassenger } from 'contract/reservation';
import { passengerListRows } from './passenger-list-rows';

it('sums up a journey for each passenger, and takes the state of the last flight that has one', () => {
  const passenger = { names: [{}], passengerTypeInfo: {} } as BookedPassenger;
  const ssr = (passengerNumber: number, ssrCode: string, feeCode = '') => ({
    passengerNumber,
    ssrCode,
    feeCode,
  });
  const lifts = (...states: number[]) =>
    states.map((liftStatus, passengerNumber) => ({ passengerNumber, liftStatus }));
  const segments = [
    { paxSegments: lifts(2, 3), paxSSRs: [ssr(0, 'XB05'), ssr(0, 'MLNG', 'HMNG'), ssr(1, 'XB20')] },
    { paxSegments: lifts(1), paxSSRs: [ssr(0, 'XB10'), ssr(0, 'MLRD', 'HMRD')] },
  ];

  // The first passenger's 5 and 10 kg add up to 15, and state 1 replaces 2. The second isn't on
  // the last flight and keeps 3. The third is on neither, so the defaults show.
  expect(passengerListRows([passenger, passenger, passenger], { segments } as BookedJourney)).toMatchObject([
    { liftStatus: 1, baggage: '15', meal: 'MLNG, MLRD' },
    { liftStatus: 3, baggage: '20', meal: '-' },
    { liftStatus: 0, baggage: '0', meal: '-' },
  ]);
});
