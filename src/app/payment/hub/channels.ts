import { PaymentTypeEnum } from '../../core/constants/enums';
import type { Wallet } from '../purchase/payment-method-handover';

/** The ways to pay, each with its view and the keys that it needs in addition to those for all steps. */
export const channels = {
  card: { view: 'CC', paymentType: PaymentTypeEnum.CREDIT_CARD, needs: ['dataForCc', 'dataBooking'] },
  wallet: { view: 'WTERM', paymentType: PaymentTypeEnum.WALLET, needs: ['dataForCc', 'dataBooking'] },
  onlineDebit: { view: 'OP', paymentType: PaymentTypeEnum.DEBIT_ONLINE, needs: ['dataForCc'] },
  store: { view: 'CSTERM', paymentType: PaymentTypeEnum.MERCHANT, needs: ['dataSsr', 'isB2C'] },
  virtualAccount: { view: 'BCAVA', paymentType: PaymentTypeEnum.ATM, needs: ['dataSsr', 'isB2C'] },
  atm: { view: 'ATMTERM', paymentType: PaymentTypeEnum.ATM, needs: ['dataForCc', 'dataSsr', 'isB2C'] },
  // Pages to choose a bank, store, wallet or card. No row leads here: the hubs list these themselves.
  bankChoice: { view: 'ATM', paymentType: PaymentTypeEnum.ATM, needs: ['dataSsr', 'isB2C'] },
  storeChoice: { view: 'CS', paymentType: PaymentTypeEnum.MERCHANT, needs: ['dataSsr', 'isB2C'] },
  walletChoice: { view: 'WP', paymentType: PaymentTypeEnum.WALLET, needs: ['dataForCc', 'dataBooking'] },
  cardForm: { view: 'CCFORM', paymentType: PaymentTypeEnum.CREDIT_CARD, needs: ['dataForCc', 'dataBooking'] },
} as const;

export type Channel = keyof typeof channels;

/** The state of the payment page's history entry, if the traveller has chosen a way to pay before it opens. */
export interface PaymentEntry {
  channel?: Channel;
  wallet?: Wallet;
}

export const wallets: readonly Wallet[] = [
  { name: 'linkaja', desc: 'LinkAja', kindType: 1, code: '008~LINKAJAAPPLINK' },
  { name: 'shopeepay', desc: 'ShopeePay', kindType: 2, code: '008~SHOPEEJUMPPAY' },
  { name: 'ovo', desc: 'OVO', kindType: 2, code: '503~OVO' },
  { name: 'indodana', desc: 'Indodana', kindType: 2, code: '014~INDODANA' },
].map((wallet) => ({ ...wallet, checked: false, enable: true }));
