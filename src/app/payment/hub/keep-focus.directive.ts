import { afterRenderEffect, Directive, ElementRef, inject } from '@angular/core';
import { PaymentHubStore } from './hub.store';

/** Returns the focus to the line that was pressed, once the hub's list is back from a step or a spinner. */
@Directive({ selector: '[appKeepFocus]', host: { '(click)': 'remember($event)' } })
export class KeepFocusDirective {
  readonly #hub = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #store = inject(PaymentHubStore);
  #pressed?: string;

  constructor() {
    afterRenderEffect(() => {
      if (this.#store.page() !== 'PAYMENT' || this.#store.isLoading() || !this.#pressed) return;
      const lines = [...this.#hub.querySelectorAll<HTMLElement>('.tile:is(button)')];
      const line = lines.find((one) => nameOf(one) === this.#pressed);
      // The scrollable area gets its content only a moment after the list is rendered.
      requestAnimationFrame(() => line?.focus());
    });
  }

  protected remember({ target }: Event): void {
    const line = target instanceof Element && target.closest('.tile:is(button)');
    if (line) this.#pressed = nameOf(line);
  }
}

const nameOf = (line: Element) => line.querySelector('b')?.textContent;
