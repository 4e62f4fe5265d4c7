import { HttpErrorResponse } from '@angular/common/http';
import { mergeMap, type MonoTypeOperatorFunction, of, throwError } from 'rxjs';

/** For calls that refuse in an answer like any other: one that lacks what was asked for fails as a refusal does. */
export function refusedUnless<Answer>(
  isComplete: (answer: Partial<Answer> | null) => unknown,
): MonoTypeOperatorFunction<Answer> {
  return mergeMap((answer) =>
    isComplete(answer) ? of(answer) : throwError(() => new HttpErrorResponse({ status: 400, error: answer })),
  );
}
