/*
 * Decides what keeps a person's sheet from being confirmed, and shapes the record as the sheet
 * opens, is cancelled or is confirmed. A rule ties a mark and the places that show it to a test on
 * the person and the situation, and brokenRules runs a list of such rules against one situation.
 * The functions for the record don't change it in place: they return a new object, or the one they
 * were given when nothing has to change. The caller must store the result.
 */
import { ValidationRegex } from '../../../core/constants/validation-regex';
import { getAge, getNow } from '../../../core/dates/calendar';
import { isValidEmail } from '../../../core/dates/form-values';
import { isPhoneNumber } from '../rules/passenger-checks';
import { getSafeName } from '../rules/passenger-entry';
import type { FieldName } from './draft';
import { type Boxes, type Person, type Situation, touchesHoliday } from './situation';

/**
 * The person is passed apart from the situation, so a rule that looks at the record alone can
 * leave out the second argument.
 */
export interface SheetRule {
  readonly mark: string;
  fails(person: Person, situation: Situation): boolean;
  /** The places that show the mark, and the keys of their messages. "sheet" is the person as a whole. */
  readonly shows: Partial<Record<FieldName | keyof Boxes | 'sheet', string>>;
  /** The mark stays when its cause is gone. */
  readonly stays?: true;
}

type Text = string | null | undefined;

/**
 * Null, undefined, an empty text and spaces alone all count as blank.
 */
const isBlank = (text: Text) => !text?.trim();
/**
 * A missing text has length 0. With a minimum of 16, 15 characters are too short and 16 are
 * enough.
 */
const isShorter = (text: Text, length: number) => (text ?? '').length < length;
/**
 * The fallback matters: without it, `test` would turn null into the word "null" and judge that as
 * a name.
 */
const isUnfitForMiles = (name: Text) => ValidationRegex.NO_ALPHA_SPACE_REGEX.test(name ?? '');
/**
 * Shared by the title's own rule and by blackListed, so that the black list speaks up only once
 * the title's fault is gone.
 */
export const lacksTitle = ({ PaxType, Title }: Person) => PaxType === 'ADT' && !Title;

/**
 * Leaves out `stays`. A rule whose mark must outlive its cause is written as an object instead.
 */
export function rule(mark: string, shows: SheetRule['shows'], fails: SheetRule['fails']): SheetRule {
  return { mark, shows, fails };
}

/** Checks the black list. An adult without a title isn't checked yet. */
export const blackListed = rule(
  'isBlackListed',
  { sheet: 'page.book.label.pax_error_add' },
  (pax, { isBlackListed }) => !lacksTitle(pax) && isBlackListed,
);

/** What a passenger must have before the sheet confirms them. */
export const passengerRules: readonly SheetRule[] = [
  rule('isFirstNameEmpty', { FirstName: 'passengers.fault.first_name' }, (pax) => isBlank(pax.FirstName)),
  rule(
    'isLastNameEmpty',
    { LastName: 'passengers.fault.last_name' },
    (pax, { boxes }) => isBlank(pax.LastName) && !boxes.isHasNoLastName,
  ),
  rule('isTitleEmpty', { Title: 'passengers.fault.title' }, lacksTitle),
  blackListed,
  rule('isBirthdayEmpty', { Dob: 'passengers.fault.birthday' }, (pax) => !pax.Dob),
  {
    mark: 'isIdulAdhaDate',
    shows: { Dob: 'passengers.fault.holiday_age' },
    // A missing birthday is left to isBirthdayEmpty, so that one cause doesn't give two marks. The
    // limit is inclusive: an age of 18 still fails, 19 passes. Although the mark stays, this test
    // runs afresh on the next saving and no longer blocks a corrected birthday.
    fails: (pax, situation) => !!pax.Dob && touchesHoliday(situation) && getAge(pax.Dob) <= 18,
    stays: true,
  },

  rule(
    'isDocTypeIdEmpty',
    { DoctypeId: 'passengers.fault.id_type', DocNumberId: 'passengers.fault.id_number' },
    (pax) => !pax.DoctypeId,
  ),
  rule(
    'isPassportIdEmpty',
    { DocNumberId: 'passengers.fault.passport_number' },
    (pax, { isAbroad }) => (isAbroad || pax.DoctypeId === 'P') && isShorter(pax.DocNumberId, 3),
  ),
  rule(
    'isDocIssuedCountryEmpty',
    { DocIssue: 'passengers.fault.passport_country' },
    (pax) => pax.DoctypeId === 'P' && !pax.DocIssue,
  ),
  rule(
    'isExpPassportEmpty',
    { DocExp: 'passengers.fault.passport_expiry' },
    (pax) => pax.DoctypeId === 'P' && !pax.DocExp,
  ),
  rule(
    'isKTPIdEmpty',
    { DocNumberId: 'passengers.fault.identity_card' },
    (pax) => pax.DoctypeId === 'KTP' && isShorter(pax.DocNumberId, 16),
  ),
  rule(
    'isSTUIdEmpty',
    { DocNumberId: 'passengers.fault.student_card' },
    (pax) => pax.DoctypeId === 'STU' && isShorter(pax.DocNumberId, 3),
  ),

  rule('isGenderEmpty', { Sex: 'passengers.fault.sex' }, (pax) => pax.PaxType === 'INF' && !pax.Sex),
  rule(
    'isParentEmpty',
    { AdtNumber: 'passengers.fault.parent' },
    (pax) => pax.PaxType === 'INF' && !pax.AdtNumber,
  ),

  rule(
    'isFirstNameNotValid',
    { FirstName: 'passengers.fault.first_name_miles' },
    (pax, { isPaidWithMiles }) => isPaidWithMiles && isUnfitForMiles(pax.FirstName),
  ),
  rule(
    'isLastNameNotValid',
    { LastName: 'passengers.fault.last_name_miles' },
    (pax, { isPaidWithMiles }) => isPaidWithMiles && isUnfitForMiles(pax.LastName),
  ),

  rule(
    'isPhoneNumberEmpty',
    { PhoneNo: 'passengers.fault.phone' },
    (pax, { isFirst }) => isFirst && !isPhoneNumber(pax.PhoneNo),
  ),
  rule(
    'isCountryCodeEmpty',
    { PhoneNoCode: 'passengers.fault.country_code' },
    (_pax, { isFirst, phoneCode }) => isFirst && !phoneCode,
  ),
  rule(
    'isEmailEmpty',
    { Email: 'passengers.fault.email' },
    (pax, { isFirst }) => isFirst && !isValidEmail(pax.Email ?? ''),
  ),
  rule('isTncEmpty', { isTnCAgree: '' }, (_pax, { isAbroad, boxes }) => !isAbroad && !boxes.isTnCAgree),
];

/** A hotel's contact and guest need every field. */
export const hotelRules: readonly SheetRule[] = [
  ...(['FirstName', 'LastName', 'Title', 'PhoneNo', 'AreaCode'] as const).map((field) =>
    rule(field, { [field]: 'validation.required' }, (person) => isBlank(person[field])),
  ),
  rule('Email', { Email: 'passengers.fault.email' }, (person) => !isValidEmail(person.Email ?? '')),
];

/**
 * Doesn't stop at the first fault. The result keeps the order of the list, which becomes the order
 * of the sentences in an alert. An empty result means that the person can be confirmed.
 */
export function brokenRules(rules: readonly SheetRule[], situation: Situation): SheetRule[] {
  return rules.filter((one) => one.fails(situation.person, situation));
}

/** Returns the record with the values that opening the sheet sets. */
export function opened(situation: Situation): Person {
  const { person, manner, search, isAbroad } = situation;
  // Without a search, the request type is undefined and no title is set. Spreading the resulting
  // false below adds nothing.
  const isLady = manner.titlesLadies && search?.RequestType === 'Hjn' && person.PaxType === 'ADT';
  // Later spreads win over earlier ones, so the safe names come first. Abroad, the document
  // becomes a passport: a record with type "KTP" and number "123" turns into type "P" with an
  // empty number, while one that already has "P" keeps its number. An issue date that is present
  // is kept.
  return {
    ...withSafeNames(situation),
    ...(isLady && { Title: 'MRS' }),
    ...(person.PaxType === 'INF' && { Doctype: 'COV', DocNumber: '0' }),
    ...(isAbroad && {
      DoctypeId: 'P',
      DocNumberId: person.DoctypeId === 'P' ? person.DocNumberId : '',
      DocIssuedDate: person.DocIssuedDate || getNow(),
    }),
  };
}

/**
 * Rewrites both names or neither. If one of them is still empty, even a journey paid with miles
 * gets the same object back.
 */
export function withSafeNames({ person, isPaidWithMiles }: Situation): Person {
  const { FirstName, LastName } = person;
  if (!isPaidWithMiles || !FirstName || !LastName) return person;
  return { ...person, FirstName: getSafeName(FirstName), LastName: getSafeName(LastName) };
}

/** The record as it is confirmed: doses without a type of document are those of the vaccine. */
export function completed(person: Person): Person {
  // The text "0" that opened gives an infant is truthy, so it counts as a number here. A type that
  // is already set is left alone.
  return person.DocNumber && !person.Doctype ? { ...person, Doctype: 'COV' } : person;
}

/**
 * One adult without a first name is enough to wait, even if the others have theirs. With no adults
 * at all, `some` gives false and the infant's sheet stays open.
 */
export function mustWaitForAdults({ person, manner, adults }: Situation): boolean {
  return (
    manner.infantWaitsForAdults && person.PaxType === 'INF' && adults.some(({ FirstName }) => !FirstName)
  );
}
