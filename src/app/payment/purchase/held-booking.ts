import { StorageKeys } from '../../core/constants/storage-keys';
import { sessionStore } from '../../core/session/session-storage';
import { storedJson } from '../../core/storage/stored';

interface Held {
  pnr?: string;
  /** In which the airline is making the booking. */
  session?: string;
  member?: string;
}

const held = storedJson<Held>(StorageKeys.heldPNR);
const payer = () => sessionStore.member.get()?.user_id;
const ofPayer = () => {
  const booking = held.get();
  return booking?.member === payer() ? booking : undefined;
};

/**
 * The booking that is being paid in this tab: all that a reload leaves of it, or a visit to the bank. Who goes on in
 * the tab of a member whose session has ended doesn't get it.
 */
export const heldBooking = {
  get: (): string | undefined => ofPayer()?.pnr,
  session: (): string | undefined => ofPayer()?.session,
  begin(session: string): void {
    held.set({ pnr: this.get(), session, member: payer() }, sessionStorage);
  },
  note(pnr: string): void {
    if (pnr) held.set({ pnr, member: payer() }, sessionStorage);
    else held.remove(sessionStorage);
  },
};
