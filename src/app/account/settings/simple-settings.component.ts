/*
 * Puts together a small settings page from shared parts: the username of the current credentials,
 * a menu with two rows and, except on a phone, the language selector. The class holds no state of
 * its own. The template reads the credentials service directly, and the sign-out row hands over to
 * `SignOut`.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import logOutOutline from 'ionicons/svg/log-out-outline.svg' with { loader: 'text' };
import personCircleOutline from 'ionicons/svg/person-circle-outline.svg' with { loader: 'text' };
import { CredentialsService } from '../../core/session/credentials.service';
import { Device } from '../../platform/device';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { LanguageSelectorComponent } from '../../shared/language-selector.component';
import { type MenuRow, MenuRowsComponent } from '../menu-rows.component';
import { SignOut } from '../../core/session/sign-out.service';

/** The settings of earlier versions, for those who still have their address. */
@Component({
  selector: 'app-settings',
  imports: [
    IconComponent,
    IonContent,
    LanguageSelectorComponent,
    MenuRowsComponent,
    PageHeaderComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header pageTitle="Settings" leave="none" />
    <ion-content>
      <div class="page">
        <div class="card dark center">
          <app-icon name="person-circle-outline" />
          <p translate="no">{{ credentials.credentials?.username }}</p>
        </div>
        <h2>{{ 'Account' | translate }}</h2>
        <app-menu-rows [rows]="rows" />
        @if (isWeb) {
          <h2>{{ 'Preferences' | translate }}</h2>
          <div class="card"><app-language-selector type="item" /></div>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .dark {
      background: var(--deep);
      overflow-wrap: anywhere;
    }
    .dark app-icon {
      font-size: 4.5rem;
    }
  `,
})
export class SimpleSettingsComponent {
  readonly #signOut = inject(SignOut);
  /**
   * The service is exposed whole, not a copy of the name, so the template sees its present
   * credentials. They may be missing, in which case the line stays blank.
   */
  protected readonly credentials = inject(CredentialsService);
  /**
   * Read once, when the page is created; it decides whether the "Preferences" part exists at all.
   */
  protected readonly isWeb = !inject(Device).isPhone;
  /**
   * The arrow function keeps `this`, so the private field can be reached when the row calls it
   * later. The other row passes no `open` of its own.
   */
  protected readonly rows: readonly MenuRow[] = [
    { label: 'Profile', icon: 'person-circle-outline' },
    { label: 'Logout', icon: 'log-out-outline', open: () => this.#signOut.signOutMember() },
  ];

  constructor() {
    // The SVG files are imported as text and registered here, before the template is first
    // rendered. They go in under camel-case names, while the template and the rows use the
    // hyphenated ones: `logOutOutline` is "log-out-outline".
    addIcons({ logOutOutline, personCircleOutline });
  }
}
