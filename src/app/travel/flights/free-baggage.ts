import { type DateInput, isDateInRange } from '../../core/dates/calendar';

/** Where the BXV promotion carried baggage free of charge, by the day of booking and the day of travel. */
const promotions = [
  ['DPS', 'KUL'],
  ['KUL', 'DPS'],
].map(([departure, arrival]) => ({
  departure,
  arrival,
  issue: ['2019-11-01', '2019-12-15'],
  travel: ['2019-11-08', '2019-12-15'],
}));

/** Whether a journey earns the free baggage. The days that end a window are outside it. */
export function isAvailToGetBagFB(
  departure: string,
  arrival: string,
  issued: DateInput,
  travels: DateInput,
): boolean {
  return promotions.some(
    ({ issue, travel, ...route }) =>
      route.departure === departure &&
      route.arrival === arrival &&
      isDateInRange(issued, issue[0], issue[1]) &&
      isDateInRange(travels, travel[0], travel[1]),
  );
}
