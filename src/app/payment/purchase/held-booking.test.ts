/*
 * Checks that a noted booking code is read back only while the member who noted it is signed in,
 * and is still there when that member returns to the same tab.
 */
import type { AuthCredentials } from '../../core/session/auth-credentials';
import { sessionStore } from '../../core/session/session-storage';
import { heldBooking } from './held-booking';

const signIn = (user_id?: string) => sessionStore.member.set({ user_id } as AuthCredentials, sessionStorage);

it('finds what a member was paying for that member alone', () => {
  signIn('sari');
  heldBooking.note('ABC123');
  expect(heldBooking.get()).toBe('ABC123');
  sessionStore.member.remove();
  expect(heldBooking.get()).toBeUndefined();
  signIn('budi');
  expect(heldBooking.get()).toBeUndefined();
  signIn('sari');
  expect(heldBooking.get()).toBe('ABC123');
});
