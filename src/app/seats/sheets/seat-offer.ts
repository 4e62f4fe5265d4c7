import { crestlineSeat } from '../map/cabins';
import { chargeOf, type SeatMapSeat } from '../map/seat-rows';

export function rowOf({ name }: SeatMapSeat): string {
  return name.slice(0, -1);
}

/** What a row costs without a discount, in rupiah. */
function referencePrice(row: number): number {
  if (row <= 5) return 249_000;
  return row === 12 || row === 14 ? 169_000 : 149_000;
}

/**
 * The price in the confirmation and its discount, in rupiah. Companies and the premium class see the plain
 * fee. A negative discount must not be shown.
 */
export function seatOffer(seat: SeatMapSeat, wantsPlain: boolean): { price: number; discountSeat: number } {
  const fee = chargeOf(seat).amount;
  const isPlain = wantsPlain || seat.typeLabel === crestlineSeat.typeLabel;
  const price = isPlain ? fee : referencePrice(Number(rowOf(seat)));
  return { price, discountSeat: price - fee };
}
