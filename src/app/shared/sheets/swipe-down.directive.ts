import { Directive, output } from '@angular/core';

/** Further than a finger slips during a tap. */
const leastDistance = 32;

/**
 * Emits after a downward swipe from its element, by finger or mouse: `<header (appSwipeDown)="close()">`.
 * Buttons inside stay tappable. For the top of a sheet, not for scrollable content.
 */
@Directive({
  selector: '[appSwipeDown]',
  host: {
    // Otherwise, the browser would scroll, or select text.
    style: 'touch-action: none',
    // With `user-select`, Safari still selects text beside the element, and drags it the next time.
    '(selectstart)': '$event.preventDefault()',
    '(pointerdown)': 'start = $event',
    // On the document, since a mouse has left the element by then.
    '(document:pointerup)': 'end($event)',
    '(document:pointercancel)': 'start = undefined',
  },
})
export class SwipeDownDirective {
  readonly appSwipeDown = output();

  protected start?: PointerEvent;

  protected end({ pointerId, clientX, clientY }: PointerEvent): void {
    const { start } = this;
    if (!start || start.pointerId !== pointerId) return;
    this.start = undefined;
    const down = clientY - start.clientY;
    if (down >= leastDistance && down > Math.abs(clientX - start.clientX)) this.appSwipeDown.emit();
  }
}
