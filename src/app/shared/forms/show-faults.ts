import type { FieldState } from '@angular/forms/signals';
import { focusFirst } from './focus-first';

/** Says what is wrong with these fields, or with those inside them, and leads to the first that isn't right yet. */
export function showFaults(fields: readonly FieldState<unknown>[]): void {
  for (const field of fields) field.markAsTouched();
  focusFirst(fields.flatMap((field) => field.errorSummary()).map(({ fieldTree }) => fieldTree()));
}
