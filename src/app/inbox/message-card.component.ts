/*
 * Shows the date, title and shortened text of one message and reports a tap on it. Whether the
 * text is long and whether it was read has already been worked out by `fetchInboxData`; the card
 * only turns these into the two-line limit, the "Read more" and the unread colour. The title's
 * button is stretched over the whole card, so the one click handler there is enough.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../core/dates/calendar';
import { I18nService } from '../core/texts/i18n.service';
import type { ListedMessage } from './messages';

/** The beginning of a message. Angular's sanitizer removes some of the airline's markup. */
@Component({
  selector: 'app-message-card',
  imports: [TranslatePipe],
  template: `
    <time class="muted xs">{{ day() }}</time>
    <h2>
      <button type="button" (click)="open.emit()">
        @if (!message().isRead) {
          <span class="for-readers">{{ 'inbox.unread' | translate }}</span>
        }
        <span [innerHTML]="message().title"></span>
      </button>
    </h2>
    <div class="muted s" [class.start]="message().isLongText" [innerHTML]="message().content"></div>
    @if (message().isLongText) {
      <b class="s" lang="en">Read more</b>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      gap: var(--s1);
    }
    :host(.unread) {
      background: var(--green-100);
      outline: var(--forced-edge, 0) solid;
    }
    h2 {
      font-size: var(--t-m);
    }
    /* The whole card opens the message, also where its text has a link. */
    button::after {
      position: absolute;
      inset: 0;
      content: '';
    }
    .start {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    b {
      color: var(--green-700);
    }
  `,
  host: { class: 'card', '[class.unread]': '!message().isRead' },
})
export class MessageCardComponent {
  readonly #i18n = inject(I18nService);

  readonly message = input.required<ListedMessage>();
  /**
   * Carries no value, as the parent knows which message it gave to the card.
   */
  readonly open = output();

  /**
   * Gives "Mar 1, 2027" for 2027-03-01T08:00:00 in English.
   */
  protected readonly day = computed(() =>
    dateTostring(this.message().updatedDate, 'MMM D, YYYY', this.#i18n.language),
  );
}
