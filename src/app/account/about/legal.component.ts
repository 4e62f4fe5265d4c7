/*
 * One page serves two legal documents, and the route decides which: its title goes to the header,
 * and its `heading` stands above the text. The paragraphs are the same for both. The header's back
 * event calls `leave`.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { injectLeave } from '../../core/routing/leave';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';

/** The terms of use and the privacy policy, whose texts the airline is still to write. */
@Component({
  selector: 'app-account-settings-tnc',
  imports: [IonContent, PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header [pageTitle]="page.title!" (back)="leave()" />
    <ion-content>
      <article class="page card prose">
        <div class="row between logos">
          <app-picture
            path="public/assets/imgs/skyvale-logo.png"
            alt="Skyvale Logo"
            [width]="130"
            [height]="32"
          />
          <app-picture
            path="public/assets/imgs/evermint-logo.svg"
            alt="Skyvale Logo"
            [width]="40"
            [height]="40"
          />
        </div>
        <h2>{{ page.data['heading'] }}</h2>
        <p lang="la">
          LOREM IPSUM DOLOR SIT AMET, CONSECTETUR ADIPISCING ELIT, SED DO EIUSMOD TEMPOR INCIDIDUNT UT LABORE
          ET DOLORE MAGNA ALIQUA.
        </p>
        <p lang="la" class="muted">
          Ut enim ad minim veniam, quis nostrud exercitation ullamco laboris nisi ut aliquip ex ea commodo
          consequat. Duis aute irure dolor in reprehenderit in voluptate velit esse cillum dolore eu fugiat
          nulla pariatur.
        </p>
        <p lang="la" class="muted">
          Excepteur sint occaecat cupidatat non proident, sunt in culpa qui officia deserunt mollit anim id
          est laborum.
        </p>
      </article>
    </ion-content>
  `,
  styles: `
    article {
      margin-block: var(--s4);
    }
    .logos {
      padding-bottom: var(--s4);
      border-bottom: 1px solid var(--line);
    }
    @media (max-width: 672px) {
      article {
        margin-inline: var(--s4);
      }
    }
  `,
})
export class LegalComponent {
  /**
   * A snapshot doesn't follow later changes, which is enough here because each route has a fixed
   * title and heading. For `account/settings/privacy` they are 'page.privacy.label.title' and
   * 'PRIVACY POLICY'. The template asserts that the title exists, so a route to this page must set
   * one. The heading is printed as it stands, without the translate pipe.
   */
  protected readonly page = inject(ActivatedRoute).snapshot;
  /**
   * Names the settings page, under which both legal routes lie. It is a literal path, so it has to
   * change along with the route `account/settings`.
   */
  protected readonly leave = injectLeave('/members/account/settings');
}
