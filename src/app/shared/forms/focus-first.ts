import type { ReadonlyFieldState } from '@angular/forms/signals';

/** Puts the cursor into the first of these fields that the traveller can type into. */
export function focusFirst(fields: readonly ReadonlyFieldState<unknown>[]): void {
  const control = fields
    .flatMap((field) => field.formFieldBindings())
    .map(({ element }) => element as Partial<HTMLIonInputElement>)
    .find(({ setFocus }) => setFocus);
  void control?.setFocus?.();
}
