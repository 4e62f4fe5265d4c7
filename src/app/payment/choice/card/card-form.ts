/*
 * Holds the choices of the card form and turns what was typed into a payment request. The request
 * combines the card, the payer and the hand-over of the earlier steps, with a hotel's order taking
 * the place of the flight's travellers if there is one. Billing data is either what was typed or
 * the member's profile. The empty objects serve both as the form's starting values and as the
 * source of its types.
 */
import type { CardPaymentRequest } from 'contract/payment';
import { meant } from '../../../core/meant';
import type { CredentialsService } from '../../../core/session/credentials.service';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import { isPromoted } from '../../purchase/promotion-link';
import { redeemRequest } from '../../purchase/redeem';
import { signatureOf } from '../../purchase/signature';
import type { StepHandover } from '../../steps/engine/step-handover';

/**
 * An empty installment stands for the regular plan, whose value is also empty.
 */
export const emptyCard = {
  ccnumber: '',
  expMonth: '',
  expYear: '',
  cvvnumber: '',
  nameOnCard: '',
  installment: '',
};
export type TypedCard = typeof emptyCard;

/** The billing data that a guest types in. A member's is taken from the profile. */
export const emptyBilling = {
  emailHolder: '',
  phone: '',
  address: '',
  city: '',
  province: '',
  country: '',
  postal: '',
};
export type TypedBilling = typeof emptyBilling;

/**
 * The position gives the value and the word gives the text key: 'mei' is the fifth, so it becomes
 * '05' with 'page.register.label.mei'. The order must stay that of the calendar.
 */
export const months = [
  'jan',
  'feb',
  'mar',
  'apr',
  'mei',
  'jun',
  'jul',
  'ags',
  'sep',
  'okt',
  'nov',
  'dec',
].map((month, index) => ({ value: `${index + 1}`.padStart(2, '0'), label: `page.register.label.${month}` }));

/** An instalment plan. Its label is the `words`, each a text or its key, with blanks between them. */
interface Plan {
  /**
   * Sent as it is in CreditInstallment, so trimming it would change the code.
   */
  value: string;
  words: readonly string[];
}

/** The values are the banks' own codes, including the trailing blanks. */
export const plans: readonly Plan[] = [
  { value: '', words: ['page.book.label.flight_payment_cc_credit_regular'] },
  plan('bca03', 'BCA Card', '0% 3'),
  plan('bca06', 'BCA Card', '0% 6'),
  plan('BNI03', 'BNI', '0% 3'),
  plan('BNI06', 'BNI', '6'),
  plan('BNI09', 'BNI', '9'),
  plan('BNI12', 'BNI', '12'),
  plan('mandiri03', 'Mandiri', '0% 3'),
  plan('mandiri06', 'Mandiri', '6'),
  plan('mandiri12', 'Mandiri', '12'),
  plan('HSBC03 ', 'HSBC', '0% 3'),
  plan('HSBC06 ', 'HSBC', '0% 6'),
  plan('citibank03', 'Citibank', '0% 3', 'page.book.label.flight_payment_cc_credit_or_reward'),
  { value: 'bnirewardpoint', words: ['BNI', 'page.book.label.flight_payment_cc_redeem_reward'] },
];

/**
 * A function declaration, because the list above calls it while the module loads; a constant
 * defined down here wouldn't be ready yet. For BNI06 the words are 'BNI', the instalment key, '6'
 * and the key for months, with any further words at the end.
 */
function plan(value: string, bank: string, terms: string, ...more: string[]): Plan {
  const [installment, inMonths] = [
    'page.book.label.flight_payment_cc_credit_desc',
    'page.book.label.flight_payment_cc_credit_month',
  ];
  return { value, words: [bank, installment, terms, inMonths, ...more] };
}

const schemes = [
  { logo: '/pictures/logo-american-expres.svg', desc: 'American Express', isOfPromotion: false },
  { logo: '/pictures/logo-jcb.svg', desc: 'JCB', isOfPromotion: false },
  { logo: '/pictures/logo-mastercard.svg', desc: 'MasterCard', isOfPromotion: true },
  { logo: '/pictures/logo-visa.svg', desc: 'VISA', isOfPromotion: true },
];

/** The card schemes to show. Only a promotion may exclude some, so without one, none are shown. */
export function schemesShown(promoCode: string | undefined): { logo: string; desc: string }[] {
  // Only a missing code ends here. An empty string goes on to the filter.
  if (promoCode === undefined) return [];
  // If the code is promoted for 'CC', MasterCard and VISA remain. For another code all four
  // schemes are shown.
  return schemes.filter(({ isOfPromotion }) => isOfPromotion || !isPromoted('CC', promoCode));
}

/**
 * The payer is also passed to signatureOf and redeemRequest, so whatever they read from it must be
 * in this list.
 */
export type CardPayer = Pick<
  CredentialsService,
  'activeCredentials' | 'isB2CAuthenticated' | 'loyaltyHX' | 'loyaltyTrailMiles' | 'userDetails'
>;

/** The gateway always gets this province, and this customer number for all guests. */
const billingProvince = 'DKI Jakarta';
const guestNumber = '11111';

export function cardRequest(
  card: TypedCard,
  billing: TypedBilling,
  payer: CardPayer,
  handover: StepHandover,
  hotel?: HotelPayment,
): CardPaymentRequest {
  const session = payer.activeCredentials;
  const isGuest = payer.isB2CAuthenticated();
  // Both sources have the same fields apart from the province, which the request takes from the
  // constant above.
  const holder = isGuest ? billing : billingOf(payer);
  // For a hotel only adults are counted. An order for 2 adults gives PaxAdult 2 and PaxCount 2,
  // and the other counts are 0.
  const adults = hotel?.RequestBookingHotel.Adult;
  // Left out for a hotel, so that travellers of a flight in the hand-over don't get into its
  // counts.
  const travellers = hotel ? undefined : handover.dataForCc;
  // Built once, since the request and its Redeem part must state the same travellers.
  const counts = {
    PaxElderly: travellers?.elderCount ?? 0,
    PaxAdult: adults ?? travellers?.adtCount ?? 0,
    PaxChild: travellers?.chdCount ?? 0,
    PaxInfant: travellers?.infCount ?? 0,
  };
  // With a hotel the RecordLocator is the hotel's, and empty if it has none; it doesn't fall back
  // to the hand-over's. CreditInstallment is left out altogether for the regular plan instead of
  // being sent empty.
  return {
    RecordLocator: (hotel ?? handover).recordLocator ?? '',
    Signature: signatureOf(handover, payer),
    CardNumber: card.ccnumber,
    CardExpMonth: card.expMonth,
    CardExpYear: card.expYear,
    CardSecurityCode: card.cvvnumber,
    CardHolderName: card.nameOnCard,
    CardHolderEmail: holder.emailHolder,
    CardHolderPhone: holder.phone,
    BillingAddress: holder.address,
    BillingCity: holder.city,
    BillingProvince: billingProvince,
    BillingCountry: holder.country,
    PostalCode: holder.postal,
    PaxCount: adults ?? travellers?.paxCount ?? 0,
    IsBundling: false,
    CustomerNumber: isGuest ? guestNumber : (session?.customer_number ?? ''),
    ...counts,
    IsWallet: false,
    IsMiles: !!handover.mileageSummary,
    UseTrailMiles: !!handover.trailMilesSummary,
    Redeem: redeemRequest('cardForm', payer, handover, counts),
    ...(card.installment && { CreditInstallment: card.installment }),
  };
}

/** A hotel's order in the shape of a flight's amounts: all of it is due, and it has no flights or points. */
export function hotelSum(total: number, alternateCurrencyCode: string) {
  return {
    balanceDue: total,
    authorizedBalanceDue: total,
    totalCost: total,
    alternateCurrencyBalanceDue: total,
    alternateCurrencyCode,
    segmentCount: 0,
    passiveSegmentCount: 0,
    pointsBalanceDue: 0,
    totalPointCost: 0,
  };
}

/**
 * The email comes from the session and the rest from the profile. Whatever is missing becomes an
 * empty string, so a member without a loaded profile still gets a complete object.
 */
function billingOf({ activeCredentials, userDetails: profile }: CardPayer) {
  return {
    emailHolder: activeCredentials?.email ?? '',
    phone: meant.number(profile?.PhoneNumber ?? ''),
    address: profile?.Address ?? '',
    city: profile?.City ?? '',
    country: profile?.Country ?? '',
    postal: profile?.ZipCode ?? '',
  };
}
