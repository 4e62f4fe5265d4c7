import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { wordsOf } from './words';

/** Draws one component with these inputs, for a test that reads and taps it. */
export async function show<Shown>(component: Type<Shown>, inputs: object = {}) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const all = <Found extends Element = HTMLElement>(selector: string) => [
    ...element.querySelectorAll<Found>(selector),
  ];
  return {
    fixture,
    element,
    all,
    /** Returns the texts of all matching elements. */
    read: (selector: string) => all(selector).map(wordsOf),
    settle: () => fixture.whenStable(),
    async tap(selector: string, place = 0): Promise<void> {
      all(selector)[place]!.click();
      await fixture.whenStable();
    },
  };
}
