import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { catchError, map, of, retry, throwError, timer } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { ErrorCode } from '../../core/constants/error-codes';
import { errorBody } from '../../core/http/api-error-body';
import { LinkOutcomeComponent, type Outcome } from '../layout/link-outcome.component';
import { RegisterService } from '../register.service';

const activated: Outcome = {
  picture: '/pictures/done.svg',
  heading: 'Congratulation',
  lines: ['Your activation success. Please Login.'],
};
const refused: Outcome = {
  picture: '/pictures/customer-care.svg',
  heading: 'Sorry',
  lines: ['Your activation Failed. Please contact us.'],
};

/** Activates the account of whoever opened the link in the welcome mail. */
@Component({
  selector: 'app-activation',
  imports: [LinkOutcomeComponent],
  template: '<app-link-outcome [outcome]="outcome()" />',
})
export class ActivationComponent {
  readonly #link = inject(ActivatedRoute).snapshot.queryParamMap;

  protected readonly outcome = toSignal(
    inject(RegisterService)
      .ActivateUserV2({ userId: this.#link.get('userId')!, token: this.#link.get('token')! })
      .pipe(
        // The link may have done its work and only the answer got lost.
        retry({
          count: 1,
          delay: (failure: unknown) => (isRefusal(failure) ? throwError(() => failure) : timer(1000)),
        }),
        map(() => activated),
        catchError((failure: unknown) => of(isActive(failure) ? activated : refused)),
      ),
  );
}

/** Whoever follows the link again, or reloads the page, has an active account. */
const isActive = (failure: unknown) => ErrorCode[71330].matches(errorBody(failure).errorCode);
