import { EmptyError } from 'rxjs';
import { refusalReason } from '../../../core/http/api-error-body';
import type { Overlays } from '../../../core/overlays/overlays.service';

/** Tells why flights weren't sold or changed. The airline's own reason stays longer than our message. */
export function explainFailure(
  overlays: Overlays,
  failure: unknown,
  otherwise = 'Please try again later',
): void {
  // The request ended without a value: the traveller has signed in or out since.
  if (failure instanceof EmptyError) return;
  const reason = refusalReason(failure);
  void overlays.toast(reason ?? otherwise, { duration: reason ? 5000 : 2000 });
}
