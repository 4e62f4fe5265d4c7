import { Directive, ElementRef, inject } from '@angular/core';

/**
 * For a screen whose views replace each other at a tap. When the first half of a double click has opened the
 * screen or changed its view, the second presses nothing that came under the finger. Controls that stay, like a
 * counter's, hear both.
 */
@Directive({ selector: '[appChangingViews]' })
export class ChangingViewsDirective {
  #pressed?: Node;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On its way down, before any control hears of it.
    host.addEventListener('click', (click) => this.#hear(click), { capture: true });
  }

  #hear(click: MouseEvent): void {
    if (click.detail > 1 && !this.#pressed?.isConnected) {
      click.stopPropagation();
      click.preventDefault();
    } else {
      this.#pressed = click.target as Node;
    }
  }
}
