import { Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, timer } from 'rxjs';
import { LinkOutcomeComponent, type Outcome } from '../layout/link-outcome.component';

const reset: Outcome = {
  picture: '/pictures/done.svg',
  heading: 'Congratulations',
  lines: ['Reset password is successful.', 'Please log in using your new password.'],
  asksToLogin: true,
};

/** The delay before the outcome is shown, in milliseconds. */
const pause = 5000;

/** Confirms a password that was reset. */
@Component({
  selector: 'app-result',
  imports: [LinkOutcomeComponent],
  template: '<app-link-outcome [outcome]="outcome()" />',
})
export class ResultComponent {
  protected readonly outcome = toSignal(timer(pause).pipe(map(() => reset)));
}
