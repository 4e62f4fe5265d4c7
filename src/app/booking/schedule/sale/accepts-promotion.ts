import type { Overlays } from '../../../core/overlays/overlays.service';
import { type SelectedJourneyKey, takesNoMoney } from '../../../travel/flights/flight-selection';

/**
 * Resolves to whether the traveller accepts how a tapped flight is paid. Asks only if its promotion takes no
 * money: otherwise, the traveller would read that on the payment page, after entering all passengers. One such
 * flight binds the whole trip, so nothing is asked if another is among those that are `chosen`.
 */
export async function acceptsPromotion(
  overlays: Overlays,
  key: SelectedJourneyKey,
  chosen: readonly SelectedJourneyKey[],
): Promise<boolean> {
  if (!takesNoMoney(key) || chosen.some(takesNoMoney)) return true;
  const role = await overlays.alert({
    header: 'payment.obstacle.promotion',
    message: 'payment.obstacle.promotion.advice',
    buttons: [
      { text: 'payment.obstacle.promotion.way_on', role: 'cancel' },
      { text: 'button.next', role: 'confirm' },
    ],
  });
  return role === 'confirm';
}
