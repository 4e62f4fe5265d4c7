/*
 * Checks that a visit's end, however it comes about, cancels its open requests and refuses later
 * ones.
 */
import { TestBed } from '@angular/core/testing';
import { defer, EMPTY, EmptyError, Subject } from 'rxjs';
import { Visit } from './visit';

it.each<[string, (visit: Visit) => unknown]>([
  ['the traveller leaves', (visit) => visit.end()],
  ['the next one begins', (visit) => visit.begin()],
  ['the page is destroyed', () => TestBed.resetTestingModule()],
])('A visit and its questions end when %s', async (_, ending) => {
  // `Visit` injects a `DestroyRef`, so it needs an injection context; resetting the test module
  // then destroys it.
  const visit = TestBed.runInInjectionContext(() => new Visit());
  const answers = new Subject<string>();
  const thisVisit = visit.begin();
  const asked = thisVisit.ask(answers);
  answers.pipe(visit.whileItLasts()).subscribe();
  const lasts = visit.watch();
  expect([answers.observed, lasts()]).toEqual([true, true]);

  ending(visit);
  expect([answers.observed, lasts()]).toEqual([false, false]);
  await expect(asked).rejects.toThrow();

  // `defer` calls `send` only when subscribed to, which shows that a finished visit doesn't even
  // start the request.
  const send = vi.fn(() => answers);
  await expect(thisVisit.ask(defer(send))).rejects.toThrow();
  expect(send).not.toHaveBeenCalled();
  expect(thisVisit.isOver).toBe(true);
});

it('A visit is over, too, when the traveller signs in or out during a request', async () => {
  const visit = TestBed.runInInjectionContext(() => new Visit()).begin();
  // `EMPTY` completes without a value: `ask` then rejects, and the visit aborts itself.
  await expect(visit.ask(EMPTY)).rejects.toThrow(EmptyError);
  expect(visit.isOver).toBe(true);
});
