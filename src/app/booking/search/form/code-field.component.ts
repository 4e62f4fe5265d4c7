/*
 * Offers a text field with a button and leaves the checking to its host. Typing updates the `code`
 * model, and submitting emits `apply` without a value, so the host reads the code from the model.
 */
import {
  afterNextRender,
  booleanAttribute,
  Component,
  ElementRef,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A code that is typed and then checked. */
@Component({
  selector: 'app-code-field',
  imports: [TranslatePipe],
  template: `
    <form (submit)="apply.emit(); $event.preventDefault()">
      <input
        autocomplete="off"
        enterkeyhint="done"
        [placeholder]="label() | translate"
        [attr.aria-label]="label() | translate"
        [value]="code()"
        (input)="code.set($any($event.target).value)"
      />
      <button type="submit" [disabled]="isBusy()">
        @if (isBusy()) {
          <span class="spinner" role="status" [attr.aria-label]="'search.running' | translate"></span>
        } @else {
          APPLY
        }
      </button>
    </form>
  `,
  styleUrl: './code-field.component.css',
})
export class CodeFieldComponent {
  readonly label = input.required<string>();
  readonly code = model.required<string>();
  /**
   * The disabled button also stops the Enter key from submitting the form again while a check
   * runs.
   */
  readonly isBusy = input(false);
  /** Whether the traveller has just asked for the field. */
  readonly takesFocus = input(false, { transform: booleanAttribute });
  readonly apply = output();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The input doesn't exist yet in the constructor. The wish for focus is read once, after the
    // first render, so a later change doesn't move the focus.
    afterNextRender(() => this.takesFocus() && element.querySelector('input')?.focus());
  }
}
