import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { RoutePaths } from '../../core/constants/route-paths';
import { AuthPageComponent } from './auth-page.component';

export interface Outcome {
  heading: string;
  lines: readonly string[];
}

/** What became of a mailed link, once that is known. From here the traveller goes on to the sign-in. */
@Component({
  selector: 'app-link-outcome',
  imports: [AuthPageComponent, IonIcon, IonSpinner],
  template: `
    <app-auth-page leave="none">
      @if (outcome(); as outcome) {
        <button type="button" class="row between" (click)="login()">
          <span class="stack" role="status">
            <b class="heading">{{ outcome.heading }}</b>
            @for (line of outcome.lines; track line) {
              <span class="muted">{{ line }}</span>
            }
          </span>
          <ion-icon name="chevron-forward" />
        </button>
      } @else {
        <ion-spinner name="crescent" />
      }
    </app-auth-page>
  `,
})
export class LinkOutcomeComponent {
  readonly #router = inject(Router);

  readonly outcome = input<Outcome>();

  constructor() {
    addIcons({ chevronForward });
  }

  protected login(): void {
    void this.#router.navigateByUrl(RoutePaths.LOGIN_PATH);
  }
}
