import type { AvailableJourney } from 'contract/availability';

/** One choice of the filter. */
export interface ScheduleFilterItem {
  group: 'transit' | 'depart' | 'arrival';
  /** The number of flights, or of the part of the day. */
  id: number;
  title: string;
}

const partsOfDay = ['00.00 - 06.00', '06.00 - 12.00', '12.00 - 18.00', '18.00 - 24.00'];
const choices = (group: ScheduleFilterItem['group'], titles: string[]) =>
  titles.map((title, index): ScheduleFilterItem => ({ group, id: index + 1, title }));

export const scheduleFilter: readonly ScheduleFilterItem[] = [
  ...choices('transit', ['Direct', '1 Transit', '1+ Transit']),
  ...choices('depart', partsOfDay),
  ...choices('arrival', partsOfDay),
];

/** Keeps what matches one choice in each group that has any. Without choices everything stays. */
export function filterJourneys<Item extends { journey: AvailableJourney }>(
  items: readonly Item[],
  filter: readonly ScheduleFilterItem[],
): Item[] {
  const groups = [...new Set(filter.map(({ group }) => group))].map((name) =>
    filter.filter(({ group }) => group === name),
  );
  const day = items.at(0)?.journey.segments[0].std.slice(0, 10) ?? '';
  return items.filter(({ journey }) =>
    groups.every((group) => group.some((choice) => matches(journey, choice, day))),
  );
}

/** `day` is the one on which the list begins. */
function matches({ segments }: AvailableJourney, { group, id }: ScheduleFilterItem, day: string): boolean {
  if (group === 'transit') return segments.length === id;
  if (group === 'depart') return isInPart(id, segments[0].std, day);
  const arrival = (segments.at(-1) ?? segments[0]).sta;
  // A landing after midnight counts by the clock alone.
  return isInPart(id, arrival, arrival.slice(0, 10));
}

/** Both ends belong to a part of the day, so noon lies in two of them. */
function isInPart(part: number, time: string, day: string): boolean {
  const hour = (Date.parse(`${time}Z`) - Date.parse(day)) / 3_600_000;
  return hour >= (part - 1) * 6 && hour <= part * 6;
}
