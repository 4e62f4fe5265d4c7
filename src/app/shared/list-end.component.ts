import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';

/**
 * Lies over the end of a list that grows while the traveller scrolls, and tells when more is wanted. The list is
 * its positioned parent; `--reach` is how much of the list's end counts as the end.
 */
@Component({
  selector: 'app-list-end',
  template: '',
  styles: `
    :host {
      position: absolute;
      bottom: 0;
      z-index: -1;
      width: 1px;
      height: var(--reach);
    }
  `,
})
export class ListEndComponent {
  /** How much there is already. Asked anew after each batch: the end may still be near. */
  readonly after = input.required<number>();
  readonly reached = output();

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterRenderEffect((onCleanup) => {
      this.after();
      const watch = new IntersectionObserver((changes) => {
        if (changes.some(({ isIntersecting }) => isIntersecting)) this.reached.emit();
      });
      watch.observe(nativeElement);
      onCleanup(() => watch.disconnect());
    });
  }
}
