/*
 * Checks how legs become cards: flight time and waiting time, the name of the aircraft, and the
 * place and local time of both ends. The tests build legs with one helper and compare the finished
 * texts, including the trailing space of a duration.
 */
import type { BookedLeg } from 'contract/reservation';
import { legCards } from './legs';

/**
 * Takes day and time only: "01T10:00" becomes "2027-03-01T10:00:00". Both offsets are 420 unless
 * `info` overrides them.
 */
function leg(route: string, std: string, sta: string, info: Partial<BookedLeg['legInfo']> = {}): BookedLeg {
  const [departureStation = '', arrivalStation = ''] = route.split('-');
  return {
    departureStation,
    arrivalStation,
    std: `2027-03-${std}:00`,
    sta: `2027-03-${sta}:00`,
    flightDesignator: { carrierCode: 'ZV', flightNumber: '683' },
    legInfo: { equipmentType: '320', prbcCode: '', deptLTV: 420, arrvLTV: 420, ...info },
  };
}

// By the clocks, 10:00 to 13:05 is 3h 5m, but the arrival clock is 60 minutes ahead, so 2h 5m
// remain. The offsets 7 and 8 must give the same as 420 and 480. In the last row the clock goes
// back an hour, which turns -10 minutes into 50.
it.each([
  ['01T10:00', '01T13:05', 420, 480, '2h 5m '],
  ['01T23:30', '02T02:15', 420, 480, '1h 45m '],
  ['01T23:30', '02T02:15', 7, 8, '1h 45m '],
  ['01T10:00', '01T09:50', 480, 420, '0h 50m '],
])('times a flight from %s to %s between the offsets %i and %i', (std, sta, deptLTV, arrvLTV, duration) => {
  expect(legCards([leg('CGK-DPS', std, sta, { deptLTV, arrvLTV })])[0]!.duration).toBe(duration);
});

// From 10:00 to 11:10 on the next day is 25h 10m, which has to read as one day and 1h 10m.
it.each([
  ['01T10:45', '0h 45m '],
  ['02T11:10', '1d 1h 10m '],
])('times the wait from 10:00 for a flight at %s, and none after the last', (std, transit) => {
  const legs = [leg('CGK-SUB', '01T08:30', '01T10:00'), leg('SUB-DPS', std, '02T14:00')];
  expect(legCards(legs).map((card) => card.transit)).toEqual([transit, undefined]);
});

it.each([
  ['330', 'A 330 - ZV 683'],
  ['ATR', 'ATR - ZV 683'],
])('names the aircraft %s', (equipmentType, flight) => {
  expect(legCards([leg('CGK-SUB', '01T08:30', '01T10:00', { equipmentType })])[0]!.flight).toBe(flight);
});

// DPS is missing from the list of stations on purpose, so its name must come out empty while its
// date and time stay.
it('tells both ends by their own clocks, also that of a station without a name', () => {
  const jakarta = { code: 'CGK', name: 'Jakarta', productInfo: { tripType: 'Domestic' } } as const;
  const [card] = legCards([leg('CGK-DPS', '01T23:30', '02T02:15', { arrvLTV: 480 })], [jakarta]);
  expect([card!.from, card!.to]).toEqual([
    { code: 'CGK', name: 'Jakarta', date: '01 Mar 2027', time: '2027-03-01T23:30:00' },
    { code: 'DPS', name: '', date: '02 Mar 2027', time: '2027-03-02T02:15:00' },
  ]);
});
