import type { Booking } from 'contract/reservation';
import { StorageKeys } from '../../core/constants/storage-keys';
import { RecentList } from '../../core/storage/recent-list';

/**
 * The ways to pay that were last chosen on this device, each as the `fromPage` of its step. They may stay after a
 * sign-out, since they name no booking code: a payment code only allows to pay a booking, not to open it.
 */
const chosenWays = new RecentList<{ paymentCode: string; fromPage: string }>(StorageKeys.chosenWays);

export function chosenWay({ numericRecordLocator }: Booking): string | undefined {
  return chosenWays.all.find(({ paymentCode }) => paymentCode === numericRecordLocator)?.fromPage;
}

export function noteChosenWay(booking: Booking, fromPage: string): void {
  if (chosenWay(booking) !== fromPage)
    chosenWays.add({ paymentCode: booking.numericRecordLocator, fromPage });
}
