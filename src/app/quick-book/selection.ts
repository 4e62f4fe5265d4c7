import type { TripType } from 'contract/wire';
import type { TypeCabin } from '../core/constants/type-cabin';
import { Handover } from '../core/page-state/handover';
import type { PaxCounts, RequestType, Trip } from '../travel/search/flight-search-request';

/** The choices for a quick booking. They aren't stored on the device. */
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
  /** Set by the calendar to open the step for the passengers. */
  switchModal?: 'PAX' | null;
  /** That of the destination. Set when the sheet is confirmed. */
  tripType?: TripType;
}

/** The hand-over to the page with the best price. */
export const QUICKBOOK_HANDOVER = new Handover<{ quickbookData: QuickbookSelection }>(['quickbookData']);
