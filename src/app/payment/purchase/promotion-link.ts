import { StorageKeys } from '../../core/constants/storage-keys';
import { storedText } from '../../core/storage/stored';

/** The channels that promotions are run with. */
const PromoPaymentChannels = [
  { method: 'ATM', channel: 'BNI' },
  { method: 'ATM', channel: 'BCA' },
  { method: 'CC', channel: 'BNI' },
  { method: 'RETAIL', channel: 'INDOMARET' },
];
const promoCodes = { ATM: 'BNIPROMO', CC: 'BNIPROMO', RETAIL: 'XBPROMO' };

const promoStatus = storedText(StorageKeys.StatusPromo);
const promoCode = storedText(StorageKeys.PromoPaymentCode);

/** The code, possibly empty, of a promotion whose link binds purchases to its channel. */
export function bindingPromoCode(): string | undefined {
  return promoStatus.get() === '1' ? (promoCode.get() ?? '') : undefined;
}

export function isPromoted(method: keyof typeof promoCodes, code: string | undefined): boolean {
  return code === promoCodes[method] && PromoPaymentChannels.some((channel) => channel.method === method);
}

/** Whether the traveller may pay that way: a promotion leaves only its own. */
export function leavesChannel(method: keyof typeof promoCodes, code: string | undefined): boolean {
  return code === undefined || isPromoted(method, code);
}

/** For the home pages: a traveller who is back there is no longer bound by the promotion's link. */
export function forgetPromotionLink(): void {
  promoCode.remove(sessionStorage);
  promoStatus.remove(sessionStorage);
}
