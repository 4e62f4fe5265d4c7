import { Component } from '@angular/core';
import { SwipeDownDirective } from './swipe-down.directive';

/**
 * The bar at the top of a sheet, to swipe it down: `<app-sheet-handle (swipeDown)="close()" />`. The sheet
 * needs another way out for the keyboard and for screen readers.
 */
@Component({
  selector: 'app-sheet-handle',
  hostDirectives: [{ directive: SwipeDownDirective, outputs: ['appSwipeDown: swipeDown'] }],
  template: '',
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 100%;
      height: 28px;
      cursor: grab;
    }
    :host::before {
      content: '';
      width: 40px;
      height: 4px;
      border-radius: 2px;
      background: var(--ink-3);
      opacity: 0.4;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class SheetHandleComponent {}
