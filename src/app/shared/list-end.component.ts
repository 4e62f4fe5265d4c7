import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';

/**
 * Detects the end of a list that grows while the traveller scrolls. Place it in the list, which must be
 * positioned. `--reach` is the height at the list's end that counts as the end.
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
  /** The current length of the list. Each change checks again, since the end may still be near. */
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
