import { Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { CredentialsService } from '../../core/session/credentials.service';
import { SignOut } from '../../core/session/sign-out.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { AuthPageComponent } from './auth-page.component';

export interface Outcome {
  /** The path of a picture. */
  picture: string;
  heading: string;
  lines: readonly string[];
  /** Whether the traveller is asked to sign in. */
  asksToLogin?: true;
}

/** Shows the outcome of a mailed link, or a spinner until it is known, and leads on to the sign-in. */
@Component({
  selector: 'app-link-outcome',
  imports: [AuthPageComponent, IconComponent, TranslatePipe],
  template: `
    <app-auth-page leave="none" [picture]="outcome()?.picture">
      <div class="row">
        <div class="stack grow">
          @if (outcome(); as outcome) {
            <h1 lang="en">{{ outcome.heading }}</h1>
          } @else {
            <span class="spinner" role="progressbar" [attr.aria-label]="'search.running' | translate"></span>
          }
          <!-- Rendered from the start, since screen readers only announce what is added later. -->
          <div class="stack muted" role="status" lang="en">
            @for (line of outcome()?.lines; track line) {
              <p>{{ line }}</p>
            }
          </div>
        </div>
        @if (outcome(); as outcome) {
          <button type="button" [attr.aria-label]="'login' | translate" (click)="login(outcome)">
            <app-icon name="chevron-forward-outline" />
          </button>
        }
      </div>
    </app-auth-page>
  `,
  styleUrl: './link-outcome.component.css',
})
export class LinkOutcomeComponent {
  /** Undefined while the page waits for it. */
  readonly outcome = input<Outcome>();

  readonly #credentials = inject(CredentialsService);
  readonly #navigation = inject(NavController);
  readonly #signOut = inject(SignOut);

  constructor() {
    addIcons({ chevronForwardOutline });
  }

  /** A member who is still signed in here, perhaps another one, has to be signed out for that. */
  protected async login({ asksToLogin }: Outcome): Promise<void> {
    if (asksToLogin && this.#credentials.isAuthenticated())
      await this.#signOut.signOutMember(RoutePaths.LOGIN_PATH);
    else await this.#navigation.navigateForward(RoutePaths.LOGIN_PATH);
  }
}
