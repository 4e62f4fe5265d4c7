/*
 * Checks which pointer movements the handle reports as a swipe, through a host component that
 * counts what it emits. Each case presses at the origin, lets go at its own point and then taps
 * elsewhere, so the count also shows that a finished move is forgotten.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SheetHandleComponent } from './sheet-handle.component';

@Component({
  imports: [SheetHandleComponent],
  template: '<app-sheet-handle (swipeDown)="swipes = swipes + 1" /><p>What scrolls</p>',
})
class Sheet {
  swipes = 0;
}

describe("A sheet's handle", () => {
  it.each([
    { move: 'a swipe down', from: 'app-sheet-handle', x: 10, y: 80, swipes: 1 },
    { move: 'a tap that slips', from: 'app-sheet-handle', x: 0, y: 8, swipes: 0 },
    { move: 'a swipe up', from: 'app-sheet-handle', x: 0, y: -80, swipes: 0 },
    { move: 'a swipe aside', from: 'app-sheet-handle', x: -120, y: 60, swipes: 0 },
    { move: 'a swipe that begins below it', from: 'p', x: 0, y: 80, swipes: 0 },
  ])('tells $swipes times of $move', async ({ from, x, y, swipes }) => {
    const sheet = TestBed.createComponent(Sheet);
    await sheet.whenStable();
    const point = (on: string, type: string, clientX: number, clientY: number) =>
      document.querySelector(on)!.dispatchEvent(new PointerEvent(type, { bubbles: true, clientX, clientY }));
    point(from, 'pointerdown', 0, 0);
    // Let go on the paragraph, as the directive hears this on the document. The swipe aside goes
    // 60 down, which is far enough, but 120 across, so it doesn't count.
    point('p', 'pointerup', x, y);
    // A later tap further down must not end that move.
    point('p', 'pointerdown', 0, 300);
    point('p', 'pointerup', 0, 300);
    expect(sheet.componentInstance.swipes).toBe(swipes);
  });
});
