/*
 * Gives its template the session's credentials and a way to sign out. `signOut` ends the session
 * and then moves to the public home.
 */
import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { logOutOutline, personCircleOutline } from 'ionicons/icons';
import { RoutePaths } from '../../core/constants/route-paths';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';

/** The home of members and guests until the flight search stands here: who is there, and the way in or out. */
@Component({
  selector: 'app-home',
  imports: [EmptyStateComponent, IonContent, IonIcon, RouterLink, TranslatePipe],
  templateUrl: './home.component.html',
  styles: `
    .link {
      color: #fff;
    }
    h1 {
      margin-top: var(--s5);
    }
  `,
})
export class HomeComponent {
  readonly #authentication = inject(AuthenticationService);
  readonly #router = inject(Router);
  /**
   * Protected rather than private, since a template can't reach `#` fields.
   */
  protected readonly credentials = inject(CredentialsService);

  constructor() {
    // `ion-icon` finds these by name, so an icon new to the template has to be added here, too.
    addIcons({ logOutOutline, personCircleOutline });
  }

  protected signOut(): void {
    this.#authentication.logout();
    // Takes the place of the current history entry, so "back" doesn't return to the page as it was
    // before signing out.
    void this.#router.navigateByUrl(RoutePaths.HOME_PUBLIC_PATH, { replaceUrl: true });
  }
}
