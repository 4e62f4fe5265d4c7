import { Component, computed, input, output } from '@angular/core';
import type { ReadonlyFieldTree } from '@angular/forms/signals';
import { injectFieldTexts } from './field-texts';

let count = 0;

/** A field whose value is chosen on a sheet, which the host opens. */
@Component({
  selector: 'app-picker-field',
  template: `
    <button
      type="button"
      class="field"
      aria-haspopup="dialog"
      [attr.aria-describedby]="id"
      [attr.aria-invalid]="!!texts.faults()"
      (click)="choose.emit()"
    >
      <small>{{ texts.name() }}</small>
      @if (shown() || placeholder(); as text) {
        <b [class.placeholder]="!shown()">{{ text }}</b>
      }
    </button>
    <span class="error" aria-live="assertive" [id]="id">{{ texts.faults() }}</span>
  `,
  styles: `
    .placeholder {
      color: var(--ink-3);
      font-weight: 500;
    }
  `,
})
export class PickerFieldComponent {
  /** The key of the field's name. */
  readonly name = input.required<string>();
  readonly field = input.required<ReadonlyFieldTree<unknown>>();
  /** The value as the traveller reads it. */
  readonly shown = input('');
  readonly placeholder = input('');
  readonly choose = output();

  protected readonly texts = injectFieldTexts(
    this.name,
    computed(() => this.field()()),
  );
  protected readonly id = `picker-faults-${++count}`;
}
