/*
 * Lists what must be filled in on the festival sheets, as rules that look at a person and the
 * situation. Most come from one helper that reports an empty field, if its condition holds for
 * this passenger. The names are checked first on both sheets by the same two rules.
 */
import { isValidEmail } from '../../../core/dates/form-values';
import type { FieldName } from './draft';
import { blackListed, lacksTitle, rule, type SheetRule } from './sheet-rules';
import type { Person, Situation } from './situation';

// Each broken rule is a sentence of one alert.

function needs(
  field: FieldName & keyof Person,
  text: string,
  when: (person: Person, situation: Situation) => boolean = () => true,
): SheetRule {
  // The text is both the rule's mark and the message at the field. Null, unset and "" all count as
  // empty, and without a condition the field is needed in every case.
  return rule(text, { [field]: text }, (person, situation) => when(person, situation) && !person[field]);
}

const names = [
  needs('FirstName', 'checkout.fault.first_name'),
  needs('LastName', 'checkout.fault.last_name'),
];
const isAbroad = (_person: Person, situation: Situation) => situation.isAbroad;
const isOfType = (type: string) => (person: Person) => person.PaxType === type;

/**
 * The conditions keep a rule from applying where its row is absent: the passport fields count only
 * abroad, and the sex only for an infant.
 */
export const festivalPassengerRules: readonly SheetRule[] = [
  ...names,
  needs('Title', 'festival.fault.title', lacksTitle),
  blackListed,
  needs('Dob', 'passengers.check.birthday'),
  needs('DocNumberId', 'passengers.check.passport_number', isAbroad),
  needs('DocIssue', 'passengers.check.passport_country', isAbroad),
  needs('DocExp', 'passengers.check.passport_expiry', isAbroad),
  needs('Sex', 'festival.fault.sex', isOfType('INF')),
  needs('Dob', 'festival.fault.infant_birthday', isOfType('INF')),
  needs('Dob', 'festival.fault.child_birthday', isOfType('CHD')),
];

/**
 * An empty address breaks only the rule that asks for one. The check of its form skips it, so the
 * traveller does not get two sentences for one gap.
 */
export const festivalContactRules: readonly SheetRule[] = [
  ...names,
  needs('Title', 'festival.fault.title'),
  needs('PhoneNo', 'festival.fault.phone'),
  needs('Email', 'festival.fault.email'),
  rule(
    'isEmailInvalid',
    { Email: 'festival.fault.email_invalid' },
    ({ Email }) => !!Email && !isValidEmail(Email),
  ),
];
