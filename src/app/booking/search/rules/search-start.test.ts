/*
 * Checks the search that the form opens with, for members and for guests. Both start from an empty
 * search and lay over it what the entry brings, so later steps win over earlier ones. Members of
 * the airline itself get promotions, whereas a guest gets a fixed code and perhaps a booking class
 * from session storage.
 */
import { clock } from '../../../core/dates/clock';
import type { AuthCredentials } from '../../../core/session/auth-credentials';
import type { SearchEntryState } from '../../../travel/search/search-handover';
import { guestSearch, memberSearch } from './search-start';

type Member = Parameters<typeof memberSearch>[1];

/**
 * Without a discount there is no company at all, which leads to the default promotion code.
 */
const member = (enroll_source: string, discount?: string): Member => ({
  credentials: { navitaire_token: 'sig', enroll_source } as AuthCredentials,
  familyCorpMember: discount
    ? {
        items: {
          AccountRequestor: { PartnerCorpName: '', PartnerCorpDiscount: discount, PartnerCorpBaggage: '0' },
        },
      }
    : undefined,
});

// A promotion left in storage by one test would give the next guest search a booking class.
beforeEach(() => sessionStorage.clear());

it('starts with a round trip from tomorrow', () => {
  // One hour before the new year, tomorrow must move the day, the month and the year together.
  clock.set('2026-12-31T23:00:00');
  expect(guestSearch({})).toMatchObject({ Date: '2027-01-01', ReturnDate: '2027-01-02', PromoCode: 'LTFRB' });
  clock.reset();
});

// The enrolment source counts in either case, and for any other member the promotion and its code
// are dropped. With both kinds of miles, both flags are set but the trail miles decide the request
// type, as they are applied last. The teaser from SUB has an empty city, and a member's search
// takes a teaser's stations only with both codes and both names, so CGK and DPS stay.
it.each<{ who: Member; entry: SearchEntryState; expected: object }>([
  { who: member('zv'), entry: {}, expected: { PromoCode: 'JZWUWSI', Signature: 'sig' } },
  { who: member('ZV', 'CORP10'), entry: {}, expected: { PromoCode: 'CORP10' } },
  {
    who: member('ZV'),
    entry: { promoData: { type: 'Hjn', code: 'HER' } },
    expected: { RequestType: 'Hjn', PromoCode: 'HER' },
  },
  {
    who: member('partner'),
    entry: { promoData: { type: 'Hjn', code: 'HER' } },
    expected: { RequestType: 'Swivo', PromoCode: '' },
  },
  {
    who: member('ZV'),
    entry: { useMileage: true, useTrailMiles: true },
    expected: { UseMileage: true, UseTrailMiles: true, RequestType: 'TrailMiles' },
  },
  { who: member('ZV'), entry: { crestline: true }, expected: { ProductClass: 'CE', Class: 'Crestline' } },
  {
    who: member('ZV'),
    entry: { departure: 'CGK', arival: 'DPS', bestfare: { fromCode: 'SUB', fromCity: '', toCode: 'BPN' } },
    expected: { Departure: 'CGK', Arival: 'DPS' },
  },
])("opens a member's search with $entry as $expected", ({ who, entry, expected }) => {
  expect(memberSearch(entry, who)).toMatchObject(expected);
});

// For a guest the two codes are enough, and they replace the station that came with the entry.
it('takes what a teaser knows, for a guest', () => {
  const bestfare = { fromCode: 'CGK', toCode: 'DPS', trip: 'OneWay', date: '2026-05-01' } as const;
  expect(guestSearch({ departure: 'SUB', bestfare })).toMatchObject({
    Departure: 'CGK',
    Arival: 'DPS',
    Trip: 'OneWay',
    Date: '2026-05-01',
  });
});

// "promo3eco7" yields "eco", which is put in capitals. A code without the digits gives no class,
// and under any other status the code isn't read.
it.each([
  { status: 'classpromo', code: 'promo3eco7', fareClass: 'ECO' },
  { status: 'classpromo', code: 'PLAIN', fareClass: '' },
  { status: '1', code: 'PROMO3ECO7', fareClass: '' },
])('searches in class "$fareClass" after promotion $code', ({ status, code, fareClass }) => {
  sessionStorage.setItem('StatusPromo', status);
  sessionStorage.setItem('PromoPaymentCode', code);
  expect(guestSearch({}).FareClass).toBe(fareClass);
});
