import { StorageKeys } from '../../core/constants/storage-keys';
import { sessionStore } from '../../core/session/session-storage';
import { storedJson } from '../../core/storage/stored';

interface Held {
  pnr: string;
  /** While it is being made: where the airline will have its code. */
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
 * The code of the booking that is being paid in this tab: all that a reload leaves of it, or a visit to the bank. Who
 * goes on in the tab of a member whose session has ended doesn't get it.
 */
export const heldBooking = {
  get: (): string | undefined => ofPayer()?.pnr,
  /** In which a payment had begun, and had no code yet, when the page was reloaded. */
  session: (): string | undefined => ofPayer()?.session,
  begin(session: string): void {
    held.set({ pnr: this.get() ?? '', session, member: payer() }, sessionStorage);
  },
  note(pnr: string): void {
    if (pnr) held.set({ pnr, member: payer() }, sessionStorage);
    else held.remove(sessionStorage);
  },
};
