/*
 * Turns one stored booking into a clickable inbox line, with everything shown derived from the
 * `entry` input. `stageOf` picks the stage, and the stage becomes part of the translation keys:
 * "finish" has one whole sentence, while other stages put the journey's name between two halves.
 * Without a stage, the name alone is rendered. A click just emits `open`, so navigating and
 * marking the entry as read are up to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import megaphoneOutline from 'ionicons/svg/megaphone-outline.svg' with { loader: 'text' };
import { getTimeAgo } from '../../core/dates/time-ago';
import { I18nService } from '../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import type { RecentPurchase } from '../../travel/bookings/recent-purchases';
import { stageOf } from '../../travel/bookings/stored-booking';

/** The traveller's next step for a booking, as a line in the inbox. */
@Component({
  selector: 'app-trip-notification',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" class="tile" (click)="open.emit()">
      <span class="pic"><app-icon name="megaphone-outline" /></span>
      <span class="words">
        @if (stage(); as stage) {
          <b [attr.data-unpaid]="stage === 'hold' || null">{{
            'page.inbox.tabNotification.status.' + stage + '.title' | translate
          }}</b>
          <span class="s">
            @if (stage === 'finish') {
              {{ 'page.inbox.tabNotification.status.finish.content' | translate }}
            } @else {
              {{ 'page.inbox.tabNotification.status.' + stage + '.content-1' | translate }}
              {{ entry().journeyName }}
              {{ 'page.inbox.tabNotification.status.' + stage + '.content-2' | translate }}
            }
          </span>
        } @else {
          <span class="for-readers">{{ entry().journeyName }}</span>
        }
        <small class="muted">{{ timeAgo() }}</small>
      </span>
      @if (isUnread()) {
        <i class="dot" role="img" [attr.aria-label]="'trips.unread' | translate"></i>
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    :host(:not(.un-read)) .words {
      color: var(--ink-2);
    }
    .tile {
      align-items: start;
    }
    .words {
      display: grid;
      gap: 2px;
    }
    .dot {
      width: 8px;
      height: 8px;
      margin-top: var(--s2);
      border-radius: 50%;
      background: var(--green);
      forced-color-adjust: none;
    }
  `,
  host: { '[class.un-read]': 'isUnread()' },
})
export class TripNotificationComponent {
  readonly #i18n = inject(I18nService);

  readonly entry = input.required<RecentPurchase>();
  readonly open = output();

  protected readonly stage = computed(() => stageOf(this.entry()));
  /**
   * Strictly `false`: an entry that has no `isView` counts as read and gets no dot. A parent that
   * marks an entry as read must pass a new object, since a change in place doesn't notify the
   * signal.
   */
  protected readonly isUnread = computed(() => this.entry().isView === false);
  protected readonly timeAgo = computed(() => {
    const { createdDate } = this.entry();
    // Without a creation date this stays undefined, which the template renders as nothing, and
    // `getTimeAgo` isn't called.
    return createdDate && getTimeAgo(createdDate, this.#i18n.language);
  });

  constructor() {
    // Registered before the template first renders, which asks for it as "megaphone-outline".
    addIcons({ megaphoneOutline });
  }
}
