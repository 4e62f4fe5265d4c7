import type { WrapSsr } from '../../../travel/add-ons/add-on-segment';

/** The limit for one passenger on one journey, which includes the bought pieces. */
export const wrapLimit = 20;

/** The nearest whole count that may still be ordered. */
export function withinLimit(count: number, bought: number): number {
  return Math.max(0, Math.min(Math.trunc(count) || 0, wrapLimit - bought));
}

/** The pieces that are chosen and not yet sold. */
export function newPieces([wrap]: readonly WrapSsr[]): number {
  return wrap && !wrap.wrapBought ? wrap.wrapCount : 0;
}

/** A passenger's record: only the new pieces or, if there are none, those in the booking. */
export function wrapRecord(count: number, bought: number): WrapSsr[] {
  const wrapCount = withinLimit(count, bought);
  if (!wrapCount && bought) return [{ wrapCount: bought, wrapBought: bought, ssrCode: 'WRPZ' }];
  return [{ wrapCount, ssrCode: 'WRPZ' }];
}
