import { PaymentTypeEnum } from '../../core/constants/enums';
import { bankLogo, bcaLogo, walletLogo } from '../purchase/logos';
import type { Holding, PayStep, TermsLook } from './engine/pay-step';

/* The seven ways to pay. `PayChain` makes the calls that they declare, and `TermsPageComponent` shows them. */

/** Paid at once: the booking is held, then voucher or credit are spent, and the gateway takes the rest. */
const atTheGateway: Holding = {
  hold: 'member',
  holdFields: { HxBookCode: null },
  voucher: 'after',
  credit: 'after',
  comments: 'standard',
  commentsAre: 'awaited',
};

/** Paid later, with the code of the held booking. If voucher or credit are refused, nothing is held. */
const withACode: Holding = {
  hold: 'session',
  voucher: 'before',
  credit: 'alone',
  comments: 'transfer',
  commentsAre: 'awaited with voucher mail',
};

export const card: PayStep = {
  ...atTheGateway,
  gateway: { wallet: () => '008~CREDITCARD' },
  fromPage: 'cc',
  events: { channel: 'card', at: 'outcome' },
  prices: 'always',
  back: { from: 'CC' },
  look: (chosen) => ({
    title: chosen?.desc || 'Credit Card',
    name: 'Credit Card',
    notice: { text: 'label.common.notice_payment_label_cc' },
    button: 'page.payment.paynow',
  }),
};

export const wallet: PayStep = {
  ...atTheGateway,
  gateway: { wallet: (chosen) => chosen?.code },
  fromPage: 'wallet',
  prices: 'as the hub',
  back: 'BACK',
  look: (chosen) => withNotice(chosen?.desc, chosen && walletLogo(chosen.name)),
};

export const atm: PayStep = {
  ...withACode,
  only: PaymentTypeEnum.ATM,
  fromPage: 'atm',
  events: { channel: 'atm', at: 'outcome' },
  prices: 'switched on',
  back: 'BACK',
  look: (bank) => withNotice(bank?.name, bank?.imageUrl),
};

export const virtualAccount: PayStep = {
  hold: 'session',
  comments: 'virtualAccount',
  commentsAre: 'unawaited',
  fromPage: 'BCAVA',
  events: { channel: 'virtualAccount', at: 'entry' },
  prices: 'as the hub',
  back: { from: 'BCAVA' },
  look: () => withNotice('BCA VA', bcaLogo, 'BCA Virtual Account'),
};

/** A store that was chosen on the stores' own page. */
export const store: PayStep = {
  ...withACode,
  only: PaymentTypeEnum.MERCHANT,
  fromPage: 'cs',
  events: { channel: 'store', at: 'outcome' },
  prices: 'switched on',
  spinnerCovers: 'header too',
  back: 'BACK',
  look: (shop) => ({
    title: 'Payment',
    name: shop?.name ?? '',
    logo: shop?.imageUrl,
    instructions: { method: 'PAYMENT RETAIL', lines: shop?.description ?? [] },
    button: 'page.book.label.pay_now',
  }),
};

/** A store that was chosen in a hub's list. */
export const retailStore: PayStep = {
  hold: 'session',
  credit: 'before',
  comments: 'retailStore',
  commentsAre: 'unawaited',
  only: PaymentTypeEnum.MERCHANT,
  fromPage: 'cs',
  completion: 'retail',
  events: { channel: 'store', at: 'outcome' },
  prices: 'switched on',
  back: 'BACK',
  look: (shop) => withNotice(shop?.name, shop?.imageUrl),
};

/** The choice page has held the booking and got the bank's form. The terms hold only one without a code. */
export const onlineDebit: PayStep = {
  hold: 'member',
  comments: 'onlineDebit',
  commentsAre: 'unawaited',
  only: PaymentTypeEnum.DEBIT_ONLINE,
  gateway: 'bank',
  fromPage: 'op',
  events: { channel: 'onlineDebit', at: 'outcome' },
  prices: 'as the hub',
  spinnerCovers: 'nothing',
  back: 'BACK',
  look: (bank) => ({
    title: 'Manage My Booking',
    hasTrail: true,
    name: bank?.desc ?? '',
    logo: bank && bankLogo(bank.name),
    instructions: { method: 'Debit Online' },
    guaranteeLogo: 'public/assets/imgs/logo/insurance/i-insurance.svg',
    button: 'Next',
  }),
};

function withNotice(name = '', logo: string | undefined, payment = name): TermsLook {
  const notice = { text: 'label.common.notice_payment_label', payment };
  return { title: name, name, logo, notice, button: 'page.payment.paynow' };
}
