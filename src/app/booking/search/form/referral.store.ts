/*
 * Checks a typed referral and writes the outcome into the search form's store. Cheap checks come
 * first: empty text, digits and the member's own address are settled here, and what is left is
 * looked up through the account service. The typed text lives in `refcode`, apart from the code in
 * the search, so a refused entry can stay visible for correction.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, map, type Observable } from 'rxjs';
import { RegisterService } from '../../../auth/register.service';
import { ErrorCode } from '../../../core/constants/error-codes';
import { ValidationRegex } from '../../../core/constants/validation-regex';
import { injectFailureReport } from '../../../core/http/failure-report';
import { meant } from '../../../core/meant';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { formToast } from './form-toast';
import { SearchFormStore } from './search-form.store';

/** Who recommended the airline: another member, named by e-mail address. */
@Injectable()
export class ReferralStore {
  readonly #form = inject(SearchFormStore);
  readonly #accounts = inject(RegisterService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #destroyed = inject(DestroyRef);
  readonly #reportFailure = injectFailureReport({ toast: formToast });
  readonly #isLoading = signal(false);

  /**
   * Filled once from the search; later changes to the search don't reach the field.
   */
  readonly refcode = signal(this.#form.requestBooking().ReferalCode ?? '');
  readonly isReffLoading = this.#isLoading.asReadonly();

  applyReferral(): void {
    const code = meant.text(this.refcode());
    // An emptied field takes the referral out of the search, without a toast.
    if (!code) return this.#form.change({ ReferalCode: '' });
    if (ValidationRegex.NUMBER_REGEX.test(code)) {
      this.refcode.set('');
      // The search keeps its former referral here, and so it does when members name themselves.
      return this.#say('Referral not valid');
    }
    if (code === this.#credentials.activeCredentials?.email)
      return this.#say('Sorry, you cannot use your own email');
    this.#setReferralCode(code);
  }

  #setReferralCode(code: string): void {
    // Ends in `finalize`, which runs after an answer, a failure and a destroyed store alike, so
    // the field can't stay busy.
    this.#isLoading.set(true);
    this.#checkIsValidEmailMember(code)
      .pipe(
        finalize(() => this.#isLoading.set(false)),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe({
        next: (isMember) => {
          // An address that belongs to no member also clears a referral applied earlier.
          this.#form.change({ ReferalCode: isMember ? code : '' });
          this.#say(isMember ? 'Referral applied' : 'Referral code not found');
        },
        error: this.#reportFailure,
      });
  }

  #checkIsValidEmailMember(email: string): Observable<boolean> {
    // The service tells whether an address is free to register, so the answer is turned round: a
    // match with this code means that there is no such member.
    return this.#accounts
      .checkEmailAvailableV2(email)
      .pipe(map(({ accountCode }) => !ErrorCode[70000].matches(accountCode)));
  }

  #say(message: string): void {
    void this.#overlays.toast(message, formToast);
  }
}
