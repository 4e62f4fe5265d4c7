/*
 * Shows a picture, a heading and a text, the last two cut to two lines each, and tells the parent
 * when the card is tapped. It keeps no state of its own: everything but the fallback picture comes
 * from the inputs. The heading's button is stretched over the card, so one control serves both the
 * mouse and the keyboard.
 */
import { Component, inject, input, output } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';
import { PictureComponent } from '../../shared/picture.component';

/** The beginning of an event or a post. Angular's sanitizer removes some of the community's markup. */
@Component({
  selector: 'app-story-card',
  imports: [PictureComponent],
  template: `
    <app-picture [path]="thumbnail() || placeholder" alt="" [width]="280" [height]="158" cover />
    <div class="text">
      <h3>
        <button type="button" (click)="opened.emit()">
          <span>{{ heading() }}</span>
        </button>
      </h3>
      <div class="muted s" [innerHTML]="text()"></div>
    </div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow: hidden;
      padding: 0;
    }
    .text {
      display: grid;
      gap: var(--s1);
      padding: var(--s3) var(--s4) var(--s4);
    }
    button {
      display: block;
    }
    /* Not the button itself, whose lines Safari wouldn't limit. */
    button > span,
    .text > div {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    /* The whole card opens the story. */
    button::after {
      position: absolute;
      inset: 0;
      content: '';
    }
  `,
  host: { class: 'card' },
})
export class StoryCardComponent {
  /**
   * Used for an undefined thumbnail as well as an empty one, because the template chooses with ||
   * and not with ??.
   */
  protected readonly placeholder = inject(APP_CONFIG).imgValeSportTmp;

  readonly heading = input.required<string>();
  /** HTML */
  readonly text = input.required<string>();
  /** May be empty. */
  readonly thumbnail = input<string>();
  /**
   * Carries no value, so the parent must know by itself which story the card stands for.
   */
  readonly opened = output();
}
