import { Component, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import star from 'ionicons/svg/star.svg' with { loader: 'text' };
import starOutline from 'ionicons/svg/star-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/** Radio buttons of one name are one group, wherever in the document they stand. */
let groups = 0;

/** One to five stars, as a field of a form; 0 until one is chosen. Its host names it with `aria-labelledby`. */
@Component({
  selector: 'app-stars',
  imports: [IconComponent],
  template: `
    @for (stars of starRating; track stars) {
      <label [class.lit]="stars <= value()">
        <input
          type="radio"
          [name]="group"
          [attr.aria-label]="stars + ' / 5'"
          [checked]="stars === value()"
          (change)="value.set(stars)"
        />
        <app-icon [name]="stars <= value() ? 'star' : 'star-outline'" />
      </label>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: var(--s2);
    }
    label {
      display: grid;
      place-items: center;
      color: var(--ink-3);
    }
    label > * {
      grid-area: 1 / 1;
    }
    input {
      width: 48px;
      height: 48px;
      margin: 0;
      border-radius: var(--r-field);
      appearance: none;
      cursor: pointer;
    }
    app-icon {
      font-size: 36px;
      pointer-events: none;
    }
    .lit {
      color: var(--green);
    }
  `,
  host: { role: 'radiogroup' },
})
export class StarsComponent implements FormValueControl<number> {
  readonly value = model(0);

  protected readonly starRating = [1, 2, 3, 4, 5];
  protected readonly group = `stars-${groups++}`;

  constructor() {
    addIcons({ star, starOutline });
  }
}
