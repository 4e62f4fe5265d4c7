import { type DateInput, isDateInRange } from '../../core/dates/calendar';

/** The days of issue (doi) and the days of travel (dot) of the BXV promotion. */
const windows = {
  doiStart: '2019-11-01',
  doiEnd: '2019-12-15',
  dotStart: '2019-11-08',
  dotEnd: '2019-12-15',
};

/** Where the promotion carried baggage free of charge. */
const Bxvs = [
  { departure: 'DPS', arrival: 'KUL', ...windows },
  { departure: 'KUL', arrival: 'DPS', ...windows },
];

/** Whether a journey has the free baggage. The last day of a window is outside it. */
export function isAvailToGetBagFB(
  departure: string,
  arrival: string,
  issued: DateInput,
  travels: DateInput,
): boolean {
  return Bxvs.some(
    (row) =>
      row.departure === departure &&
      row.arrival === arrival &&
      isDateInRange(issued, row.doiStart, row.doiEnd) &&
      isDateInRange(travels, row.dotStart, row.dotEnd),
  );
}
