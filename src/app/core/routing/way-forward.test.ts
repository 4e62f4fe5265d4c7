/*
 * Counts how often `endForwardOnChange` drops the pages ahead.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BrowserHistory } from '../../platform/browser-history';
import { endForwardOnChange } from './way-forward';

it('ends the way forward once an entry is another, and not for who only looks at it', () => {
  const end = vi.spyOn(TestBed.inject(BrowserHistory), 'endHere');
  const person = signal<{ name: string } | undefined>(undefined);
  TestBed.runInInjectionContext(() => endForwardOnChange(person));
  // Each round sets a new object, so the effect runs, but it compares the text: the first value
  // and its equal copy end nothing, "Dian" does.
  const ends = ['Dina', 'Dina', 'Dian'].map((name) => {
    person.set({ name });
    TestBed.tick();
    return end.mock.calls.length;
  });
  expect(ends).toEqual([0, 0, 1]);
});
