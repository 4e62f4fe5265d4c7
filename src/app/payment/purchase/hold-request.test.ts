/*
 * Checks the commit request that `holdRequest` builds and the miles part that `redeemRequest`
 * builds. `payer` and `purchase` make partial fixtures: a case passes just the keys it changes,
 * these are spread last over the defaults, and a cast covers what is left out. One case pins the
 * whole request by strict equality. The table of special cases matches only the keys it names, so
 * a new request field breaks the first and not the second.
 */
import { type FlightPurchase, holdRequest, type Payer } from './hold-request';
import { type RedeemProfileName, redeemRequest } from './redeem';

const session = {
  customer_number: 'C1',
  lms_id: 'L1',
  lms_token: 'hash',
  full_name: 'Siti Nur Aini',
};
const cards = { loyaltyHX: { cardNumber: 'H1' }, loyaltyTrailMiles: { cardNumber: 'T1' } };
const halcyra = { mileageSummary: { redeemMiles: 10, redeemMilesTotal: 30 } };
const trail = { trailMilesSummary: { redeemMiles: 20, redeemMilesTotal: 60 } };

/**
 * `isGuest` is taken out so that it only steers `isB2CAuthenticated`. The rest overrides the
 * defaults, even `activeCredentials`, and a TrailMiles card among them also makes the payer a
 * TrailMiles member.
 */
function payer({ isGuest = false, ...more }: Record<string, unknown> = {}) {
  const known = { isB2CAuthenticated: () => isGuest, isMemberTrailMiles: () => 'loyaltyTrailMiles' in more };
  return { activeCredentials: session, ...known, ...more } as Payer;
}

/**
 * `code` becomes the locator inside the booking, whereas a `recordLocator` key lands on the
 * purchase itself. The request treats the two differently, so a case must pick the right one.
 */
function purchase({
  code = '',
  ssrCode = 'XBAG',
  organizationCode = 'ZV',
  ...keys
}: Record<string, unknown> = {}) {
  const passenger = (paxType: string, infant?: object) => ({ passengerTypeInfo: { paxType }, infant });
  // The infant belongs to the first adult and isn't part of `paxCount`. `SSD` sits on the second
  // segment, where it must not count as insurance; `ssrCode` fills the first.
  const booking = {
    recordLocator: code,
    sourcePOS: { organizationCode },
    paxCount: 4,
    passengers: [passenger('ADT', {}), passenger('ADT'), passenger('CHD'), passenger('SRC')],
    journeys: [{ segments: [{ paxSSRs: [{ ssrCode }] }, { paxSSRs: [{ ssrCode: 'SSD' }] }] }],
  };
  // Three journeys are selected so that cases can tell the two keys of `JourneyKey` from the full
  // list of `JourneyBundling`.
  return {
    dataSsr: { Signature: 'sale', customerNumber: 'S1', ssrSegments: [] },
    dataBooking: { bookingInfo: { booking } },
    recordLocator: null,
    keySelected: ['a', 'b', 'c'].map((name) => ({ journeykey: name.toUpperCase(), milesSessionId: name })),
    ...keys,
  } as unknown as FlightPurchase;
}

/** As the airline gets it: what is undefined is left out. */
const sent = (request: unknown) => JSON.parse(JSON.stringify(request)) as object;

it('holds a member’s new booking with its TrailMiles', () => {
  const counts = { PaxAdult: 2, PaxChild: 1, PaxElderly: 1, PaxInfant: 1 };
  expect(sent(holdRequest('main', purchase(trail), payer(cards), 'USD'))).toStrictEqual({
    ...{ CorpInfo: null, CorpTripPlan: null, IsBundling: false, JourneyBundling: [] },
    ...{ CustomerNumber: 'T1', BcLastName: 'Aini', IsTier: true },
    ...{ IsMiles: false, UseTrailMiles: true, HxfrPromoCode: null, PromoCode: null, IsReferal: '' },
    ...{ ...counts, PaxCount: 4, DisplayCurrencyCode: 'USD', isEzyIns: false },
    ...{ RecordLocator: null, Source: 'BOOKING', Signature: 'sale', JourneyKey: ['A', 'B'] },
    Redeem: {
      ...{ LmsSignature: 'sale', CustomerNumber: 'T1', LmsAccountId: 'C1', UniqueHashCode: 'hash' },
      ...{ ...counts, RedeemMiles: 20, RedeemTotalMiles: 60, MilesSessionId: 'a~b' },
    },
  });
});

/**
 * The company cases share this session. They differ in the booking: one was sold under `ARU`, the
 * other keeps the default `ZV` and already has a code.
 */
const company = {
  activeCredentials: { ...session, is_corporate: true, org_code: 'ARU' },
  familyCorpMember: { items: { PertnerItem: { Npwp: '01', Name: 'Arunika', Code: 'ARU' } } },
};

it.each([
  ['a guest', {}, { isGuest: true }, { Redeem: null, BcLastName: null, CustomerNumber: 'null' }],
  [
    'a company',
    { organizationCode: 'ARU' },
    company,
    { CorpInfo: '#01#Arunika#ARU', IsBundling: true, JourneyBundling: ['A', 'B', 'C'] },
  ],
  [
    'a private booking',
    { code: 'ABC123' },
    company,
    { CorpInfo: null, CorpTripPlan: null, IsBundling: false },
  ],
  ['a made booking', { code: 'ABC123' }, {}, { RecordLocator: 'ABC123', Source: 'MANAGE' }],
  [
    'a change, whose miles were redeemed with the booking',
    { code: 'ABC123', ...trail },
    cards,
    { UseTrailMiles: false, Redeem: expect.not.objectContaining({ RedeemMiles: 20 }) as object },
  ],
  ['a second try', { recordLocator: 'ABC123' }, {}, { RecordLocator: 'ABC123', Source: 'BOOKING' }],
  ['an insurance', { ssrCode: 'PPL' }, {}, { isEzyIns: true }],
  ['the premium class', { requestBooking: { ProductClass: 'CE' } }, {}, { isEzyIns: true }],
  [
    'a travel fair',
    { trailMilesSummary: { ...trail.trailMilesSummary, hxfrPromoCode: 'FAIR' } },
    {},
    { HxfrPromoCode: 'FAIR' },
  ],
  ['a referral', { requestBooking: { ReferalCode: 'a@b.test' } }, {}, { IsReferal: 'a@b.test' }],
])('tells of %s', (_name, keys, who, expected) => {
  expect(holdRequest('main', purchase(keys), payer(who), 'IDR')).toMatchObject(expected);
});

// Without a card the retail request falls back to `S1` from the sale, not to the session's `C1`.
it('names the retail customer by the other card, else by the sale, and tells no tier', () => {
  const request = holdRequest('retail', purchase(), payer(cards), 'IDR');
  expect(request?.CustomerNumber).toBe('H1');
  expect(request).not.toHaveProperty('IsTier');
  expect(holdRequest('retail', purchase(), payer(), 'IDR')?.CustomerNumber).toBe('S1');
});

it('has no request while add-ons are still to be sold', () => {
  expect(holdRequest('main', purchase({ dataSsr: { ssrSegments: [{}] } }), payer(), 'IDR')).toBeNull();
});

// The expected values are customer number, account and miles. In the fourth row the miles are
// TrailMiles, for which the payer has no card, so `C1` is sent although a card of the other
// programme exists. `cardForm` takes 10 miles from one programme and the card `T1` from the other,
// because the two orders are separate.
it.each<[RedeemProfileName, object, object, unknown[]]>([
  ['hold', { ...halcyra, ...trail }, cards, ['H1', 'C1', 10]],
  ['hold', {}, cards, ['T1', undefined, undefined]],
  ['step', { ...halcyra, ...trail }, cards, ['T1', 'L1', 20]],
  ['step', trail, { loyaltyHX: cards.loyaltyHX }, ['C1', 'L1', 20]],
  ['step', {}, cards, ['H1', undefined, undefined]],
  ['cardForm', { ...halcyra, ...trail }, cards, ['T1', 'L1', 10]],
  ['retailHold', halcyra, cards, ['C1', 'L1', 10]],
  ['retailHold', trail, cards, ['C1', undefined, undefined]],
])('redeems for "%s" %j', (profile, miles, held, expected) => {
  const counts = { PaxAdult: 1, PaxChild: 0, PaxElderly: 0, PaxInfant: 0 };
  const redeem = redeemRequest(profile, payer({ ...held }), miles, counts);
  // A result without miles has neither an account nor an amount, so both start as undefined.
  const { CustomerNumber, LmsAccountId, RedeemMiles } = {
    LmsAccountId: undefined,
    RedeemMiles: undefined,
    ...redeem,
  };
  expect([CustomerNumber, LmsAccountId, RedeemMiles]).toEqual(expected);
});
