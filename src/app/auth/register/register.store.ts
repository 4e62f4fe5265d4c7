import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { TitleOption } from 'contract/common';
import type { LoyaltyApiResponse } from 'contract/loyalty';
import { fromEvent, retry, timer } from 'rxjs';
import { ReferenceLists } from '../../api/reference-lists.service';
import { Analytics } from '../../core/analytics/analytics.service';
import { AppSource } from '../../core/config/app-source';
import { ErrorCode, findErrorCode } from '../../core/constants/error-codes';
import { errorBody } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { somethingBad } from '../../core/overlays/messages';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { RegisterService } from '../register.service';
import { ResendActivation } from '../resend-activation.service';
import { injectRegistered, type RegisterHandover } from './registered';
import { type Registration, signUpRequest } from './registration';

const log = new Logger('RegisterComponent');

/** Milliseconds by which the delay before the titles are requested again grows. */
const pause = 3000;

/** Opens an account. The traveller still has to activate it with the link that the back end mails. */
@Injectable()
export class RegisterStore {
  readonly #client = inject(RegisterService);
  readonly #resendActivation = inject(ResendActivation);
  readonly #analytics = inject(Analytics);
  readonly #source = inject(AppSource);
  readonly #overlays = inject(Overlays);
  readonly #underCover = injectUnderCover();
  readonly #registered = injectRegistered();

  readonly salutations = signal<readonly TitleOption[]>([]);

  constructor() {
    inject(ReferenceLists)
      .getSalutations()
      .pipe(
        // Without a title nobody can register.
        retry({
          delay: (failure: unknown, count) => {
            if (count === 1) this.#explainMissingTitles(failure);
            // Offline, each request would only tell of the missing connection again.
            return navigator.onLine ? timer(pause * count) : fromEvent(window, 'online');
          },
        }),
        takeUntilDestroyed(),
      )
      .subscribe((titles) => this.salutations.set(titles));
  }

  async register(entry: Registration): Promise<void> {
    if (!(await this.#isFree(entry.email))) return;
    const { password, ConfirmPassword, ...person } = signUpRequest(entry, this.#source.name);
    const request = this.#client.signupNavira({ ...person, password, ConfirmPassword });
    try {
      const { code } = await this.#underCover(request);
      if (ErrorCode[71600].matches(code)) await this.#welcome(person);
      else void this.#tell('page.register.error.create');
    } catch (failure) {
      this.#explain(failure);
    }
  }

  async #welcome(person: RegisterHandover): Promise<void> {
    this.#analytics.track('Register', {
      first_name: person.FirstName,
      last_name: person.LastName,
      halcyra_miles: '',
      date_of_birth: person.Dob,
      email: person.email,
      phone_number: person.PhoneNo,
    });
    await this.#registered(person);
  }

  /** Resolves to whether the address has no account yet. If it has one, tells the traveller. */
  async #isFree(email: string): Promise<boolean> {
    const request = this.#client.checkEmailAvailableV2(email);
    const answer = await this.#underCover(request).catch(() => undefined);
    const code = answer?.accountCode;
    if (ErrorCode[70000].matches(code)) return true;
    if (ErrorCode[71200].matches(code))
      void this.#resendActivation.offer(email, (outcome) => this.#tell(outcome));
    else void this.#tell(findErrorCode(code)?.translateCode ?? 'page.register.error.emailCheck');
    return false;
  }

  #explain(failure: unknown): void {
    const { code, detail, message } = errorBody(failure);
    if (!(failure instanceof HttpErrorResponse)) this.#quoteLoyalty(failure);
    else if (failure.status === 500)
      void this.#overlays.inform(detail?.join(',') ?? '', {
        subHeader: findErrorCode(code)?.translateCode ?? 'page.register.error.create',
      });
    else if (message) void this.#overlays.inform('page.register.error.password', { subHeader: message });
    // Without a message from the back end, the password may not have been the reason.
    else void this.#tell('page.register.error.create');
  }

  #explainMissingTitles(failure: unknown): void {
    if (!(failure instanceof HttpErrorResponse)) this.#quoteLoyalty(failure);
    else if (failure.status === 500) this.#quote('Internal Server Error', errorBody(failure).statusMessage);
  }

  /** Shows a failure that isn't an HTTP error. It may be a refusal in the loyalty programmes' format. */
  #quoteLoyalty(failure: unknown): void {
    log.error(failure);
    const { responsedesc, responsemessage } = (failure ?? {}) as Partial<LoyaltyApiResponse['status']>;
    this.#quote(responsedesc, responsemessage ?? somethingBad);
  }

  #quote(subHeader: string | undefined, message = ''): void {
    void this.#overlays.inform(`Message: ${message}`, { subHeader });
  }

  /** Takes a text or its key. */
  #tell(text: string): Promise<void> {
    return this.#overlays.toast(text, { duration: 2000 });
  }
}
