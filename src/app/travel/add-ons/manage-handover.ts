import type { BookedJourney, MilesSummary } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { PaidJourneyKey } from '../payment/payment-handover';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** Opens an add-ons hub for a booking that was made earlier, and has been loaded into the session. */
export interface ManageHandover {
  /** Both are made anew from the booking. */
  requestBooking: FlightSearchRequest;
  keySelected: PaidJourneyKey[];
  isFromMyBooking: true;
  allowSeePrice: boolean;

  // Only the itinerary knows these.
  mileageSummary?: MilesSummary | null;
  trailMilesSummary?: MilesSummary | null;
  journey?: BookedJourney[];
}

export const MANAGE_HANDOVER = new Handover<ManageHandover>(['requestBooking', 'keySelected']);
