import { computed, Directive, inject } from '@angular/core';
import { FormRoot } from '@angular/forms/signals';
import { focusFirst } from './focus-first';

/**
 * A form whose submit button is disabled while something is missing. That would also silence the enter key:
 * here it leads to the first field that isn't right yet, and shows what is wrong with it.
 */
@Directive({
  selector: 'form[appForm]',
  hostDirectives: [{ directive: FormRoot, inputs: ['formRoot: appForm'] }],
  host: { '(keydown.enter)': 'showFaults($event.target)' },
})
export class FormDirective {
  readonly #form = inject<FormRoot<unknown>>(FormRoot).fieldTree;

  readonly state = computed(() => this.#form()());

  protected showFaults(target: EventTarget | null): void {
    const form = this.state();
    if (!(target instanceof HTMLInputElement) || !form.invalid()) return;
    form.markAsTouched();
    focusFirst(form.errorSummary().map(({ fieldTree }) => fieldTree()));
  }
}
