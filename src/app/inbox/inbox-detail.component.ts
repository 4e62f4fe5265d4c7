/*
 * Loads the message whose id is in the address and shows it, or a retry, or a note that it is
 * gone. The id is a signal derived from the query; both the request and the marking as read follow
 * it.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import { Logger } from '../core/log/logger';
import { CredentialsService } from '../core/session/credentials.service';
import { EmptyStateComponent } from '../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../shared/header/page-header.component';
import { SkeletonComponent } from '../shared/loader/skeleton.component';
import { InboxService } from './inbox.service';
import { fromMessage, readMessages } from './messages';

const log = new Logger('InboxDetailComponent');

/** Shows a whole message, which counts as read as soon as it is opened. */
@Component({
  selector: 'app-inbox-detail',
  imports: [
    EmptyStateComponent,
    IonContent,
    LoadFailedComponent,
    PageHeaderComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header pageTitle="page.inbox.label.title" (back)="back()" />
    <ion-content>
      <div class="page">
        @if (message.isLoading()) {
          <app-skeleton kind="ONE_LIST" />
        } @else if (message.error()) {
          <app-load-failed (retry)="message.reload()" />
        } @else if (message.value(); as shown) {
          <article class="card stack">
            <h2 [innerHTML]="shown.title"></h2>
            <div class="prose" [innerHTML]="shown.content"></div>
          </article>
        } @else {
          <app-empty-state class="card" [heading]="'inbox.gone' | translate" />
        }
      </div>
    </ion-content>
  `,
})
export class InboxDetailComponent {
  readonly #inbox = inject(InboxService);
  readonly #credentials = inject(CredentialsService);
  readonly #navigation = inject(NavController);
  readonly #query = toSignal(inject(ActivatedRoute).queryParamMap);
  /**
   * Turns a missing id into undefined, for which the resource sends no request. The page then
   * shows the same note as for a message that is gone.
   */
  readonly #id = computed(() => this.#query()?.get('id') ?? undefined);

  protected readonly message = rxResource({
    params: this.#id,
    // An empty list gives undefined, which is no error but leads to the note. A failure is only
    // logged here and still reaches the resource, whose `error` brings up the retry.
    stream: ({ params: id }) =>
      this.#inbox.getInboxMessageById(id).pipe(
        map((messages) => messages.at(0)),
        tap({ error: (failure: unknown) => log.error('Could not load messages data: ', failure) }),
      ),
  });

  constructor() {
    // Doesn't wait for the request, so a message counts as read even if loading it fails.
    effect(() => {
      const id = this.#id();
      if (id) readMessages.add(id);
    });
  }

  protected back(): void {
    const inbox = this.#credentials.isAuthenticated() ? '/members/inbox' : '/public/inbox';
    // The state makes the inbox open at its messages. `replaceUrl` keeps this page from staying in
    // the history as the entry before the inbox.
    void this.#navigation.navigateBack(inbox, { replaceUrl: true, state: fromMessage });
  }
}
