import { Handover } from '../../../core/page-state/handover';
import type { PageStateService } from '../../../core/page-state/page-state.service';
import type { ManageHandover } from '../../../travel/add-ons/manage-handover';
import { premiumPackage, regularPackage } from '../../../travel/fares/fares';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import type { PaymentHandover } from '../../../travel/payment/payment-handover';

/** The hand-over that a hub reads, written by a new booking's steps, an itinerary, or the hub for payment. */
export type HubHandover = Pick<ManageHandover, 'requestBooking' | 'keySelected'> &
  Pick<PaymentHandover, 'isFromMyBooking' | 'allowSeePrice' | 'isJoinTopSpender' | 'selectedBundles'> &
  Pick<PaymentHandover, 'mileageSummary' | 'trailMilesSummary'> &
  Partial<Pick<FlightSelectionState, 'selectedFlight' | 'bundlingSSRCode' | 'bundlingSSRCodeReturn'>>;

export const HUB_HANDOVER = new Handover<HubHandover>(['requestBooking', 'keySelected']);

/** While a payment step is open, the hand-over to payment is inside the step's own. */
const PAYMENT_STEP = new Handover<{ paymentStorage: object }>(['paymentStorage']);

export function readHubHandover(pageState: PageStateService): HubHandover | undefined {
  const kept = pageState.read(PAYMENT_STEP)?.paymentStorage;
  return pageState.read(HUB_HANDOVER) ?? (HUB_HANDOVER.isIn(kept) ? kept : undefined);
}

/** Whether either direction was sold in a package other than the two plain ones. It then counts for both. */
export function hasFlexibleBundle({ bundlingSSRCode, bundlingSSRCodeReturn }: HubHandover): boolean {
  return [bundlingSSRCode, bundlingSSRCodeReturn].some(
    (code) => !!code && code !== regularPackage && code !== premiumPackage,
  );
}

export function hasBxvFlight({ keySelected }: HubHandover): boolean {
  return keySelected.some(({ isFlightBXV }) => isFlightBXV);
}
