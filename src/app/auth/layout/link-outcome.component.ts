import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { AuthPageComponent } from './auth-page.component';

export interface Outcome {
  /** The path of a picture. */
  picture: string;
  heading: string;
  lines: readonly string[];
}

/** Shows the outcome of a mailed link, or a spinner until it is known, and leads on to the sign-in. */
@Component({
  selector: 'app-link-outcome',
  imports: [AuthPageComponent, IconComponent, RouterLink, TranslatePipe],
  template: `
    <app-auth-page leave="none" [picture]="outcome()?.picture">
      <div role="status">
        @if (outcome(); as outcome) {
          <a class="row between" [routerLink]="loginPath">
            <span class="stack grow">
              <h1>{{ outcome.heading }}</h1>
              @for (line of outcome.lines; track line) {
                <span class="muted">{{ line }}</span>
              }
            </span>
            <app-icon name="chevron-forward-outline" />
          </a>
        } @else {
          <span class="spinner" role="progressbar" [attr.aria-label]="'search.running' | translate"></span>
        }
      </div>
    </app-auth-page>
  `,
  styleUrl: './link-outcome.component.css',
})
export class LinkOutcomeComponent {
  /** Undefined while the page waits for it. */
  readonly outcome = input<Outcome>();

  protected readonly loginPath = RoutePaths.LOGIN_PATH;

  constructor() {
    addIcons({ chevronForwardOutline });
  }
}
