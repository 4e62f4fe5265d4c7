import { Handover } from '../../../core/page-state/handover';

/** Rupiah, for one passenger's tray and seat. */
export const normalDiningPrice = 550_000;

export function packagePrice(isGuest: boolean): number {
  return isGuest ? 499_000 : 495_000;
}

/** What the flow has asked for a package. It stands in the page state when the hub hears of one. */
export const DINING_PRICE = new Handover<{ priceDex: number }>(['priceDex']);
