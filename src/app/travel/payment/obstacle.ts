import type { PaymentHandover } from './payment-handover';

/**
 * Why no channel takes the money for a flight: an agency's customers may not see what its bookings cost, and some
 * promotions are sold for vouchers and credit alone.
 */
export type Obstacle = 'agency' | 'promotion';

/** Also for whoever is about to sell what would have to be paid then. */
export function obstacleTo({
  allowSeePrice,
  keySelected,
}: Pick<PaymentHandover, 'allowSeePrice' | 'keySelected'>): Obstacle | undefined {
  if (allowSeePrice === false) return 'agency';
  return keySelected?.some((key) => key.isFlightBXV || key.isRozuzPromo) ? 'promotion' : undefined;
}
