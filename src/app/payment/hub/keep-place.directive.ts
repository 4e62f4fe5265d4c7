import { afterRenderEffect, Directive, ElementRef, inject } from '@angular/core';
import { PaymentHubStore } from './hub.store';

/** A hub's list goes for a step or a spinner. When it is back, the keyboard is on the line that was pressed. */
@Directive({ selector: '[appKeepPlace]', host: { '(click)': 'remember($event)' } })
export class KeepPlaceDirective {
  readonly #hub = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #store = inject(PaymentHubStore);
  #pressed?: string;

  constructor() {
    afterRenderEffect(() => {
      if (this.#store.page() !== 'PAYMENT' || this.#store.isLoading() || !this.#pressed) return;
      const lines = [...this.#hub.querySelectorAll<HTMLElement>('.tile:is(button)')];
      const line = lines.find((one) => nameOf(one) === this.#pressed);
      // The list's scroller takes its content a moment after it is drawn.
      requestAnimationFrame(() => line?.focus());
    });
  }

  protected remember({ target }: Event): void {
    const line = target instanceof Element && target.closest('.tile:is(button)');
    if (line) this.#pressed = nameOf(line);
  }
}

const nameOf = (line: Element) => line.querySelector('b')?.textContent;
