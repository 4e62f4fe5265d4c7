import { refusalReason } from '../../../core/http/api-error-body';
import type { Overlays } from '../../../core/overlays/overlays.service';

/** Why flights are not sold or changed. A sentence of the airline's takes longer to read than ours. */
export function explainFailure(
  overlays: Overlays,
  failure: unknown,
  otherwise = 'Please try again later',
): void {
  const reason = refusalReason(failure);
  void overlays.toast(reason ?? otherwise, { duration: reason ? 5000 : 2000 });
}
