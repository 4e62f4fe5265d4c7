import type { ReadonlyFieldState } from '@angular/forms/signals';

/** Focuses the first of these fields that the traveller can type into. */
export function focusFirst(fields: readonly ReadonlyFieldState<unknown>[]): void {
  const control = fields
    .flatMap((field) => field.formFieldBindings())
    .map(({ element }) => element as Partial<HTMLIonInputElement>)
    .find(({ setFocus }) => setFocus);
  void control?.setFocus?.();
}
