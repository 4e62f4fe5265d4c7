import type { FieldState } from '@angular/forms/signals';
import { focusFirst } from './focus-first';

/** Shows what is wrong with these fields, or with those inside them, and focuses the first invalid one. */
export function showFaults(fields: readonly FieldState<unknown>[]): void {
  for (const field of fields) field.markAsTouched();
  focusFirst(fields.flatMap((field) => field.errorSummary()).map(({ fieldTree }) => fieldTree()));
}
