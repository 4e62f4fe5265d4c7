/*
 * Checks the sheet rules, the changes made to a person when a sheet opens, and what a draft writes
 * back. The cases start from one adult who breaks no rule and change only what they are about, so
 * each expected mark can be traced to its change. One helper builds the situation around that
 * adult, as the first passenger on a domestic trip, unless a case says otherwise.
 */
import { clock } from '../../../core/dates/clock';
import { blankEntry } from '../rules/passenger-entry';
import { toDraft, withDraft } from './draft';
import { brokenRules, hotelRules, mustWaitForAdults, opened, passengerRules } from './sheet-rules';
import { guestSheet, memberSheet, type Person, type Situation } from './situation';

// The rule cases fix the time, which must not carry over to the tests after them.
afterEach(() => clock.reset());

/**
 * Sixteen digits are enough for a KTP; the case with fifteen is marked. The phone number has eight
 * digits, the fewest shown to pass.
 */
const sari: Person = {
  ...{ ...blankEntry('ADT'), Title: 'Mrs.', FirstName: 'Sari', LastName: 'Wulandari', Dob: '1991-04-17' },
  ...{ Email: 'sari@example.test', PhoneNo: '81234567', DoctypeId: 'KTP', DocNumberId: '3'.repeat(16) },
};
const boxes = {
  isHasNoLastName: false,
  isTnCAgree: true,
  isSkyvalePromo: false,
  isValersMagazinePromo: false,
};
const flyingOn = (Date: string) => ({ search: { Date, ReturnDate: '', RequestType: 'Swivo' as const } });

/**
 * The changes go over the adult's fields, and the second argument goes over the whole situation.
 * It is spread last, so boxes given there replace the whole set, which is why cases spread the
 * default boxes first.
 */
function situation(changes: Person, more: Partial<Situation> = {}): Situation {
  return {
    ...{
      person: { ...sari, ...changes },
      boxes,
      manner: guestSheet,
      titles: [],
      adults: [],
      phoneCode: '62',
    },
    ...{ isFirst: true, isAbroad: false, isPaidWithMiles: false, asksVaccine: true, isBlackListed: false },
    ...more,
  };
}

// Pairs of cases fix the limits: a phone number passes with 14 digits but not with 7 or 15, and a
// STU number with 3 but not with 2. For a flight on 2021-07-19, someone born on 2004-01-01 is 17
// and gets the mark, while someone born a year earlier is 18 and does not; a week later the
// younger one passes too.
it.each<[Person, Partial<Situation>, string[]]>([
  [{}, {}, []],
  [{ PhoneNo: '8'.repeat(7) }, {}, ['isPhoneNumberEmpty']],
  [{ PhoneNo: '8'.repeat(14) }, {}, []],
  [{ PhoneNo: '8'.repeat(15) }, {}, ['isPhoneNumberEmpty']],
  [{ Email: 'sari@example' }, { phoneCode: '' }, ['isCountryCodeEmpty', 'isEmailEmpty']],
  [{ PhoneNo: null, Email: null }, { isFirst: false, phoneCode: '' }, []],
  [{ DocNumberId: '3'.repeat(15) }, {}, ['isKTPIdEmpty']],
  [{ DoctypeId: 'STU', DocNumberId: '12' }, {}, ['isSTUIdEmpty']],
  [{ DoctypeId: 'STU', DocNumberId: '123' }, {}, []],
  [
    { DoctypeId: 'P', DocNumberId: 'X1' },
    {},
    ['isPassportIdEmpty', 'isDocIssuedCountryEmpty', 'isExpPassportEmpty'],
  ],
  [{ DoctypeId: null }, {}, ['isDocTypeIdEmpty']],
  [
    { FirstName: ' ', LastName: null, Dob: '' },
    {},
    ['isFirstNameEmpty', 'isLastNameEmpty', 'isBirthdayEmpty'],
  ],
  [{ LastName: null }, { boxes: { ...boxes, isHasNoLastName: true } }, []],
  [{ Title: '' }, { isBlackListed: true }, ['isTitleEmpty']],
  [{ Title: '', PaxType: 'CHD' }, { isBlackListed: true }, ['isBlackListed']],
  [{ PaxType: 'INF' }, {}, ['isGenderEmpty', 'isParentEmpty']],
  [{ PaxType: 'INF', Sex: 'F', AdtNumber: '0' }, {}, []],
  [{}, { boxes: { ...boxes, isTnCAgree: false } }, ['isTncEmpty']],
  [{}, { boxes: { ...boxes, isTnCAgree: false }, isAbroad: true }, []],
  [{ LastName: "O'Neil" }, { isPaidWithMiles: true }, ['isLastNameNotValid']],
  [{ Dob: '2004-01-01' }, flyingOn('2021-07-19'), ['isIdulAdhaDate']],
  [{ Dob: '2004-01-01' }, flyingOn('2021-07-26'), []],
  [{ Dob: '2003-01-01' }, flyingOn('2021-07-19'), []],
])('a passenger with %j in %j gets %j', (changes, more, marks) => {
  clock.set('2021-07-01T12:00:00');
  // Compares the whole list, so an additional mark or another order fails as well.
  expect(brokenRules(passengerRules, situation(changes, more)).map(({ mark }) => mark)).toEqual(marks);
});

// The single digit as phone number passes here, though the passenger rules would refuse it.
it("wants a hotel guest's area code, but no documents", () => {
  const guest = { DoctypeId: null, Dob: null, PhoneNo: '1' };
  expect(brokenRules(hotelRules, situation(guest))).toMatchObject([{ mark: 'AreaCode' }]);
  expect(brokenRules(hotelRules, situation({ ...guest, AreaCode: '62' }))).toEqual([]);
});

const ladies = { search: { Date: '', ReturnDate: '', RequestType: 'Hjn' as const } };

// Moving from KTP to a passport empties the number, while a number that already belongs to a
// passport is kept. With miles, the apostrophe and the digit go but the space stays: "O'Neil 2"
// becomes "ONeil ". For the women's package, only the member's sheet replaces the title.
it.each<[Person, Partial<Situation>, Person]>([
  [{}, { isAbroad: true }, { DoctypeId: 'P', DocNumberId: '', DocIssuedDate: expect.any(String) }],
  [{ DoctypeId: 'P', DocNumberId: 'X123' }, { isAbroad: true }, { DocNumberId: 'X123' }],
  [{ PaxType: 'INF' }, {}, { Doctype: 'COV', DocNumber: '0' }],
  [{ Title: 'Ms.' }, { ...ladies, manner: memberSheet }, { Title: 'MRS' }],
  [{ Title: 'Ms.' }, ladies, { Title: 'Ms.' }],
  [{ LastName: "O'Neil 2" }, { isPaidWithMiles: true }, { LastName: 'ONeil ' }],
])('opening %j in %j gives %j', (changes, more, result) => {
  // Looks only at the fields named in the case; the rest of the person is not compared.
  expect(opened(situation(changes, more))).toMatchObject(result);
});

it("lets a guest's infant wait for the names of the adults, but not a member's", () => {
  const waits = (manner = guestSheet) =>
    mustWaitForAdults(situation({ PaxType: 'INF' }, { manner, adults: [blankEntry('ADT')] }));
  expect([waits(), waits(memberSheet)]).toEqual([true, false]);
});

it('writes back only what was changed', () => {
  const blank = blankEntry('ADT');
  // The strict comparison tells null, unset and "" apart, so it fails if an untouched field comes
  // back as an empty text. The dialling code must not turn up in the record either.
  expect(withDraft(blank, { ...toDraft(blank, '62'), FirstName: 'Sari', DocNumber: '2' })).toStrictEqual({
    ...blank,
    FirstName: 'Sari',
    DocNumber: '2',
    Doctype: 'COV',
  });
});
