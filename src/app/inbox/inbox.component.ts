/*
 * Hosts two slides, the traveller's bookings and the airline's messages, and reloads both whenever
 * the page is entered. The store loads the messages and the member's flights; once the flights are
 * done, it calls back so that the list of bookings is read again. Opening a message leaves a note
 * in the history entry, which decides on the way back which slide is shown.
 */
import { Component, inject, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTypeEnum } from '../core/constants/enums';
import { OneAtATime } from '../core/one-at-a-time';
import { injectEntryState } from '../core/routing/entry-state';
import { RecentBuyComponent } from '../itinerary/lists/recent-buy.component';
import { EmptyScreenComponent } from '../shared/empty/empty-screen.component';
import { EmptyStateComponent } from '../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../shared/header/page-header.component';
import { SkeletonComponent } from '../shared/loader/skeleton.component';
import { SlidesComponent } from '../shared/slides.component';
import { whenPayerReturns } from '../travel/bookings/payer-is-back';
import { InboxStore } from './inbox.store';
import { MessageCardComponent } from './message-card.component';
import { fromMessage, type InboxEntry, type ListedMessage } from './messages';

/** Notifications about the traveller's bookings and the airline's messages, on two slides. */
@Component({
  selector: 'app-inbox',
  imports: [
    EmptyScreenComponent,
    EmptyStateComponent,
    LoadFailedComponent,
    MessageCardComponent,
    PageHeaderComponent,
    RecentBuyComponent,
    SkeletonComponent,
    SlidesComponent,
    TranslatePipe,
  ],
  templateUrl: './inbox.component.html',
  styleUrl: './inbox.component.css',
  providers: [InboxStore],
  host: { class: 'screen' },
})
export class InboxComponent {
  readonly #entry = injectEntryState<InboxEntry>();
  readonly #navigation = inject(NavController);
  readonly #opening = new OneAtATime();
  /**
   * Required view children can't be read before the view exists, so they are used only in
   * callbacks and in `ionViewWillEnter`, not directly in the constructor.
   */
  private readonly slides = viewChild.required(SlidesComponent);
  private readonly recentBuy = viewChild.required(RecentBuyComponent);

  protected readonly store = inject(InboxStore);
  protected readonly kinds = PageTypeEnum;
  protected readonly tabs = ['page.inbox.tabs.title.notification', 'page.inbox.tabs.title.message'];

  constructor() {
    whenPayerReturns(() => this.recentBuy().refresh());
  }

  /**
   * Ionic keeps pages alive, so the constructor doesn't run again when the traveller returns; this
   * hook does.
   */
  ionViewWillEnter(): void {
    // Slide 1 holds the messages, as in `tabs`. Without the note, the slide shown last stays.
    const page = this.#entry.take('prevRoute') ? 1 : this.slides().current();
    // Waits for a frame: a page that is still hidden has no width, and can't scroll.
    requestAnimationFrame(() => this.slides().show(page, 'instant'));
    this.store.enter(() => this.recentBuy().refresh());
  }

  protected open({ id }: ListedMessage): void {
    // Noted for the browser's "back", which returns to this entry.
    this.#entry.note(fromMessage);
    // Both the tap and the navigation it starts run inside `#opening`, shared by all cards.
    void this.#opening.run(() =>
      this.#navigation.navigateForward('/inbox/inbox-detail', { queryParams: { id: String(id) } }),
    );
  }
}
