/** A record as it may arrive: any part can be missing, and the prices of the rest are still shown. */
export type Sparse<T> = T extends readonly (infer Item)[]
  ? readonly Sparse<Item>[]
  : T extends object
    ? { readonly [Key in keyof T]?: Sparse<T[Key]> | null }
    : T;

/** One line of a price, with nothing missing. Discounts are positive and lower the price. */
export interface Charge {
  type: number | undefined;
  code: string;
  amount: number;
}

export function chargesOf(
  priced: Sparse<{ serviceCharges: { chargeType: number; chargeCode: string; amount: number }[] }>,
): Charge[] {
  return (priced.serviceCharges ?? []).map(({ chargeType, chargeCode, amount }) => ({
    type: chargeType ?? undefined,
    code: chargeCode ?? '',
    amount: amount ?? 0,
  }));
}

export function sumOf<Item>(items: readonly Item[], amountOf: (item: Item) => number): number {
  return items.reduce((sum, item) => sum + amountOf(item), 0);
}

/** A record with a value for each of the keys. */
export function recordOf<Key extends string, Value>(
  keys: readonly Key[],
  valueOf: (key: Key) => Value,
): Record<Key, Value> {
  return Object.fromEntries(keys.map((key) => [key, valueOf(key)])) as Record<Key, Value>;
}
