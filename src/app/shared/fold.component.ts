/*
 * Opens and closes a panel by one signal, which sets the button's `aria-expanded` and the host's
 * class `open`. The styles do the rest: the panel's grid row grows from `0fr` to `1fr`, which
 * animates to the content's height without measuring it. The content stays rendered while closed,
 * and `visibility: hidden` keeps its controls out of the tab order.
 */
import { Component, model } from '@angular/core';
import chevronDownOutline from 'ionicons/svg/chevron-down-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from './icon/icon.component';

/** A row (`slot="row"`) that opens and closes the panel under it. */
@Component({
  selector: 'app-fold',
  imports: [IconComponent],
  template: `
    <button type="button" class="row" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <ng-content select="[slot=row]" />
      <app-icon class="muted" name="chevron-down-outline" />
    </button>
    <div class="panel">
      <div>
        <div class="stack"><ng-content /></div>
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      gap: var(--s3);
      width: 100%;
      min-height: 44px;
    }
    app-icon {
      margin-inline-start: auto;
      transition: rotate 0.3s ease-out;
    }
    .panel {
      display: grid;
      grid-template: 0fr / minmax(0, 1fr);
      visibility: hidden;
      transition:
        grid-template-rows 0.3s ease-out,
        visibility 0.3s;
    }
    /* Room at the sides for the ring of a focused control. */
    .panel > div {
      margin-inline: calc(-1 * var(--s1));
      padding-inline: var(--s1);
      overflow: hidden;
    }
    .stack {
      padding-top: var(--s3);
    }
    :host(.open) app-icon {
      rotate: 180deg;
    }
    :host(.open) .panel {
      grid-template-rows: 1fr;
      visibility: visible;
    }
  `,
  host: { '[class.open]': 'isOpen()' },
})
export class FoldComponent {
  /**
   * A model, so that a parent can bind it both ways and open the panel without a click.
   */
  readonly isOpen = model(false);

  constructor() {
    addIcons({ chevronDownOutline });
  }
}
