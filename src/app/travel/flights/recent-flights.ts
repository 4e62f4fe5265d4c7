import { RecentList } from '../../core/storage/recent-list';
import type { FlightSearchRequest } from '../search/flight-search-request';
import type { FlightSelectionState, SelectedJourneyKey } from './flight-selection';

/** The part of a sale that is stored on the device. Contains neither the session nor an e-mail address. */
export interface RecentFlight {
  requestBooking: Omit<FlightSearchRequest, 'Signature' | 'ReferalCode'>;
  keySelected: Omit<SelectedJourneyKey, 'milesSessionId'>[];
  flightData: FlightSelectionState['flightData'];
}

/** The flights that were chosen last on this device, one list for each kind of traveller. */
export class RecentFlightList extends RecentList<RecentFlight> {
  override add(sold: Pick<FlightSelectionState, keyof RecentFlight>): void {
    super.add(withoutSecrets(sold));
  }
}

function withoutSecrets({ requestBooking, keySelected, flightData }: RecentFlight): RecentFlight {
  const search: Partial<FlightSearchRequest> = { ...requestBooking };
  delete search.Signature;
  delete search.ReferalCode;
  return {
    requestBooking: search as RecentFlight['requestBooking'],
    keySelected: keySelected.map((key) => ({ ...key, milesSessionId: undefined })),
    flightData,
  };
}
