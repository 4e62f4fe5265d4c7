import { TypeCabin } from '../../../core/constants/type-cabin';
import { dateAddDay, getNowDate } from '../../../core/dates/calendar';
import type { QuickbookSelection } from '../../selection';

/** For the gallery and for tests: one adult to Bali in a month, and back a week later. */
export function sampleSelection(changes: Partial<QuickbookSelection> = {}): QuickbookSelection {
  return {
    Type: 'RoundTrip',
    DepartureDate: dateAddDay(getNowDate(), 30),
    ReturnDate: changes.Type === 'OneWay' ? null : dateAddDay(getNowDate(), 37),
    departStation: 'CGK',
    departCity: 'Jakarta',
    arrivalStation: 'DPS',
    arrivalCity: 'Denpasar',
    arrivalImg: '',
    DataPax: { pax: { Adult: 1, Child: 0, Infant: 0, Elderly: 0 }, RequestType: 'Swivo' },
    classType: TypeCabin.NR,
    tripType: 'Domestic',
    ...changes,
  };
}
