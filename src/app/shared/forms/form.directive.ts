import { computed, Directive, inject } from '@angular/core';
import { FormRoot } from '@angular/forms/signals';
import { showFaults } from './show-faults';

/**
 * A form that is sent only when it is valid. Until then, the enter key does the same as the submit button: it
 * focuses the first invalid field, and shows what is wrong.
 */
@Directive({
  selector: 'form[appForm]',
  hostDirectives: [{ directive: FormRoot, inputs: ['formRoot: appForm'] }],
  host: { '(keydown.enter)': 'enter($event)' },
})
export class FormDirective {
  readonly #form = inject<FormRoot<unknown>>(FormRoot).fieldTree;

  readonly state = computed(() => this.#form()());

  protected enter(event: Event): void {
    if (!(event.target instanceof HTMLInputElement) || !this.state().invalid()) return;
    event.preventDefault();
    showFaults([this.state()]);
  }
}
