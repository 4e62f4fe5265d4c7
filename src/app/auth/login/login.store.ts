/*
 * Takes the member from the submitted account to the page they wanted, or explains why that
 * failed. The request runs under a cover; its session goes to #enter, which clears leftovers and
 * navigates, and its failure goes to #explain, which picks between an activation offer, a message
 * and silence. Failures end here, so callers of signIn see a promise that resolves either way.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Analytics } from '../../core/analytics/analytics.service';
import { ErrorCode } from '../../core/constants/error-codes';
import { RoutePaths } from '../../core/constants/route-paths';
import type { ApiErrorBody } from '../../core/http/api-error-body';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import { AuthenticationService, type Account } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import type { SignedInEntry } from '../../travel/member-entries';
import { notActivated, RegisterService } from '../register.service';
import { ResendActivation } from '../resend-activation.service';
import { wantedAddress } from '../wanted-address';
import { trackFailedSignIn, trackSignIn } from './sign-in-analytics';

const log = new Logger('Login');

/** Signs a member in, and leads on to the page that they came for. */
@Injectable()
export class LoginStore {
  readonly #accounts = inject(RegisterService);
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #resendActivation = inject(ResendActivation);
  readonly #analytics = inject(Analytics);
  readonly #overlays = inject(Overlays);
  readonly #underCover = injectUnderCover();
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  /**
   * When signInFault returns undefined, the report falls back to a general message.
   */
  readonly #report = injectFailureReport({ text: signInFault });

  async signIn(login: Account): Promise<void> {
    // The login is passed as a function so that it runs only once the account is known to be
    // activated. Otherwise the attempt fails with notActivated and no session is asked for.
    const attempt = this.#accounts.ifActivated(login.username, () => this.#authentication.login(login));
    try {
      this.#enter(await this.#underCover(attempt));
    } catch (failure) {
      this.#explain(failure, login.username);
    }
  }

  #enter(session: AuthCredentials): void {
    trackSignIn(this.#analytics, session);
    log.debug(`${session.username} successfully logged in`);
    // A trip that was being booked before the sign-in ends here.
    this.#pageState.forget();
    // Has to happen before the navigation, so that the next page opens without documents kept from
    // before the sign-in.
    HealthDocStore.deleteAll();
    // Reads the address from the route the login page was opened with, and takes the members' home
    // if there is no usable one.
    const address = wantedAddress(this.#route.snapshot, RoutePaths.HOME_MEMBER_PATH);
    const state = { isShowZVActivation: true } satisfies SignedInEntry;
    // Replaces the login page in the history, so that going back doesn't return to it.
    void this.#router.navigateByUrl(address, { replaceUrl: true, state });
  }

  #explain(failure: unknown, username: string): void {
    log.error('AUTHENTICATION ERROR: ', failure);
    // Compared by identity, so register.service has to fail with this very value. The offer isn't
    // awaited, which lets the form finish submitting while the traveller decides.
    if (failure === notActivated)
      void this.#resendActivation.offer(username, (outcome) => this.#overlays.failure(outcome));
    // Other failures have no answer of the server to track or to quote, and so end with the log
    // entry above.
    if (!(failure instanceof HttpErrorResponse)) return;
    trackFailedSignIn(this.#analytics, failure, username);
    // A session that is over was reported already. If one is left, the member's company has refused.
    if (failure.status !== 401 || this.#credentials.isAuthenticated()) this.#report(failure);
  }
}

/** Returns the message for a failed sign-in, as a text or its key. */
function signInFault({ error_description }: ApiErrorBody, status: number): string | undefined {
  log.debug('Login error: ', error_description);
  // The description of a server error isn't meant for travellers.
  if (status >= 500) return undefined;
  // The server may put a code where a sentence is expected. '92000' becomes the key
  // 'err.account.notActivated', while 'Try again in an hour.' matches no code and is shown as it
  // is.
  const known = [ErrorCode[91000], ErrorCode[92000]].find((code) => code.matches(error_description));
  return known?.translateCode ?? error_description;
}
