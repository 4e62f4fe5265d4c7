import { inject, Injectable, signal, type WritableSignal } from '@angular/core';
import type { HalcyraMilesMembership, PassengerAutofill, TrailMilesMembership } from 'contract/account';
import type { CorporateFamilyMember } from 'contract/corporate';
import { START_CONFIG } from '../config/start-config';
import { getNow } from '../dates/clock';
import type { Stored } from '../storage/stored';
import type { AuthCredentials } from './auth-credentials';
import { sessionStore } from './session-storage';
import type { UserProfile } from './user-profile';

/** A value in memory, and its copy in the browser's storage for other tabs and the next start. */
type Remembered<T> = WritableSignal<T | undefined> & { stored: Stored<T> };

const remembered = <T>(stored: Stored<T>): Remembered<T> => Object.assign(signal(stored.get()), { stored });

/**
 * Who is using the app: a member, a guest, or nobody yet; and what is known of the member.
 * Reading is tracked like a signal, so a template that asks here follows every sign-in and sign-out.
 */
@Injectable({ providedIn: 'root' })
export class CredentialsService {
  readonly #config = inject(START_CONFIG);
  readonly #member = remembered(sessionStore.member);
  readonly #guest = signal(this.#member() ? undefined : sessionStore.guest.get());
  readonly #profile = remembered(sessionStore.profile);
  readonly #corporate = remembered(sessionStore.corporate);
  readonly #halcyraMiles = remembered(sessionStore.halcyraMiles);
  readonly #trailMiles = remembered(sessionStore.trailMiles);
  readonly #spamPromo = remembered(sessionStore.spamPromo);
  readonly #autofill = remembered(sessionStore.autofill);

  isAuthenticated(): boolean {
    return !!this.#member();
  }

  /** Whether another tab of the browser has signed this tab's member out, or somebody else in. */
  isOutdated(): boolean {
    return this.isAuthenticated() && this.#member()?.user_id !== sessionStore.member.get()?.user_id;
  }

  /**
   * Takes over only the refresh token when another tab has renewed the member's session, since the old token
   * is no longer valid. The booking session stays separate, so that purchases in two tabs don't mix.
   */
  takeRenewal(): void {
    const stored = sessionStore.member.get();
    if (!stored || this.isOutdated()) return;
    const { refresh_token } = stored;
    this.#member.update((member) => member && { ...member, refresh_token });
  }

  isB2CAuthenticated(): boolean {
    return !!this.#guest();
  }

  /** Also true without any session, since a guest's may still be opening. */
  countsAsGuest(): boolean {
    return this.isB2CAuthenticated() || !this.isAuthenticated();
  }

  isB2CPromoAccount(): boolean {
    return this.#guest()?.email === this.#config.b2cPromoUname;
  }

  isMemberHXMiles(): boolean {
    return !!this.loyaltyHX;
  }

  isMemberTrailMiles(): boolean {
    return !!this.loyaltyTrailMiles;
  }

  get credentials(): AuthCredentials | undefined {
    return this.#member();
  }

  get credentialsb2c(): AuthCredentials | undefined {
    return this.#guest();
  }

  /** The session that requests run on: the member's, else the guest's. */
  get activeCredentials(): AuthCredentials | undefined {
    return this.#member() ?? this.#guest();
  }

  /** For the few requests that prefer the guest's session, where a member holds one too. */
  get guestFirstCredentials(): AuthCredentials | undefined {
    return this.#guest() ?? this.#member();
  }

  /** The signature of the active session, for the bodies of requests. Empty without a session. */
  get signature(): string {
    return this.activeCredentials?.navitaire_token ?? '';
  }

  /**
   * The signature for requests that only read. A signed look-up loads its booking into the session, in place
   * of a purchase there, perhaps of another tab. So this is empty while the session is in use.
   */
  get readingSignature(): string {
    return this.activeCredentials?.is_in_use ? '' : this.signature;
  }

  get userDetails(): UserProfile | undefined {
    return this.#ofMember(this.#profile);
  }

  get familyCorpMember(): CorporateFamilyMember | undefined {
    return this.#member()?.is_corporate ? this.#corporate() : undefined;
  }

  get loyaltyHX(): HalcyraMilesMembership | undefined {
    return this.#ofMember(this.#halcyraMiles);
  }

  get loyaltyTrailMiles(): TrailMilesMembership | undefined {
    return this.#ofMember(this.#trailMiles);
  }

  get isSpamPromo(): boolean {
    return this.#ofMember(this.#spamPromo) ?? false;
  }

  get autoFillMember(): PassengerAutofill | undefined {
    return this.#autofill();
  }

  setCredentials(credentials?: AuthCredentials): void {
    const isOfOtherTab = this.isOutdated();
    this.#keep(this.#member, credentials);
    if (credentials) return;
    // A payment in this tab stores its code even if another tab has signed somebody else in.
    sessionStore.communityBooking.remove(localStorage);
    if (isOfOtherTab) return;
    sessionStore.memberPurchases.remove(localStorage);
    sessionStore.memberSince.remove();
    sessionStore.memberFlights.remove(localStorage);
    sessionStore.festivalFlights.remove(localStorage);
  }

  setCredentialsB2c(credentials?: AuthCredentials, remember = false): void {
    this.#guest.set(credentials);
    // Session storage is read first: an old copy there would hide what is now written to local storage.
    const stores = credentials ? [sessionStorage] : [];
    sessionStore.guest.remove(...stores);
    sessionStore.guestSince.remove(...stores);
    if (!credentials) return sessionStore.festival.remove();
    const store = remember ? localStorage : sessionStorage;
    sessionStore.guest.set(credentials, store);
    sessionStore.guestSince.set(getNow(), store);
  }

  /** Changes the running session, such as its booking signature. */
  updateActive(change: Partial<AuthCredentials>): void {
    const member = this.#member();
    const guest = this.#guest();
    if (member) this.setCredentials({ ...member, ...change });
    else if (guest) this.setCredentialsB2c({ ...guest, ...change }, true);
  }

  setFamilyMember(record?: CorporateFamilyMember): void {
    this.#keep(this.#corporate, record);
  }

  setUserDetails(profile?: UserProfile): void {
    const before = this.#profile();
    // Whoever has a new name has new documents.
    if (before && (before.FirstName !== profile?.FirstName || before.LastName !== profile.LastName))
      this.setAutoFill();
    this.#keep(this.#profile, profile);
  }

  setLoyaltyHX(card?: HalcyraMilesMembership): void {
    this.#keep(this.#halcyraMiles, card);
  }

  setLoyaltyTrailMiles(card?: TrailMilesMembership): void {
    this.#keep(this.#trailMiles, card);
  }

  setIsSpamPromo(flag?: boolean): void {
    this.#keep(this.#spamPromo, flag || undefined);
  }

  setAutoFill(record?: PassengerAutofill): void {
    this.#keep(this.#autofill, record);
  }

  #ofMember<T>(value: () => T | undefined): T | undefined {
    return this.#member() && value();
  }

  #keep<T>(memory: Remembered<T>, value?: T): void {
    // Another tab may sign somebody else in while a payment runs here. What it has stored must stay.
    const isOfOtherTab = this.isOutdated();
    memory.set(value);
    if (isOfOtherTab) return;
    if (value === undefined) memory.stored.remove();
    else memory.stored.set(value);
  }
}
