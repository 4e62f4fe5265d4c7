/*
 * Draws a sheet with a list of options and hands the tapped one back to whoever opened it. The
 * heading, the options and the current value come in as inputs, and the answer leaves through
 * `OpenSheet`, so no choice is stored here. The mark on a row follows the `chosen` input alone.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { BookModalComponent } from './book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

export interface Choice {
  /**
   * Identifies the row: the list is tracked by it and the current option is found by comparing it,
   * so it must be unique within one list.
   */
  value: string;
  /** A text or its key. */
  label: string;
  /** Stands before the label. */
  code?: string;
}

/** Picks one of a few. A tap closes the sheet with its value. */
@Component({
  selector: 'app-choice',
  imports: [BookModalComponent, IconComponent, TranslatePipe],
  template: `
    <app-book-modal leave="back" [heading]="heading()">
      <div class="page">
        <ul class="card list">
          @for (choice of choices(); track choice.value) {
            <li>
              <button
                type="button"
                class="row"
                [attr.aria-pressed]="choice.value === chosen()"
                (click)="choose(choice)"
              >
                @if (choice.code) {
                  <b translate="no">{{ choice.code }}</b>
                }
                <span class="grow">{{ choice.label | translate }}</span>
                @if (choice.value === chosen()) {
                  <app-icon name="checkmark-circle" />
                }
              </button>
            </li>
          }
        </ul>
      </div>
    </app-book-modal>
  `,
  styles: `
    button {
      width: 100%;
      min-height: 44px;
      font-weight: 600;
    }
    b {
      min-width: 2.5em;
    }
    app-icon {
      color: var(--green-act);
    }
  `,
})
export class ChoiceComponent {
  readonly #sheet = inject(OpenSheet);

  readonly heading = input.required<string>();
  readonly choices = input.required<Choice[]>();
  /**
   * If it is left out, no row is marked as the current one.
   */
  readonly chosen = input<string>();

  constructor() {
    // Registers the mark that the template asks for as "checkmark-circle".
    addIcons({ checkmarkCircle });
  }

  protected choose({ value }: Choice): void {
    // Hands back the bare value, not the option around it. A tap on the current row confirms too,
    // with the same value.
    this.#sheet.close('confirm', value);
  }
}
