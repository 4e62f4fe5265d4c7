/*
 * Registers four demo members with the sports community and leaves each in a different state of
 * membership, for which their accounts must already be open.
 */
import { programme, sports } from '../sport/programme.ts';
import type { World } from '../world.ts';

/** The first members of the sports community, in the order of their ids there. */
export const demoSportMembers = {
  renews: 'budi@skyvale.test',
  hasNotJoined: 'andi@skyvale.test',
  hasToPay: 'ratna@skyvale.test',
  isHonorary: 'maya@skyvale.test',
} as const;

export function fillCommunity({ community, identity, reservations }: World): void {
  // Keeps the ids under the same keys as the emails, so that the steps below can pick a member by
  // state.
  const pk = Object.fromEntries(
    Object.entries(demoSportMembers).map(([name, email]) => {
      const account = identity.accounts.find(email)!;
      const { firstName: first_name, lastName: last_name, phoneNumber: phone_number } = account.profile;
      return [name, community.register(account, { email, first_name, last_name, phone_number })];
    }),
  ) as Record<keyof typeof demoSportMembers, number>;

  const [running, cycling] = sports;
  // Each membership is joined and paid before its end is set. The member under `hasNotJoined` is
  // registered above but joins nothing.
  reservations.pay(community.join(pk.renews, programme.id, running!.id).pnr, 'Credit Card');
  community.endIn(pk.renews, 5);
  reservations.pay(community.join(pk.isHonorary, programme.id, running!.id).pnr, 'Credit Card');
  community.endIn(pk.isHonorary, Infinity);
  community.join(pk.hasToPay, programme.id, cycling!.id);
}
