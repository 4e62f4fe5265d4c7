/*
 * Holds the ways to pay as plain tables: online products by wallet code, the numbers that stand
 * for some of those codes, and instructions for paying at an ATM or a shop. The instructions are
 * built once, at load, by `atm` and `store`, which both finish in `channel`. These helpers must
 * stay function declarations, since the table above them calls them before their own lines are
 * reached.
 */
import type { PaymentOptionCategory, PaymentOptionGroup } from '../../contract/payment.ts';
import { picture } from '../frame/addresses.ts';

/** The gateway's products by wallet code, under the names that a booking's payments show. */
export const gatewayProducts: Record<string, string> = {
  '008~CREDITCARD': 'Credit Card',
  '008~LINKAJAAPPLINK': 'LinkAja',
  '503~OVO': 'OVO',
  '008~DANAPAY': 'DANA',
  '008~SHOPEEJUMPPAY': 'ShopeePay',
  '014~INDODANA': 'Indodana',
  '008~GOPAY': 'GoPay',
};
/**
 * Must stay a key of `gatewayProducts`; the type `Record<string, string>` would let a misspelt
 * code pass.
 */
export const cardProduct = '008~CREDITCARD';

/** The wallet that `PaymentKindType` means in a request without a code. */
export const walletKinds: Record<number, string> = {
  1: '008~LINKAJAAPPLINK',
  2: '503~OVO',
  3: '008~DANAPAY',
  4: '014~INDODANA',
  5: '008~GOPAY',
};

/** Where a held booking can be paid with its payment code. */
export const paymentOptions: PaymentOptionGroup[] = [
  {
    name: 'ATM',
    categories: [
      atm('ATM BNI', 'bni', 'Other Menu, Payment, Airline Ticket'),
      atm('ATM Mandiri', 'mandiri', 'Pay / Buy, Ticket'),
      atm('ATM BCA', 'bca', 'Other Transactions, Payment, Airline'),
      atm('PERMATA ATM', 'permata', 'Other Transactions, Payment, Ticket'),
    ],
  },
  {
    name: 'Retail',
    categories: [
      store('Indomart', 'indomart'),
      store('Sentramart', 'sentramart'),
      { ...store('Warung Kita', 'warung-kita'), isAvailable: false },
    ],
  },
];

/**
 * `menus` goes into the second step as it stands: "Pay / Buy, Ticket" becomes "Choose Pay / Buy,
 * Ticket, then Skyvale."
 */
function atm(name: string, logo: string, menus: string): PaymentOptionCategory {
  return channel(name, logo, [
    'Insert your card and enter your PIN.',
    `Choose ${menus}, then Skyvale.`,
    'Enter the payment code from your itinerary.',
    'Check the name and the amount, and confirm.',
    'Keep the receipt. Your e-ticket arrives by e-mail.',
  ]);
}

function store(name: string, logo: string): PaymentOptionCategory {
  return channel(name, logo, [
    `Go to any ${name} before the time to pay runs out.`,
    'Tell the cashier that you want to pay for a Skyvale ticket.',
    'Show the payment code from your itinerary, and pay the amount.',
    'Keep the receipt. Your e-ticket arrives by e-mail.',
  ]);
}

/**
 * Every channel starts as available. One that is closed overrides this after the spread, as Warung
 * Kita does.
 */
function channel(name: string, logo: string, description: string[]): PaymentOptionCategory {
  return { name, imageUrl: picture(logo), description, isAvailable: true };
}
