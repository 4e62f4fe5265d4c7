import type { Person } from './situation';

const typed = [
  'Title',
  'Sex',
  'FirstName',
  'LastName',
  'Dob',
  'FreqFlayerNo',
  'Email',
  'AreaCode',
  'PhoneNo',
  'DoctypeId',
  'DocNumberId',
  'DocIssue',
  'DocExp',
  'AdtNumber',
  'DocNumber',
] as const;

/** A person as a form holds them: every field a text. The dialling code is the contact's, and only shown. */
export type Draft = Record<(typeof typed)[number] | 'PhoneNoCode', string>;
export type FieldName = keyof Draft;

export function toDraft(person: Person, PhoneNoCode: string): Draft {
  return { ...Object.fromEntries(typed.map((field) => [field, person[field] ?? ''])), PhoneNoCode } as Draft;
}

/** Only what the traveller has changed is written: a field that nobody filled stays null or unset. */
export function withDraft(person: Person, draft: Draft): Person {
  const changed = typed.filter((field) => draft[field] !== (person[field] ?? ''));
  return handleNoLastName({
    ...person,
    ...Object.fromEntries(changed.map((field) => [field, draft[field]])),
    ...(changed.includes('DocNumber') && { Doctype: 'COV' }),
  });
}

export const isHasNoLastName = ({ replacedLastName }: Person) => replacedLastName !== undefined;

/** A person who has only one name flies with it as both first and last name. */
function handleNoLastName(person: Person): Person {
  return isHasNoLastName(person) ? { ...person, LastName: person.FirstName } : person;
}

export function toggleHasLastName(person: Person): Person {
  const { LastName = null, replacedLastName } = person;
  return isHasNoLastName(person)
    ? { ...person, LastName: replacedLastName, replacedLastName: undefined }
    : handleNoLastName({ ...person, replacedLastName: LastName });
}
