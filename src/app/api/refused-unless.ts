import { HttpErrorResponse } from '@angular/common/http';
import { mergeMap, type MonoTypeOperatorFunction, of, throwError } from 'rxjs';

/** Creates the failure for a refusal that arrived as a successful answer. */
export function refusal(body: unknown): unknown {
  return new HttpErrorResponse({ status: 400, error: body });
}

/** For calls that may refuse in a successful answer. Fails if that lacks what was requested. */
export function refusedUnless<Answer>(
  isComplete: (answer: Partial<Answer> | null) => unknown,
): MonoTypeOperatorFunction<Answer> {
  return mergeMap((answer) => (isComplete(answer) ? of(answer) : throwError(() => refusal(answer))));
}
