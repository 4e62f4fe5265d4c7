import type { SsrSellRequest } from 'contract/addons';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';

/** What is to be paid, as the payment pages take it over. */
export interface PaymentHandover {
  dataSsr: SsrSellRequest;
  dataBooking?: BookingRecord;
  dataSummary?: BookingRecord;
  journeyStationDetailItem: readonly JourneyStationDetail[];
  recordLocator?: string;
}

export const PAYMENT_HANDOVER = new Handover<PaymentHandover>(['dataSsr']);
