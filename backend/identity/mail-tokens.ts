import { type Clock, hour } from '../frame/clock.ts';
import { newToken } from '../frame/tokens.ts';
import type { Account } from './accounts.ts';

type Purpose = 'activation' | 'reset';

const lifetime: Record<Purpose, number> = { activation: 72 * hour, reset: hour };

/** The tokens in mailed links. Each is for one account and one purpose, expires, and can be used once. */
export class MailTokens {
  readonly #clock: Clock;
  #issued: { token: string; account: Account; purpose: Purpose; expires: number }[] = [];

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  issue(account: Account, purpose: Purpose): string {
    // Reset tokens have always contained a "+". An address turns it into a blank, which the app corrects.
    const token = purpose === 'reset' ? newToken().replace(/.{24}/, '$&+') : newToken();
    const expires = this.#clock.now().getTime() + lifetime[purpose];
    this.#issued.push({ token, account, purpose, expires });
    return token;
  }

  isValid(token: string, account: Account, purpose: Purpose): boolean {
    const now = this.#clock.now().getTime();
    return this.#issued.some(
      (issued) =>
        issued.token === token &&
        issued.account === account &&
        issued.purpose === purpose &&
        issued.expires > now,
    );
  }

  /** Ends all tokens of an account for this purpose. Until one is used, those of all its mails are valid. */
  void(account: Account, purpose: Purpose): void {
    this.#issued = this.#issued.filter((issued) => issued.account !== account || issued.purpose !== purpose);
  }
}
