import type { SsrSellRequest } from 'contract/addons';
import type { BookingRecord, JourneyStationDetail, MilesSummary } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { FlightSelectionState, SelectedJourneyKey } from '../flights/flight-selection';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** A journey as the payment pages need it. For a made booking, only the required fields are known. */
export type PaidJourneyKey = Pick<
  SelectedJourneyKey,
  'farekey' | 'journeykey' | 'flightNo' | 'aircraftType'
> &
  Partial<SelectedJourneyKey>;

/** The purchase that the payment pages take over. Each page that opens them sets the keys that it has. */
export interface PaymentHandover {
  requestBooking?: FlightSearchRequest;
  /** The sale of the add-ons. Once they are sold, `ssrSegments` is empty, and the booking can be held. */
  dataSsr: SsrSellRequest;
  dataBooking?: BookingRecord;
  /** The booking whose prices are shown and paid. */
  dataSummary?: BookingRecord;
  journeyStationDetailItem: readonly JourneyStationDetail[];
  /** Null until a payment step has held the booking. */
  recordLocator?: string | null;
  keySelected?: PaidJourneyKey[];
  /** Absent: no bundle in either direction. */
  selectedBundles?: FlightSelectionState['selectedBundles'];
  /** The booking was made earlier, and this is a change of it. */
  isFromMyBooking?: boolean;
  /** False hides every amount. Absent or null, they are shown. */
  allowSeePrice?: boolean | null;
  /** Leaves only the totals of the price breakdown. */
  hideDetailFare?: boolean;
  /** What the flights cost in HalcyraMiles and in TrailMiles, where they are paid with them. */
  mileageSummary?: MilesSummary | null;
  trailMilesSummary?: MilesSummary | null;
  /** The traveller takes part in the top-spender event. */
  isJoinTopSpender?: boolean;
  /** The promotion of a retail booking, as its address names it. */
  promo?: string;
  /** The last name by which a retail booking was found, for the way back to it. */
  lastName?: string;
  /** Without it, the usual "back" leads to other flights. */
  flightsPage?: FlightSelectionState['flightsPage'];
}

export const PAYMENT_HANDOVER = new Handover<PaymentHandover>(['dataSsr']);
