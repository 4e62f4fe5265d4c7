/**
 * Sorts a copy and takes the middle: 3, 1, 2 gives 2.
 */
export function median(values: readonly number[]): number {
  return values.toSorted((one, other) => one - other)[Math.floor(values.length / 2)]!;
}
