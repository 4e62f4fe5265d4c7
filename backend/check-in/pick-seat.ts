import type { ProductClass } from '../../contract/wire.ts';
import type { Seat } from '../seats/cabins.ts';

const rowOf = (designator: string) => parseInt(designator, 10);

/** The rows beside the exits of the A320. They are given last: the counter should see who sits there. */
const besideExits = [11, 15];

/**
 * Picks a seat at check-in: rather one that the fare includes than one that others would pay for, and as near
 * to the party as possible. The first of a party gets a row with room for the rest.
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
