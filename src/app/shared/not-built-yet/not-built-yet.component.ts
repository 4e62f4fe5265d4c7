/*
 * Fills a route that has no screen yet with a header, an explanation and one button that leads on.
 * The title comes from the activated route, and the button's goal from the session.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePaths } from '../../core/constants/route-paths';
import { CredentialsService } from '../../core/session/credentials.service';
import { EmptyStateComponent } from '../empty/empty-state.component';
import { PageHeaderComponent } from '../header/page-header.component';

/** Stands where a page will be, says so, and shows the way home. */
@Component({
  selector: 'app-not-built-yet',
  imports: [EmptyStateComponent, IonButton, IonContent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header [pageTitle]="title" leave="none" />
    <ion-content>
      <div class="page">
        <app-empty-state
          class="card"
          [heading]="'notbuilt.title' | translate"
          [message]="'notbuilt.message' | translate"
        >
          <ion-button fill="outline" (click)="goOn()">
            {{ 'notbuilt.home' | translate }}
          </ion-button>
        </app-empty-state>
      </div>
    </ion-content>
  `,
})
export class NotBuiltYetComponent {
  readonly #credentials = inject(CredentialsService);
  readonly #router = inject(Router);

  /**
   * Read once, when the page is created. `stillToCome` turns an empty title into undefined, which
   * ends up here as an empty string again.
   */
  protected readonly title = inject(ActivatedRoute).snapshot.title ?? '';

  protected goOn(): void {
    const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH } = RoutePaths;
    // The session is asked at the tap, so signing in or out while the page is open still counts.
    // Nothing waits for the navigation, hence `void`.
    void this.#router.navigateByUrl(
      this.#credentials.isAuthenticated() ? HOME_MEMBER_PATH : HOME_PUBLIC_PATH,
    );
  }
}
