import { computed, Directive, inject } from '@angular/core';
import { FormRoot } from '@angular/forms/signals';
import { showFaults } from './show-faults';

/**
 * A form that is sent only when nothing is missing. Until then, the enter key does what its submit button does: it
 * leads to the first field that isn't right yet, and shows what is wrong with it.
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
