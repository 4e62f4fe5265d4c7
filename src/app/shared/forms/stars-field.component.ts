/*
 * Draws five radio buttons as stars and keeps the chosen number in `value`, which a signal form
 * can bind to like that of a native input. A change of any radio button sets `value`, and the
 * template derives from it which stars are lit and which button is checked.
 */
import { Component, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import star from 'ionicons/svg/star.svg' with { loader: 'text' };
import starOutline from 'ionicons/svg/star-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';

/**
 * Shared by all instances, to give each its own number.
 */
let fields = 0;

/** One to five stars; 0 until one is chosen. They are radio buttons, so the arrow keys choose too. */
@Component({
  selector: 'app-stars-field',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (count of [1, 2, 3, 4, 5]; track count) {
      <label class="icon-button" [class.lit]="count <= value()">
        <input
          type="radio"
          [name]="group"
          [checked]="count === value()"
          [attr.aria-label]="'label.stars' | translate: { count }"
          (change)="value.set(count)"
        />
        <app-icon [name]="count <= value() ? 'star' : 'star-outline'" />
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
      position: relative;
      color: var(--ink-3);
    }
    .lit {
      color: var(--gold);
    }
    input {
      position: absolute;
      z-index: 1;
      width: 100%;
      height: 100%;
      margin: 0;
      border-radius: var(--r-field);
      appearance: none;
      cursor: pointer;
    }
    app-icon {
      font-size: 34px;
    }
  `,
  host: { role: 'radiogroup', '[attr.aria-label]': 'label()' },
})
export class StarsFieldComponent implements FormValueControl<number> {
  /**
   * With 3, the first three stars are filled, but only the third button is checked. A press can't
   * bring back 0, as a radio button doesn't uncheck itself; the form can.
   */
  readonly value = model(0);
  /** What is rated, for screen readers. */
  readonly label = input.required<string>();

  /**
   * Radio buttons of one name exclude each other, so two ratings in the same form would clear each
   * other without a name of their own.
   */
  protected readonly group = `stars-${fields++}`;

  constructor() {
    addIcons({ star, starOutline });
  }
}
