/*
 * Shows a card with the translated app name and the version, under a header whose `leave` is
 * "none". The version is read when the component is created.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import codeSlashOutline from 'ionicons/svg/code-slash-outline.svg' with { loader: 'text' };
import { getCurrentVersion } from '../../core/dates/date-utils';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/** The app's name and version. */
@Component({
  selector: 'app-about',
  imports: [IconComponent, IonContent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header pageTitle="About" leave="none" />
    <ion-content>
      <div class="page">
        <section class="card stack center">
          <h2>{{ 'APP_NAME' | translate }}</h2>
          <p class="muted">
            <app-icon name="code-slash-outline" /> {{ 'Version' | translate }} {{ version }}
          </p>
        </section>
      </div>
    </ion-content>
  `,
  styles: `
    app-icon {
      vertical-align: -0.3em;
    }
  `,
})
export class AboutComponent {
  protected readonly version = getCurrentVersion();

  /**
   * The property name is the key under which the icon is registered, so renaming the import
   * renames the icon. The template asks for it as `code-slash-outline`.
   */
  constructor() {
    addIcons({ codeSlashOutline });
  }
}
