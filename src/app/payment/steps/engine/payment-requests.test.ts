/*
 * Compares the request builders' results with expected bodies: one adult for hotels and
 * memberships, and the real passengers and miles for a flight, whose requests must also pass the
 * contract's schemas.
 */
import { bankPaymentSchema, walletPaymentSchema } from 'contract/payment';
import { bankRequest, hotelCardRequest, walletRequest } from './payment-requests';

const payer = {
  activeCredentials: { navitaire_token: 'SIG', customer_number: '42', lms_id: 'L', lms_token: 'H' },
  loyaltyHX: { cardNumber: 'HX1' },
  loyaltyTrailMiles: { cardNumber: 'TM1' },
} as Parameters<typeof walletRequest>[1];
/**
 * The infant isn't part of paxCount: 2 adults + 0 children + 1 elder = 3.
 */
const dataForCc = { paxCount: 3, adtCount: 2, chdCount: 0, elderCount: 1, infCount: 1 };
/**
 * Going through JSON drops keys that are undefined, as in the body that is sent: a hotel's IsMiles
 * and an absent PaxChild disappear.
 */
const sent = (request: object) => JSON.parse(JSON.stringify(request)) as object;

const oneAdult = {
  ...{ RecordLocator: 'ABC123', Signature: 'SIG', CustomerNumber: '42', IsBundling: false, IsWallet: false },
  ...{ PaymentType: 4, PaymentKindType: 2, UserId: '', WalletCode: '008~CREDITCARD' },
  ...{ PaxCount: 1, PaxAdult: 1, PaxElderly: 0, PaxInfant: 0 },
  Redeem: { LmsSignature: 'SIG', CustomerNumber: 'HX1' },
};

it('counts a hotel and a membership as one adult, and speaks of miles only for the membership', () => {
  expect(sent(hotelCardRequest('ABC123', payer, '008~CREDITCARD'))).toEqual(oneAdult);
  // dataForCc names three passengers, but isValeSportPayment makes the request ignore them.
  const membership = { recordLocator: 'ABC123', isValeSportPayment: true, dataForCc } as const;
  expect(sent(walletRequest(membership, payer, '008~CREDITCARD'))).toEqual({
    ...oneAdult,
    IsMiles: false,
    UseTrailMiles: false,
  });
});

it("names a flight's passengers and miles alike to the wallets and to the bank", () => {
  const handover = {
    recordLocator: 'ABC123',
    dataForCc,
    mileageSummary: { redeemMiles: 1, redeemMilesTotal: 2 },
    trailMilesSummary: { redeemMiles: 10, redeemMilesTotal: 20 },
  };
  const counts = { PaxAdult: 2, PaxChild: 0, PaxElderly: 1, PaxInfant: 1 };
  // Both programmes are in the hand-over, and Trail Miles win in Redeem: TM1 with its total of 20,
  // not HX1 with 2.
  const flight = {
    ...{ ...counts, PaxCount: 3, IsMiles: true, UseTrailMiles: true },
    Redeem: { ...counts, CustomerNumber: 'TM1', LmsAccountId: 'L', RedeemTotalMiles: 20 },
  };
  expect(walletPaymentSchema.parse(walletRequest(handover, payer, '503~OVO'))).toMatchObject(flight);
  expect(bankPaymentSchema.parse(bankRequest(handover, payer, ' '))).toMatchObject({
    ...flight,
    UserId: ' ',
  });
});
