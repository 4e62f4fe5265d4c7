import { StorageKeys } from '../../core/constants/storage-keys';
import { storedText } from '../../core/storage/stored';

const held = storedText(StorageKeys.heldPNR);

/** The code of the booking that is being paid in this tab: all that a reload leaves of it, or a visit to the bank. */
export const heldBooking = {
  get: () => held.get(),
  note(recordLocator: string): void {
    if (recordLocator) held.set(recordLocator, sessionStorage);
    else held.remove(sessionStorage);
  },
};
