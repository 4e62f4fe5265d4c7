import { Component, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTypeEnum } from '../core/constants/enums';
import { RoutePaths } from '../core/constants/route-paths';
import { OneAtATime } from '../core/one-at-a-time';
import { ANY_HANDOVER } from '../core/page-state/handover';
import { PageStateService } from '../core/page-state/page-state.service';
import { RecentBuyComponent } from '../itinerary/lists/recent-buy.component';
import { EmptyScreenComponent } from '../shared/empty/empty-screen.component';
import { EmptyStateComponent } from '../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../shared/header/page-header.component';
import { SkeletonComponent } from '../shared/loader/skeleton.component';
import { InboxStore } from './inbox.store';
import { MessageCardComponent } from './message-card.component';
import { FROM_MESSAGE, type ListedMessage } from './messages';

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
    TranslatePipe,
  ],
  templateUrl: './inbox.component.html',
  styleUrl: './inbox.component.css',
  providers: [InboxStore],
  host: { class: 'screen' },
})
export class InboxComponent {
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #opening = new OneAtATime();
  /** The tab that was tapped, while the slides are still nearer to the other one. */
  #headingFor?: number;
  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');
  private readonly recentBuy = viewChild.required(RecentBuyComponent);

  protected readonly store = inject(InboxStore);
  protected readonly kinds = PageTypeEnum;
  protected readonly tabs = ['page.inbox.tabs.title.notification', 'page.inbox.tabs.title.message'];
  protected readonly page = signal(0);

  ionViewWillEnter(): void {
    if (this.#pageState.read(ANY_HANDOVER))
      this.page.set(this.#pageState.read(FROM_MESSAGE)?.prevRoute === 'msg-detail' ? 1 : 0);
    // A page that is hidden has no width to scroll by.
    requestAnimationFrame(() => this.#slideTo(this.page(), 'instant'));
    this.recentBuy().isLoading.set(true);
    this.store.enter(() => this.recentBuy().refresh());
  }

  protected selectedTab(index: number): void {
    if (index !== this.page()) this.#headingFor = index;
    this.page.set(index);
    this.#slideTo(index, 'auto');
  }

  protected swiped({ scrollLeft, clientWidth }: HTMLElement): void {
    if (clientWidth === 0) return;
    const nearest = Math.round(scrollLeft / clientWidth);
    if (nearest === this.#headingFor) this.#headingFor = undefined;
    this.page.set(this.#headingFor ?? nearest);
  }

  /** A finger may stop the slides on their way. */
  protected touched(): void {
    this.#headingFor = undefined;
  }

  protected open({ id }: ListedMessage): void {
    void this.#opening.run(() =>
      this.#navigation.navigateForward(RoutePaths.INBOX_DETAIL_PATH, {
        queryParams: { id: String(id) },
      }),
    );
  }

  #slideTo(index: number, behavior: ScrollBehavior): void {
    const slides = this.slides().nativeElement;
    slides.scrollTo({ left: index * slides.clientWidth, behavior });
  }
}
