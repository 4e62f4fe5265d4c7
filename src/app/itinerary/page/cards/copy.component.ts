/*
 * Wraps whatever is projected into it in a button that copies `text`. What is displayed and what
 * is copied are separate, so an amount can be shown formatted and copied plain.
 */
import { Component, input } from '@angular/core';
import { injectCopyText } from '../../../shared/copy-text';

/** Copies a code or an amount to the clipboard when it is tapped. The content displays it. */
@Component({
  selector: 'app-copy',
  template:
    '<button type="button" class="row" (click)="copy()"><ng-content /> <i class="link">copy</i></button>',
  styles: `
    /* The button is higher than its text, and overlaps its neighbours to keep the usual distance. */
    :host {
      display: block;
      margin-block: -8px;
    }
    button {
      position: relative;
      flex-wrap: wrap;
      align-items: var(--copy-align, center);
      row-gap: 0;
      font-weight: inherit;
      user-select: text;
    }
    i.link {
      min-width: 0;
      font-size: var(--t-xs);
    }
  `,
})
export class CopyComponent {
  readonly #copyText = injectCopyText();

  readonly text = input.required<string | number>();

  /**
   * The template string turns a number into bare digits: 1500000 is copied as "1500000", without
   * separators.
   */
  protected copy(): void {
    void this.#copyText(`${this.text()}`);
  }
}
