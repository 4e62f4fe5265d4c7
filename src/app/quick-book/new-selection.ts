/*
 * Builds the selection that a quick booking starts from, with no days yet, so that the calendar
 * has to supply them.
 */
import type { DestinationEntry, RouteStation } from 'contract/routes';
import { TypeCabin } from '../core/constants/type-cabin';
import type { QuickbookSelection } from './selection';

export type Origin = Pick<RouteStation, 'code' | 'name'>;

/** Returns the initial selection: a one-way flight for one adult, in the regular class. */
export function newSelection(origin: Origin, destination: DestinationEntry): QuickbookSelection {
  // `switchModal` and `tripType` are left out, since they are set in later steps. `ReturnDate`
  // stays null for as long as the trip is one-way.
  return {
    Type: 'OneWay',
    DepartureDate: null,
    ReturnDate: null,
    departStation: origin.code,
    departCity: origin.name,
    arrivalStation: destination.code,
    arrivalCity: destination.name,
    arrivalImg: destination.imgPath,
    DataPax: { pax: { Elderly: 0, Child: 0, Adult: 1, Infant: 0 }, RequestType: 'Swivo' },
    classType: TypeCabin.NR,
  };
}
