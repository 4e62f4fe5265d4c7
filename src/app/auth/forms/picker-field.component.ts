import { Component, computed, input, output } from '@angular/core';
import type { ReadonlyFieldTree } from '@angular/forms/signals';
import { injectFieldTexts } from './field-texts';

/** A field whose value is chosen on a sheet, which the host opens. */
@Component({
  selector: 'app-picker-field',
  template: `
    <button
      type="button"
      class="field"
      aria-haspopup="dialog"
      [attr.aria-invalid]="isFaulty()"
      [attr.aria-describedby]="isFaulty() ? id : null"
      (click)="choose.emit()"
    >
      <small>{{ texts.name() }}</small>
      <b>{{ shown() || '\u00a0' }}</b>
    </button>
    <span class="error" role="alert" [id]="id">{{ isFaulty() ? texts.faults() : '' }}</span>
  `,
})
export class PickerFieldComponent {
  /** The key of the field's name. */
  readonly name = input.required<string>();
  readonly field = input.required<ReadonlyFieldTree<unknown>>();
  /** The value as the traveller reads it. */
  readonly shown = input('');
  readonly choose = output();

  readonly #state = computed(() => this.field()());
  protected readonly texts = injectFieldTexts(this.name, this.#state);
  protected readonly isFaulty = computed(() => this.#state().touched() && this.#state().invalid());
  protected readonly id = `picker-fault-${++count}`;
}

let count = 0;
