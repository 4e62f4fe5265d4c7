import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { catchError, distinctUntilChanged, map, of, startWith, switchMap } from 'rxjs';
import { LinkOutcomeComponent, type Outcome } from '../layout/link-outcome.component';
import { RegisterService } from '../register.service';

const activated: Outcome = {
  picture: '/pictures/done.svg',
  heading: 'Congratulations',
  lines: ['Your activation success. Please Login.'],
  asksToLogin: true,
};
const refused: Outcome = {
  picture: '/pictures/customer-care.svg',
  heading: 'Sorry',
  lines: ['Your activation Failed. Please contact us.'],
};

/** Activates an account. The link in the welcome mail opens this page. */
@Component({
  selector: 'app-activation',
  imports: [LinkOutcomeComponent],
  template: '<app-link-outcome [outcome]="outcome()" />',
})
export class ActivationComponent {
  readonly #accounts = inject(RegisterService);

  // On a phone, the link for another account may be followed while this page is open.
  protected readonly outcome = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(
      map((link) => ({ userId: link.get('userId')!, token: link.get('token')! })),
      // The query is also emitted at each return, but a link works only once.
      distinctUntilChanged((one, next) => one.token === next.token),
      switchMap((link) =>
        this.#accounts.ActivateUserV2(link).pipe(
          map(() => activated),
          catchError(() => of(refused)),
          startWith(undefined),
        ),
      ),
    ),
  );
}
