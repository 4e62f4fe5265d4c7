import { computed, Directive, inject } from '@angular/core';
import { FormRoot } from '@angular/forms/signals';
import { showFaults } from './show-faults';

/**
 * A form whose submit button is disabled while something is missing. That would also silence the enter key and a
 * tap on the button: here they lead to the first field that isn't right yet, and show what is wrong with it.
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
    const { target, defaultPrevented, isComposing } = event as KeyboardEvent;
    if (!(target instanceof HTMLInputElement)) return;
    const form = this.state();
    if (form.invalid()) showFaults([form]);
    else if (target.form?.querySelector('app-submit-button') && !defaultPrevented && !isComposing) {
      // Not left to the browser: the kit enables the button some frames after the last letter, maybe after this key.
      event.preventDefault();
      if (!form.submitting()) target.form.requestSubmit();
    }
  }
}
