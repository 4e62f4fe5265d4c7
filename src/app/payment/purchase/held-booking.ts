import { StorageKeys } from '../../core/constants/storage-keys';
import { sessionStore } from '../../core/session/session-storage';
import { storedJson } from '../../core/storage/stored';

const held = storedJson<{ pnr: string; member?: string }>(StorageKeys.heldPNR);
const payer = () => sessionStore.member.get()?.user_id;

/**
 * The code of the booking that is being paid in this tab: all that a reload leaves of it, or a visit to the bank. Who
 * goes on in the tab of a member whose session has ended doesn't get it.
 */
export const heldBooking = {
  get(): string | undefined {
    const booking = held.get();
    return booking?.member === payer() ? booking?.pnr : undefined;
  },
  note(pnr: string): void {
    if (pnr) held.set({ pnr, member: payer() }, sessionStorage);
    else held.remove(sessionStorage);
  },
};
