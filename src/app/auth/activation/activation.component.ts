import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { catchError, map, of } from 'rxjs';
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
  readonly #link = inject(ActivatedRoute).snapshot.queryParamMap;

  protected readonly outcome = toSignal(
    inject(RegisterService)
      .ActivateUserV2({ userId: this.#link.get('userId')!, token: this.#link.get('token')! })
      .pipe(
        map(() => activated),
        catchError(() => of(refused)),
      ),
  );
}
