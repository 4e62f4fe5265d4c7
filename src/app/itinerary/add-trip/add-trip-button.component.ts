/*
 * Draws a round button that stays in place while the list under it scrolls, and reports a tap
 * through an output. What a tap leads to is up to the parent.
 */
import { Component, output } from '@angular/core';
import add from 'ionicons/svg/add.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/** The floating plus over a list of trips. It must be a direct child of the page's `ion-content`. */
@Component({
  selector: 'app-add-trip-button',
  imports: [IconComponent],
  template: `<button type="button" lang="en" aria-label="Add Trip" (click)="add.emit()">
    <app-icon name="add" />
  </button>`,
  styles: `
    :host {
      position: absolute;
      inset: auto max(var(--s4), (100% - var(--wide)) / 2 + var(--s6)) var(--s4) auto;
    }
    button {
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      background: var(--green-act);
      box-shadow: var(--lift);
      color: #fff;
      font-size: 1.25rem;
    }
  `,
  host: { slot: 'fixed' },
})
export class AddTripButtonComponent {
  readonly add = output();

  /**
   * The key `add` is also the icon's name in the template, so the two must change together.
   */
  constructor() {
    addIcons({ add });
  }
}
