/*
 * Checks flight and transit times under three device time zones, to show that only the stations'
 * digits and offsets count. The zone is set before each test because it is unset after each. The
 * last two tests set none, as they use instants in UTC or no times at all.
 */
import * as DateUtils from './date-utils';

afterEach(() => vi.unstubAllEnvs());

// In the night of 29 March 2026, Berlin's clocks jump from 2 to 3.
describe.each(['UTC', 'Asia/Jakarta', 'Europe/Berlin'])('on a device in %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone));

  // For the first leg, 10:00 at +7 is 03:00 UTC and 13:00 at +8 is 05:00 UTC, so two hours. The
  // third gives its offsets in hours, with the same meaning.
  it.each([
    ['2026-03-28T10:00:00', '2026-03-28T13:00:00', 420, 480, '2h 0m '],
    ['2026-03-28T23:30:00', '2026-03-29T02:15:00', 420, 480, '1h 45m '],
    ['2026-03-28T23:30:00', '2026-03-29T05:15:00', 7, 8, '4h 45m '],
    // Eastwards the clock can show an arrival before the departure.
    ['2026-03-28T10:00:00', '2026-03-28T09:45:00', 9, 8, '0h 45m '],
  ])('a leg from %s to %s takes its real time', (std, sta, deptLTV, arrvLTV, time) => {
    expect(DateUtils.getDiffTime(std, sta, deptLTV, arrvLTV)).toBe(time);
  });

  it('a transit takes what the station clock shows', () => {
    // The next departure comes before the arrival in the arguments. Read as Berlin's local times,
    // these two would be only 45 minutes apart.
    expect(DateUtils.getTransitTime('2026-03-29T03:15:00', '2026-03-29T01:30:00', 480, 480)).toBe(
      '1 h 45 m ',
    );
    expect(DateUtils.getTransitTime('2026-03-28T10:45:00', '2026-03-28T10:00:00', 480, 480)).toBe(
      '0 h 45 m ',
    );
    expect(DateUtils.getTransitTime('2026-03-29T11:05:00', '2026-03-28T10:00:00', 480, 480)).toBe(
      '25 h 5 m ',
    );
  });

  // Only the dates count: 50 minutes across midnight are a day later.
  it.each([
    ['2026-03-28T21:50:00', '2026-03-28T23:55:00', '', ''],
    ['2026-03-28T23:50:00', '2026-03-29T00:40:00', '+1 day', '+1 hari'],
    ['2026-03-28 23:50:00', '2026-03-30 06:10:00', '+2 days', '+2 hari'],
  ])('a flight from %s to %s tells a later day of arrival', (std, sta, english, indonesian) => {
    expect(DateUtils.daysLater(std, sta, 'en-US')).toBe(english);
    expect(DateUtils.daysLater(std, sta, 'id-ID')).toBe(indonesian);
  });

  it('a journey of more than a day counts its days', () => {
    // From 03:00 UTC to 03:05 UTC on the next day, so 1440 + 5 minutes.
    const journey = ['2026-03-28T10:00:00', '2026-03-29T12:05:00', 420, 540] as const;
    expect(DateUtils.showFlightTime(...journey)).toBe('1d 5m ');
    expect(DateUtils.getFlightMinutes(...journey)).toBe(1445);
    expect(DateUtils.getDiffTime(...journey)).toBe('0h 5m ');
  });
});

it('writes a span without its zero parts', () => {
  const start = new Date('2026-01-01T00:00:00Z');
  expect(DateUtils.showTotalTime(start, new Date('2026-01-02T00:05:59Z'))).toBe('1d 5m ');
  expect(DateUtils.showTotalTime(new Date('2026-01-01T03:00:00Z'), start)).toBe('3h ');
  // Seconds are cut, and a span below a minute has no parts left.
  expect(DateUtils.showTotalTime(start, new Date('2026-01-01T00:00:59Z'))).toBe('');
});

it('sums up the legs of a journey', () => {
  const legs = [{ carrierCode: 'ZV', flightNumber: '680' }];
  const segments = [{ legs }, {}, { legs: [...legs, { carrierCode: 'ZV', flightNumber: '7512' }] }];
  expect(DateUtils.getFlightNumberByLegs(segments)).toBe('ZV680/ZV680/ZV7512');
  expect([undefined, [], [1], [1, 2], [1, 2, 3]].map(DateUtils.getStopCountByLegs)).toEqual([
    'Direct',
    'Direct',
    'Direct',
    '1 Stop',
    '2 Stop',
  ]);
});
