import type { SegmentHistory } from 'contract/trips';
import type { JourneyRecord } from './history-details';

const party = (...statuses: string[]): SegmentHistory['passenggers'] =>
  statuses.map((status, index) => ({
    firstName: ['Sari', 'Budi', 'Ayu', 'Dimas', 'Ni Luh Putu Ratna'][index]!,
    lastName: 'Wijaya',
    status,
  }));

/** The two journeys contain every lift status, and one that the app doesn't know. */
export const withChange: JourneyRecord = {
  depStation: 'CGK',
  arrStation: 'LOP',
  flightNo: 'ZV 711 / ZV 642',
  segmentHistories: [
    { departure: 'CGK', arrival: 'SUB', flightNo: 'ZV 711', passenggers: party('Boarded', 'Boarded') },
    { departure: 'SUB', arrival: 'LOP', flightNo: 'ZV 642', passenggers: party('Boarded', 'NoShow') },
  ],
};

export const nonstop: JourneyRecord = {
  depStation: 'CGK',
  arrStation: 'DPS',
  flightNo: 'ZV 685',
  segmentHistories: [
    {
      departure: 'CGK',
      arrival: 'DPS',
      flightNo: 'ZV685',
      passenggers: party('CheckedIn', 'Boarded', 'NoShow', 'Default', 'Standby'),
    },
  ],
};
