/*
 * Turns the contact and passengers of the sheet into sentences about what has to be corrected. A
 * check is a tuple that starts with true when it fails; the failing ones are kept and their keys
 * translated through the function passed in. An empty list means that no check failed.
 */
import { isValidEmail } from '../../../core/dates/form-values';
import type { Party, QuickbookContact, QuickbookPaxEntry } from '../rules/party';

export interface Checking {
  isAbroad: boolean;
  asksVaccine: boolean;
  isBlackListed(entry: QuickbookPaxEntry): boolean;
  textOf(key: string, parameters?: object): string;
}

/** `numbered`: the sentence begins with the passenger's number. */
type Check = [fails: boolean, key: string, numbered?: 'numbered'];

/** The minimum length of a number by the type of document, and the message for a shorter one. */
const shortestNumbers = [
  { type: 'KTP', length: 16, key: 'passengers.fault.identity_card' },
  { type: 'STU', length: 3, key: 'passengers.fault.student_card' },
  { type: 'P', length: 3, key: 'passengers.fault.passport_number' },
];

/** A sentence for everything that is missing or wrong: the contact's first, then each passenger's. */
export function partyFaults({ contact, entries }: Party, checking: Checking): string[] {
  const failed = (checks: Check[]) => checks.filter(([fails]) => fails);
  const passenger = checking.textOf('page.book.label.flight_contact_passenger');
  return [
    ...failed(contactChecks(contact)).map(([, key]) => checking.textOf(key)),
    ...entries.flatMap((entry, index) =>
      failed(passengerChecks(entry, checking)).map(([, key, numbered]) => {
        const sentence = checking.textOf(key, { name: entry.FirstName ?? '' });
        // The index counts from 0 but is shown from 1, so the entry at index 1 gives "Passenger 2
        // - Birthday Empty".
        return numbered ? `${passenger} ${index + 1} - ${sentence}` : sentence;
      }),
    ),
  ];
}

/**
 * An empty address fails just the first of the two email checks, because the format is looked at
 * only when there is text.
 */
function contactChecks({ FirstName, LastName, Title, PhoneNo, Email }: QuickbookContact): Check[] {
  return [
    [!FirstName, 'checkout.fault.contact_first_name'],
    [!LastName, 'checkout.fault.contact_last_name'],
    [!Title, 'checkout.fault.contact_title'],
    [!PhoneNo, 'checkout.fault.contact_phone'],
    [!Email, 'checkout.fault.contact_email'],
    [!!Email && !isValidEmail(Email), 'checkout.fault.contact_email_invalid'],
  ];
}

function passengerChecks(entry: QuickbookPaxEntry, checking: Checking): Check[] {
  const { PaxType, Dob, DoctypeId, DocIssue, DocExp } = entry;
  const { isAbroad, asksVaccine } = checking;
  // This is the number of the identity document; DocNumber holds the answer on vaccination. A
  // missing number counts as length 0, so it also fails the minimum length of the chosen document
  // type.
  const number = entry.DocNumberId ?? '';
  // The blacklist check waits until an adult has a title, so one passenger never gets both faults.
  // Children and infants need no title here and are looked up at once.
  const lacksTitle = PaxType === 'ADT' && !entry.Title;
  const hasPassportAtHome = !isAbroad && DoctypeId === 'P';
  // The order of the checks is the order of the sentences, and some overlap. For a passport
  // abroad, an empty number fails the general check, the minimum length of 3 and the numbered
  // passport check, which makes three sentences.
  return [
    [!entry.FirstName, 'checkout.fault.first_name', 'numbered'],
    [!entry.LastName, 'checkout.fault.last_name', 'numbered'],
    [lacksTitle, 'checkout.fault.title', 'numbered'],
    [!lacksTitle && checking.isBlackListed(entry), 'page.book.label.pax_error_add', 'numbered'],
    [!Dob, 'checkout.fault.birthday', 'numbered'],
    [!isAbroad && !DoctypeId, 'checkout.fault.id_type'],
    [!number, 'checkout.fault.id_number'],
    [hasPassportAtHome && !DocIssue, 'checkout.fault.country_at_home'],
    [hasPassportAtHome && !DocExp, 'checkout.fault.expiry_at_home'],
    ...shortestNumbers.map(({ type, length, key }): Check => [
      DoctypeId === type && number.length < length,
      key,
    ]),
    [isAbroad && !number, 'checkout.fault.passport_number', 'numbered'],
    [isAbroad && !DocIssue, 'checkout.fault.passport_country', 'numbered'],
    [isAbroad && !DocExp, 'checkout.fault.passport_expiry', 'numbered'],
    [PaxType === 'INF' && !entry.Sex, 'checkout.fault.sex', 'numbered'],
    [PaxType === 'INF' && !Dob, 'checkout.fault.infant_birthday', 'numbered'],
    [PaxType === 'CHD' && !Dob, 'checkout.fault.child_birthday', 'numbered'],
    [PaxType === 'ADT' && asksVaccine && !entry.DocNumber, 'freepcr.pcr_doc_fill_error'],
  ];
}
