/*
 * Runs ClaimStore against a simulated airline, with the real core services around it. The cases
 * cover a claim that succeeds, one that is refused, one that fails on the way and one whose page
 * is left too early. They look at what the traveller would notice: the session in memory and in
 * the browser's storage, the toast and the address of the page.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../../testing/airline';
import { arrivesAt, provideAnyPage, startSession } from '../../../../testing/visitor';
import { somethingBad } from '../../../core/overlays/messages';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { provideCore } from '../../../core/provide-core';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { FESTIVAL_CLAIM, festivalPages } from '../handovers';
import { ClaimStore } from './claim.store';

const airline = useAirline();
/**
 * This pair of address and name can claim. Other cases change one of the two to provoke a refusal.
 */
const winner = { email: 'wahyu@festival.test', fullname: 'Wahyu Nugroho' };

/**
 * Both storages are emptied first, so no session of an earlier case is picked up. The wanted
 * session is started before the store is created, as a traveller would already have it on
 * arriving.
 */
async function open(who?: 'guest' | 'member') {
  localStorage.clear();
  sessionStorage.clear();
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), ClaimStore] });
  if (who) await startSession(who);
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  return { store: TestBed.inject(ClaimStore), toast, credentials: TestBed.inject(CredentialsService) };
}

it.each([undefined, 'guest'] as const)(
  'gives the claim a session of its own, whoever comes (%s)',
  async (who) => {
    const { store, credentials } = await open(who);
    // Undefined when nobody has a session yet, in which case the comparison of access tokens below
    // is skipped.
    const before = credentials.credentialsb2c;
    await store.next(winner);
    await arrivesAt(festivalPages.search);

    const { signature } = TestBed.inject(PageStateService).read(FESTIVAL_CLAIM)!.data;
    const { access_token, customer_number, ...session } = credentials.credentialsb2c!;
    // A guest who is already known keeps the access token. The claim replaces only what belongs to
    // the booking session.
    if (before) expect(access_token).toBe(before.access_token);
    expect([access_token, customer_number]).not.toContain('');
    expect(session).toMatchObject({ navitaire_token: signature, org_code: 'ZV', user_id: '', email: '' });
    // Without a stored age, no page renews it.
    for (const store of [localStorage, sessionStorage]) {
      expect(store.getItem('lastB2CLogin')).toBeNull();
      expect(store.getItem('credentialsBNV')).toBe(signature);
    }

    TestBed.inject(AuthenticationService).logoutB2c();
    // getItem gives null for a missing entry, so the expression is null only if neither storage
    // still holds the token.
    expect(localStorage.getItem('credentialsBNV') ?? sessionStorage.getItem('credentialsBNV')).toBeNull();
  },
);

// The first claim succeeds and the second is refused for its name. Neither may turn the member
// into a guest.
it.each([winner, { ...winner, fullname: 'Somebody Else' }])(
  'leaves a member alone with their own session, whatever becomes of the claim: $fullname',
  async (claim) => {
    const { store, credentials } = await open('member');
    await store.next(claim);
    expect(credentials.isAuthenticated()).toBe(true);
    expect(credentials.countsAsGuest()).toBe(false);
  },
);

it.each([
  { claim: { ...winner, fullname: 'Somebody Else' }, says: 'You are not eligible to claim this promo' },
  {
    claim: { email: 'melati@festival.test', fullname: 'Melati Kirana' },
    says: 'You already claimed this promo',
  },
  { claim: { ...winner, email: 'wahyu' }, says: 'Your email is not valid' },
])('changes nothing when it is refused: $says', async ({ claim, says }) => {
  const { store, toast } = await open('guest');
  // A copy, since localStorage itself would change along with the store and always equal itself.
  const before = { ...localStorage };
  await store.next(claim);
  // The duration of 5000 is the store's own for refusals, and colour and position come from
  // failureToast. Failures on the way have a plain toast of 2000 instead.
  expect(toast).toHaveBeenCalledExactlyOnceWith(says, { color: 'danger', position: 'top', duration: 5000 });
  expect({ ...localStorage }).toEqual(before);
  expect(TestBed.inject(Router).url).toBe('/');
});

// Two error statuses, a lost answer and a success without a body must all end in the same toast.
it.each([{ status: 500 }, { status: 504 }, { losesAnswer: true }, { status: 200, body: null }])(
  'tells of a claim that ends with %o, and takes it again',
  async (fault) => {
    const { store, toast } = await open('guest');
    airline().faults.add({ path: 'GetInfoBNV', ...fault });
    await store.next(winner);
    expect(toast).toHaveBeenCalledExactlyOnceWith(somethingBad, { duration: 2000 });
    // The same store is used once more, so a failed claim must not leave it blocked.
    await store.next(winner);
    await arrivesAt(festivalPages.search);
  },
);

it('leaves the session alone of whoever has gone elsewhere meanwhile', async () => {
  const { store, credentials } = await open('guest');
  const before = credentials.credentialsb2c;
  // The delay keeps the answer away long enough for leave() to come first.
  airline().faults.add({ path: 'GetInfoBNV', delay: 50 });
  const claiming = store.next(winner);
  await vi.waitFor(() => expect(credentials.credentialsb2c).toBe(before));
  store.leave();
  await claiming;
  // Compares by identity, so even an equal copy of the session would fail the test.
  expect(credentials.credentialsb2c).toBe(before);
});
