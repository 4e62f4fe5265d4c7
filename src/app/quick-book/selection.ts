import type { TripType } from 'contract/wire';
import type { TypeCabin } from '../core/constants/type-cabin';
import { Handover } from '../core/page-state/handover';
import type { PaxCounts, RequestType, Trip } from '../travel/search/flight-search-request';

/** One trip as it is put together on the quick road. Nothing of it is stored on the device. */
export interface QuickbookSelection {
  Type: Trip;
  /** Midnight on the device's clock. */
  DepartureDate: Date | null;
  /** Null on a one-way trip. */
  ReturnDate: Date | null;
  departStation: string;
  departCity: string;
  arrivalStation: string;
  arrivalCity: string;
  arrivalImg: string;
  DataPax: { pax: PaxCounts; RequestType: RequestType };
  /** The cabin's name, never its code. */
  classType: TypeCabin;
  /** The calendar asks for the passengers' step. */
  switchModal?: 'PAX' | null;
  /** The destination's, once the sheet is confirmed. */
  tripType?: TripType;
}

/** Opens the best-price checkout. */
export const QUICKBOOK_HANDOVER = new Handover<{ quickbookData: QuickbookSelection }>(['quickbookData']);
