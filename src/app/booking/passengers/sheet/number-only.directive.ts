import { Directive, ElementRef, inject, input } from '@angular/core';

const digitsOf = (text: string) => text.replace(/\D/g, '');

/** Keeps all but digits out of a field, whether they are typed, pasted or filled in by the device. */
@Directive({ selector: '[appNumberOnly]' })
export class NumberOnlyDirective {
  readonly appNumberOnly = input.required<boolean>();

  constructor() {
    // In the capture phase, so that Ionic and the form never get the characters that are removed.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener(
      'input',
      ({ target }) => this.#numberOnly(target as HTMLInputElement),
      { capture: true },
    );
  }

  #numberOnly(field: HTMLInputElement): void {
    if (!this.appNumberOnly() || digitsOf(field.value) === field.value) return;
    const cursor = digitsOf(field.value.slice(0, field.selectionStart ?? undefined)).length;
    field.value = digitsOf(field.value);
    field.setSelectionRange(cursor, cursor);
  }
}
