import { journey } from '../../../../testing/journeys';
import { filterJourneys, scheduleFilter } from './journey-filter';

/** "06:00 12:30" leaves and lands at these times, with as many flights as asked for. */
function item(times: string, flights = 1) {
  const [departure, arrival] = times.split(' ') as [string, string];
  const found = journey(100, ...Array.from({ length: flights }, () => []));
  found.segments[0].std = `2026-03-01T${departure}:00`;
  found.segments.at(-1)!.sta = `${arrival < departure ? '2026-03-02' : '2026-03-01'}T${arrival}:00`;
  return { journey: found, times };
}

const list = [item('06:00 08:00'), item('11:00 16:00', 2), item('12:00 15:00'), item('21:00 01:30', 4)];

it.each([
  { ticked: [], left: [0, 1, 2, 3] },
  { ticked: ['transit1', 'transit2'], left: [0, 1, 2] },
  { ticked: ['transit1', 'depart2'], left: [0, 2] },
  // Noon belongs to the morning and to the afternoon.
  { ticked: ['depart3'], left: [2] },
  // A landing after midnight counts by the clock.
  { ticked: ['arrival1'], left: [3] },
  { ticked: ['transit3'], left: [] },
])('leaves $left with $ticked', ({ ticked, left }) => {
  const filter = scheduleFilter.filter(({ group, id }) => ticked.includes(group + id));
  expect(filterJourneys(list, filter)).toEqual(left.map((index) => list[index]));
});
