/*
 * Checks the cards of freshly sold flights: one whose last flight lands after midnight, and the
 * empty list when nothing is selected.
 */
import { fare, journey, schedule } from '../../../../testing/journeys';
import { journeyCards } from './journey-cards';

it('takes the time in the air from both clocks, and the day of arrival from the last flight', () => {
  const connection = journey(100, [fare('W', 1)], [fare('W', 1)]);
  connection.segments.at(-1)!.sta = '2026-03-02T00:30:00';
  const flightJourney = schedule(connection);
  // The arrival is changed here as well as in the segment, because the duration is computed from
  // flightInfo and the day is taken from the last segment.
  const flightInfo = { ...flightJourney.info.flightInfo[0]!, sta: '2026-03-02T00:30:00' };

  const selectedFlight = [{ flightJourney, flightInfo, journey: connection, segment: connection.segments }];
  expect(journeyCards({ selectedFlight })).toMatchObject([
    {
      stops: '1 Stop',
      duration: '13h 30m ',
      from: { day: 'Sun, 01 Mar' },
      to: { day: 'Mon, 02 Mar' },
      bundlingName: undefined,
    },
  ]);
});

it('has no card without a selection', () => {
  expect(journeyCards({})).toEqual([]);
});
