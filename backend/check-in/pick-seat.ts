import type { ProductClass } from '../../contract/wire.ts';
import type { Seat } from '../seats/cabins.ts';

const rowOf = (designator: string) => parseInt(designator, 10);

/** Beside the exits of the A320. Whoever sits there must be seen at the counter. */
const besideExits = [11, 15];

/**
 * The seat that check-in gives: one that comes with the fare before one that others would pay for, and as near
 * to the party as can be. The first of a party goes where there is room for the rest.
 */
export function pickSeat(
  free: readonly Seat[],
  product: ProductClass,
  party: readonly string[],
  toSeat: number,
): string | undefined {
  const allowed = free.filter(({ isAtExit, onlyFor }) => !isAtExit && (onlyFor ?? product) === product);
  const usual = allowed.filter(
    ({ designator, zone }) =>
      (zone === 'RZN') === (product === 'NR') && !besideExits.includes(rowOf(designator)),
  );
  const seats = (usual.length ? usual : allowed).map(({ designator }) => designator);
  const lacking = (seat: string) =>
    Math.max(0, toSeat - seats.filter((other) => rowOf(other) === rowOf(seat)).length);
  const away = (seat: string) => Math.min(...party.map((other) => Math.abs(rowOf(other) - rowOf(seat))));
  const cost = party.length ? away : lacking;
  const costs = seats.map(cost);
  return seats[costs.indexOf(Math.min(...costs))];
}
