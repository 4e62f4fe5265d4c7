/*
 * Checks the price and discount that seatOffer returns for several rows, for the premium class and
 * for corporate travellers.
 */
import type { SeatMapSeat } from '../map/seat-rows';
import { seatOffer } from './seat-offer';

// Row 20 has a reference price of 149,000, so a fee of 200,000 gives -51,000: the negative
// discount is returned as it is, not raised to 0.
it.each([
  ['3A', 'Jade Seat', 149_000, false, 249_000, 100_000],
  ['20A', 'Regular Seat', 200_000, false, 149_000, -51_000],
  ['12A', 'Regular Seat', 75_000, false, 169_000, 94_000],
  ['3A', 'Crestline Seat', 149_000, false, 149_000, 0],
  ['3A', 'Jade Seat', 149_000, true, 149_000, 0],
])(
  'offers %s, a %s of %i, corporate: %s, for %i',
  (name, typeLabel, amount, isCorporate, price, discountSeat) => {
    const serviceCharge = { amount, foreignAmount: amount / 16_250, foreignCurrencyCode: 'USD' };
    const seat: SeatMapSeat = { name, typeLabel, serviceCharge, metadata: null, status: 'seat', ssr: 'RZN' };
    expect(seatOffer(seat, isCorporate)).toEqual({ price, discountSeat });
  },
);
