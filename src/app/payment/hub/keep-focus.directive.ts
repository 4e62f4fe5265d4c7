import { afterRenderEffect, Directive, ElementRef, inject } from '@angular/core';
import { PaymentHubStore } from './hub.store';

/** Returns the focus to the line that was pressed, once the hub's list is back from a step or a spinner. */
@Directive({ selector: '[appKeepFocus]', host: { '(click)': 'remember($event)' } })
export class KeepFocusDirective {
  readonly #hub = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #store = inject(PaymentHubStore);
  /** Positions, since the browser may have translated the name. Lines of other groups may have been loaded since. */
  #pressed?: { group: number; line: number };

  constructor() {
    afterRenderEffect(() => {
      if (this.#store.page() !== 'PAYMENT' || this.#store.isLoading() || !this.#pressed) return;
      const line = this.#groups()[this.#pressed.group]?.[this.#pressed.line];
      // The scrollable area gets its content only a moment after the list is rendered.
      requestAnimationFrame(() => line?.focus());
    });
  }

  protected remember({ target }: Event): void {
    for (const [group, lines] of this.#groups().entries()) {
      const line = lines.findIndex((one) => one.contains(target as Node));
      if (line >= 0) this.#pressed = { group, line };
    }
  }

  #groups(): HTMLElement[][] {
    const linesIn = (root: HTMLElement, lines: string) => [...root.querySelectorAll<HTMLElement>(lines)];
    const groups = linesIn(this.#hub, 'section').map((group) =>
      linesIn(group, '.tile:is(button):not(.credit)'),
    );
    // The credit counts as a group of its own: while it is applied, the voucher's line above it is gone.
    return [linesIn(this.#hub, '.credit'), ...groups];
  }
}
