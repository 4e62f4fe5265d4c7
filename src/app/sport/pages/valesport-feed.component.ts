/*
 * Shows one entry of the community's feed at full length. The entry comes from the page state, and
 * the title of the header from the state of the navigation, so the two can be missing
 * independently. Both are read once, at creation, and the page loads nothing itself.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { APP_CONFIG } from '../../core/config/config';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectEntryState } from '../../core/routing/entry-state';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { FEED_HANDOVER, type FeedEntry } from '../handovers';
import { NavigationService } from '../navigation.service';

/** Shows a whole post or event of the community. */
@Component({
  selector: 'app-valesport-feed',
  imports: [IonContent, PageHeaderComponent, PictureComponent],
  template: `
    <app-page-header [pageTitle]="titlePage" (back)="way.back()" />
    <ion-content>
      <div class="page">
        <app-picture
          cover
          eager
          alt=""
          [path]="feedInfo.images.img?.thumbnail || placeholder"
          [width]="640"
          [height]="246"
        />
        <article class="card stack">
          <h2>{{ feedInfo.title }}</h2>
          <div class="prose" [innerHTML]="feedInfo.description"></div>
        </article>
      </div>
    </ion-content>
  `,
  styles: `
    app-picture {
      max-height: 246px;
      overflow: hidden;
      border-radius: var(--r-card);
    }
    h2 {
      font-size: var(--t-xl);
    }
    /* Only in long lines: in shorter ones, justified text has wide gaps. */
    @media (min-width: 768px) {
      .prose {
        text-align: justify;
      }
    }
  `,
})
export class ValeSportFeedComponent {
  /**
   * Open to the template, which calls `back` on it directly. That leads to the recorded page
   * before this one, or to the community's home address if none is left.
   */
  protected readonly way = inject(NavigationService);
  /**
   * The template takes it with `||`, so it stands in for an empty thumbnail as well as for a
   * missing one.
   */
  protected readonly placeholder = inject(APP_CONFIG).imgValeSportTmp;
  /**
   * The `!` relies on the `needsHandover` guard of the route. The description in it is HTML: bound
   * to `innerHTML`, it passes through Angular's sanitizer, which removes scripts.
   */
  protected readonly feedInfo = inject(PageStateService).read(FEED_HANDOVER)!.feedInfo;
  /**
   * Only a missing title becomes "Feed", because `??` lets an empty one through.
   */
  protected readonly titlePage = injectEntryState<FeedEntry>().read().titlePage ?? 'Feed';
}
