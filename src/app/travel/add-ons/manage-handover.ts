import type { BookedJourney, MilesSummary } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { PaidJourneyKey } from '../payment/payment-handover';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** Opens an add-ons hub for a booking that was made earlier, and has been loaded into the session. */
export interface ManageHandover {
  /** This and `keySelected` are rebuilt from the booking. */
  requestBooking: FlightSearchRequest;
  keySelected: PaidJourneyKey[];
  isFromMyBooking: true;
  allowSeePrice: boolean;

  // Set only by the itinerary.
  mileageSummary?: MilesSummary | null;
  trailMilesSummary?: MilesSummary | null;
  journey?: BookedJourney[];
}

export const MANAGE_HANDOVER = new Handover<ManageHandover>(['requestBooking', 'keySelected']);
