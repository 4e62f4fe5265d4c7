/*
 * Describes what the upgrade of a booking takes over from the page before it: the data of a
 * payment without `trailMilesSummary`, together with the search, the chosen journeys and the way
 * back.
 */
import type { BookingRecord } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { PaidJourneyKey, PaymentHandover } from '../payment/payment-handover';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** Opens the upgrade of a made booking to the premium class. */
export interface UpgradeHandover extends Omit<PaymentHandover, 'trailMilesSummary'> {
  requestBooking: FlightSearchRequest;
  keySelected: PaidJourneyKey[];
  dataSummary: BookingRecord;
  recordLocator: string;
  /** Where "back" leads. */
  fromScheduleActivity: 'public-itin' | 'members-activity';
}

/**
 * The type also requires `keySelected` and `recordLocator`, which aren't in this list. A field
 * that is added to the interface doesn't appear here by itself.
 */
export const UPGRADE_HANDOVER = new Handover<UpgradeHandover>([
  'requestBooking',
  'dataSummary',
  'fromScheduleActivity',
]);
