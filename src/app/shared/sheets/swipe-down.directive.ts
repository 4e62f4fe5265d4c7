import { Directive, output } from '@angular/core';

/** Further than a finger slips during a tap. */
const leastDistance = 32;

/**
 * Tells of a downward swipe that begins on its element, by finger or mouse: `<header (appSwipeDown)="close()">`.
 * Buttons inside stay tappable. For the top of a sheet, not for what scrolls.
 */
@Directive({
  selector: '[appSwipeDown]',
  host: {
    // Or the browser takes the finger for scrolling, and the mouse for selecting text.
    style: 'touch-action: none; user-select: none',
    '(pointerdown)': 'start = $event',
    // A mouse has left the element by then.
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
