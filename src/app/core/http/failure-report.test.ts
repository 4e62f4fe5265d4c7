/*
 * Runs the function that `injectFailureReport` returns on failures of several kinds, and looks at
 * what it asks of `Overlays`. The table covers what the status, the body and the given
 * `FailureManner` decide; the cases after it cover failures for which no message is chosen.
 * `Overlays` is spied on before a failure is reported, so that no real toast opens.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { EMPTY, firstValueFrom } from 'rxjs';
import { somethingBad } from '../overlays/messages';
import { Overlays } from '../overlays/overlays.service';
import { SignOut } from '../session/sign-out.service';
import { type FailureManner, injectFailureReport, unlessServerFails } from './failure-report';

const answer = (status: number, error: unknown) => new HttpErrorResponse({ status, error });

it.each<[string, unknown, FailureManner, string[]]>([
  ['a refusal', answer(400, { statusMessage: 'Seat taken' }), {}, ['Seat taken']],
  ['a failed server', answer(500, { statusMessage: 'Stack trace' }), {}, [somethingBad]],
  ['a lost connection', answer(0, new ProgressEvent('error')), {}, [somethingBad]],
  ['a failed server while a page loads', answer(504, null), unlessServerFails, []],
  ['a text from elsewhere', answer(400, { message: 'No room' }), { text: (b) => b.message }, ['No room']],
  ['an offline device', answer(0, { isNetwork: true }), {}, []],
  ['an empty answer', new TypeError('x is undefined'), {}, [somethingBad]],
])('reports %s', (_what, failure, manner, said) => {
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  // `injectFailureReport` calls `inject`, so it needs an injection context; the function it
  // returns runs outside of one. With `unlessServerFails`, a 504 is among the silent statuses and
  // ends before a message is chosen, so `said` is empty there.
  TestBed.runInInjectionContext(() => injectFailureReport(manner))(failure);
  expect(toast.mock.calls.map(([text]) => text)).toEqual(said);
});

it("offers the new release that has taken a part of the app away, in place of 'try again'", () => {
  const overlays = TestBed.inject(Overlays);
  const toast = vi.spyOn(overlays, 'toast').mockResolvedValue();
  const unfetched = vi.spyOn(overlays, 'unfetched').mockResolvedValue();
  const failure = new TypeError('Failed to fetch dynamically imported module: /chunk-gone.js');
  TestBed.runInInjectionContext(() => injectFailureReport())(failure);
  expect(unfetched).toHaveBeenCalledOnce();
  expect(toast).not.toHaveBeenCalled();
});

it('says nothing to a traveller who has gone', async () => {
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  // `firstValueFrom` rejects with an `EmptyError` here, which is the failure that the report
  // passes over.
  await firstValueFrom(EMPTY).catch(TestBed.runInInjectionContext(injectFailureReport));
  expect(toast).not.toHaveBeenCalled();
});

it('says nothing beside the question to sign in again', () => {
  // Has to come before the first `inject`, after which TestBed takes no more providers.
  TestBed.configureTestingModule({
    providers: [{ provide: SignOut, useValue: { isUnderWay: () => true } }],
  });
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  TestBed.runInInjectionContext(() => injectFailureReport())(answer(401, null));
  expect(toast).not.toHaveBeenCalled();
});
