import { Component, inject, input } from '@angular/core';
import { Overlays } from '../../core/overlays/overlays.service';

/** A code or an amount that a tap puts on the clipboard. What is placed inside shows it. */
@Component({
  selector: 'app-copy',
  template:
    '<button type="button" class="row" (click)="copy()"><ng-content /> <i class="link">copy</i></button>',
  styles: `
    button {
      flex-wrap: wrap;
      align-items: var(--copy-align, center);
      row-gap: 0;
      font-weight: inherit;
      user-select: text;
    }
    i.link {
      font-size: var(--t-xs);
    }
  `,
})
export class CopyComponent {
  readonly #overlays = inject(Overlays);

  readonly text = input.required<string | number>();

  protected async copy(): Promise<void> {
    try {
      await navigator.clipboard.writeText(`${this.text()}`);
      await this.#overlays.toast('data copied');
    } catch {
      await this.#overlays.toast('failed to copy data. Please copy manually.');
    }
  }
}
