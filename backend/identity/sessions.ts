import { type Clock, day, hour } from '../frame/clock.ts';
import { newToken } from '../frame/tokens.ts';
import type { Account } from './accounts.ts';

export interface Session {
  readonly account: Account;
  readonly accessToken: string;
  readonly refreshToken: string;
  /** Names the reservation session that was opened with this one. */
  readonly signature: string;
  readonly expires: number;
  readonly renewableUntil: number;
}

/** The app renews its guest session after 15 minutes, but only on the way to another page. */
const guestLifetime = hour;
const memberLifetime = day;
const renewalPeriod = 30 * day;

/** Who is signed in, by access token. */
export class Sessions {
  readonly #clock: Clock;
  readonly #newSignature: () => string;
  #open: Session[] = [];

  constructor(clock: Clock, newSignature: () => string) {
    this.#clock = clock;
    this.#newSignature = newSignature;
  }

  open(account: Account, refreshToken = newToken()): Session {
    const now = this.#now();
    const session = {
      account,
      accessToken: newToken(),
      refreshToken,
      signature: this.#newSignature(),
      expires: now + (account.guest ? guestLifetime : memberLifetime),
      renewableUntil: now + renewalPeriod,
    };
    this.#open = [...this.#open.filter(({ renewableUntil }) => renewableUntil > now), session];
    return session;
  }

  /** Several renewals may run at once, so the refresh token stays good and each gets a session of its own. */
  renew(refreshToken: string): Session | undefined {
    const now = this.#now();
    const old = this.#open.find(
      (session) => session.refreshToken === refreshToken && session.renewableUntil > now,
    );
    return old && this.open(old.account, refreshToken);
  }

  find(accessToken: string): Session | undefined {
    const now = this.#now();
    return this.#open.find((session) => session.accessToken === accessToken && session.expires > now);
  }

  /** Signs an account out everywhere, but for the session that asks for it. */
  end(account: Account, except?: Session): void {
    this.#open = this.#open.filter((session) => session.account !== account || session === except);
  }

  #now(): number {
    return this.#clock.now().getTime();
  }
}
