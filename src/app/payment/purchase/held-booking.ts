import { StorageKeys } from '../../core/constants/storage-keys';
import type { Outcome } from '../../core/payment-at-work';
import { storedJson } from '../../core/storage/stored';

interface Held {
  pnr?: string;
  /** The session in which the airline is making the booking. */
  session?: string;
}

const held = storedJson<Held>(StorageKeys.heldPNR);

/** The booking that is being paid in this tab. It survives a reload, and a visit to the bank's page. */
export const heldBooking = {
  get: (): string | undefined => held.get()?.pnr,
  session: (): string | undefined => held.get()?.session,
  begin(session: string): void {
    held.set({ pnr: this.get(), session }, sessionStorage);
  },
  note(pnr: string): void {
    if (pnr) held.set({ pnr }, sessionStorage);
    else held.remove(sessionStorage);
  },
};

export const heldAddress: Outcome = () => {
  const pnr = heldBooking.get();
  return pnr && `/public-itinerary?pnr=${pnr}`;
};

/** For an itinerary: after a forced sign-out, a member only sees a booking of this tab, and how to pay for it. */
export const ownAddress: Outcome = (isMember) => {
  const { pathname, search } = location;
  const isOwn = !isMember || new URLSearchParams(search).get('pnr') === heldBooking.get();
  return isOwn ? pathname + search : undefined;
};
