import { Handover } from '../../core/page-state/handover';
import type { FlightSelectionState } from '../flights/flight-selection';

/** The passenger step's hand-over to extras and payment. The passengers themselves are in the booking. */
export interface PassengerHandover extends Pick<
  FlightSelectionState,
  'requestBooking' | 'keySelected' | 'selectedBundles' | 'mileageSummary' | 'trailMilesSummary'
> {
  /** The traveller was invited to the top-spender programme, and has joined. */
  isJoinTopSpender: boolean;
}

export const PASSENGER_HANDOVER = new Handover<PassengerHandover>(['requestBooking', 'keySelected']);
