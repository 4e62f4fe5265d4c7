import type { PricedType } from 'contract/wire';
import { dateAdd, dateTostring, getNowDate } from '../../../core/dates/calendar';
import { getRandomIdKTP } from '../../../core/dates/form-values';
import { type PassengerEntry, typicalAge } from './passenger-entry';

// Outside production the step is filled in, so that a booking can be sent without typing.

const firstNames = ['Agus', 'Bayu', 'Cahyo', 'Dimas', 'Eko', 'Fajar', 'Gilang', 'Hendra', 'Indra', 'Joko'];

export const sampleContact = { Email: 'tester@skyvale.test', PhoneNo: '81234567890', AreaCode: '62' };

/** Gives details to every entry that has no name yet. */
export function withSamples(entries: readonly PassengerEntry[]): PassengerEntry[] {
  const infants = entries.filter(({ PaxType }) => PaxType === 'INF');
  return entries.map((entry, index) => {
    if (entry.FirstName) return entry;
    const byType: Record<PricedType, Partial<PassengerEntry>> = {
      ADT: { Title: 'Mr.', Doctype: 'COV', DocNumber: '2' },
      CHD: { Title: 'Mstr.' },
      // The airline allows one infant on each lap.
      INF: { Sex: 'M', AdtNumber: String(infants.indexOf(entry)) },
      SRC: {},
    };
    return {
      ...entry,
      FirstName: firstNames[index % firstNames.length]!,
      LastName: 'Tester',
      Dob: dateTostring(dateAdd(getNowDate(), -typicalAge[entry.PaxType], 'year')),
      DoctypeId: 'KTP',
      DocNumberId: getRandomIdKTP().padEnd(16, '0'),
      ...byType[entry.PaxType],
    };
  });
}
