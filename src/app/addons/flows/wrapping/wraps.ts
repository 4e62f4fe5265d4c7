import type { WrapSsr } from '../../../travel/add-ons/add-on-segment';

/** Pieces for one passenger on one journey, the bought ones among them. */
export const wrapLimit = 20;

/** The nearest whole count that may still be ordered. */
export function withinLimit(count: number, bought: number): number {
  return Math.max(0, Math.min(Math.trunc(count) || 0, wrapLimit - bought));
}

/** The pieces that are chosen and not yet sold. */
export function newPieces([wrap]: readonly WrapSsr[]): number {
  return wrap && !wrap.wrapBought ? wrap.wrapCount : 0;
}

/** A passenger's record: the new pieces alone, or where there are none, those that the booking holds. */
export function wrapRecord(count: number, bought: number): WrapSsr[] {
  const wrapCount = withinLimit(count, bought);
  if (!wrapCount && bought) return [{ wrapCount: bought, wrapBought: bought, ssrCode: 'WRPZ' }];
  return [{ wrapCount, ssrCode: 'WRPZ' }];
}
