import { HttpErrorResponse } from '@angular/common/http';
import { mergeMap, type MonoTypeOperatorFunction, of, throwError } from 'rxjs';

/** For an answer that refuses, though it comes like any other. */
export function refusal(body: unknown): unknown {
  return new HttpErrorResponse({ status: 400, error: body });
}

/** For calls that refuse in such an answer: one that lacks what was asked for fails as a refusal does. */
export function refusedUnless<Answer>(
  isComplete: (answer: Partial<Answer> | null) => unknown,
): MonoTypeOperatorFunction<Answer> {
  return mergeMap((answer) => (isComplete(answer) ? of(answer) : throwError(() => refusal(answer))));
}
