import type { PaymentOptionGroup } from 'contract/payment';
import { PaymentTypeEnum } from '../../core/constants/enums';
import type { ListedChannel, Wallet } from '../purchase/payment-method-handover';

/** A way to pay: the view that takes over, and what it needs beside what every step gets. */
export const channels = {
  card: { view: 'CC', paymentType: PaymentTypeEnum.CREDIT_CARD, needs: ['dataForCc', 'dataBooking'] },
  wallet: { view: 'WTERM', paymentType: PaymentTypeEnum.WALLET, needs: ['dataForCc', 'dataBooking'] },
  onlineDebit: { view: 'OP', paymentType: PaymentTypeEnum.DEBIT_ONLINE, needs: ['dataForCc'] },
  store: { view: 'CSTERM', paymentType: PaymentTypeEnum.MERCHANT, needs: ['dataSsr', 'isB2C'] },
  virtualAccount: { view: 'BCAVA', paymentType: PaymentTypeEnum.ATM, needs: ['dataSsr', 'isB2C'] },
  atm: { view: 'ATMTERM', paymentType: PaymentTypeEnum.ATM, needs: ['dataForCc', 'dataSsr', 'isB2C'] },
} as const;

export type Channel = keyof typeof channels;

export const wallets: readonly Wallet[] = [
  { name: 'linkaja', desc: 'LinkAja', kindType: 1, code: '008~LINKAJAAPPLINK' },
  { name: 'shopeepay', desc: 'ShopeePay', kindType: 2, code: '008~SHOPEEJUMPPAY' },
  { name: 'ovo', desc: 'OVO', kindType: 2, code: '503~OVO' },
  { name: 'indodana', desc: 'Indodana', kindType: 2, code: '014~INDODANA' },
].map((wallet) => ({ ...wallet, checked: false, enable: true }));

/** BCA's customers pay by its virtual account, and Permata takes no payments here. */
export function atmBanks(groups: readonly PaymentOptionGroup[]): ListedChannel[] {
  return listed(groups.findLast(({ name }) => name === 'ATM'))
    .filter(({ name }) => name !== 'PERMATA ATM')
    .map((bank) => ({ ...bank, isAvailable: bank.name !== 'ATM BCA' }));
}

export function stores(groups: readonly PaymentOptionGroup[]): ListedChannel[] {
  return listed(groups.findLast(({ name }) => name === 'Retail'));
}

/** The store that a retail address names, in whatever case. */
export function storeNamed(groups: readonly PaymentOptionGroup[], promo = ''): ListedChannel | undefined {
  return groups
    .filter(({ name }) => name === 'Retail')
    .flatMap(listed)
    .find(({ name }) => name.toLowerCase() === promo.toLowerCase());
}

function listed(group: PaymentOptionGroup | undefined): ListedChannel[] {
  return (group?.categories ?? []).map((category) => ({ ...category, checked: false, isVisible: true }));
}
