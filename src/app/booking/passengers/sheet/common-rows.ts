/*
 * Builds the field rows that the sheet layouts put together: names, sex, birthday, parent,
 * identity document and passport. Rows that never vary are constants, which the layouts use as
 * they stand or spread into copies to lock them or remove a star. Rows that depend on the
 * passenger, the adults or today's date come from functions, so their options and dates are worked
 * out on each call. The name of a row is the field of the draft that it edits.
 */
import type { PricedType } from 'contract/wire';
import { dateAdd, dateTostring, getNowDate } from '../../../core/dates/calendar';
import { nameOf, type PassengerEntry, typicalAge } from '../rules/passenger-entry';
import type { FieldRow, Option } from './rows';

// Rows that several sheets share.

/** Years from now: no passport is valid for longer, and most have about half of their time left. */
const passportYears = { most: 15, likely: 5 };

const sexes: Option[] = [
  { value: 'M', label: 'page.register.label.male' },
  { value: 'F', label: 'page.register.label.female' },
];

const documentTypes: Option[] = [
  { value: 'KTP', text: 'KTP' },
  { value: 'STU', label: 'page.book.label.flight_contact_stu' },
  {
    value: 'P',
    label: 'page.book.label.flight_contact_passport',
    remark: 'page.book.label.flight_contact_passport_foreign',
  },
];

/**
 * The value is the position in the list, as text: "0" for not vaccinated up to "4" for four doses.
 * The order of the keys therefore decides what is stored, and a new entry may only go at the end.
 */
export const doses: Option[] = [
  'covid19.not_vaccinated',
  'covid19.vaccine_1x',
  'covid19.vaccine_2x',
  'covid19.vaccine_3x',
  'covid19.vaccine_4x',
].map((label, count) => ({ value: String(count), label }));

/**
 * Counts from the current date, and a negative number goes back in time.
 */
const inYears = (years: number, format?: string) =>
  dateTostring(dateAdd(getNowDate(), years, 'year'), format);

/** For sheets that store a title's code, and not its description in the airline's list. */
export const titleCode: FieldRow = {
  name: 'Title',
  label: 'page.register.label.user_title',
  starred: true,
  control: 'select',
  options: [
    { value: 'MR', label: 'page.register.label.mr' },
    { value: 'MRS', label: 'page.register.label.mrs' },
    { value: 'MS', label: 'page.register.label.ms' },
  ],
};

/**
 * "as const satisfies" checks the row but keeps its exact type, so that layouts which spread it
 * still know that it is a text control.
 */
export const firstName = {
  name: 'FirstName',
  label: 'page.register.label.firstname',
  starred: true,
  width: 'half',
  control: 'name',
} as const satisfies FieldRow;

export const lastName = {
  ...firstName,
  name: 'LastName',
  label: 'page.register.label.lastname',
} as const satisfies FieldRow;

export const sex: FieldRow = {
  name: 'Sex',
  label: 'page.book.label.flight_contact_sex',
  starred: true,
  control: 'select',
  options: sexes,
};

/**
 * The picker opens at the typical age for the type: if that were 30, an empty field would start 30
 * years before today.
 */
export function birthday(type: PricedType): FieldRow {
  return {
    name: 'Dob',
    label: 'page.book.label.flight_contact_birthday',
    starred: true,
    control: 'date',
    format: 'DD-MM-YYYY',
    placeholder: 'passengers.birthday.placeholder',
    likely: inYears(-typicalAge[type]),
  };
}

/**
 * The value is the adult's index in the list, from "0", so the list must keep its order while an
 * infant refers to it. An adult without a name yet is shown by number: the first one as "1.".
 */
export function parent(adults: readonly PassengerEntry[]): FieldRow {
  return {
    name: 'AdtNumber',
    label: 'page.book.label.flight_contact_parent',
    starred: true,
    control: 'select',
    options: adults.map((adult, index) => ({ value: String(index), text: nameOf(adult) || `${index + 1}.` })),
  };
}

export const documentType: FieldRow = {
  name: 'DoctypeId',
  label: 'page.book.label.flight_contact_id',
  starred: true,
  control: 'select',
  options: documentTypes,
};

/** Only a passport has letters in its number. */
export function documentNumber(type: string | null | undefined): FieldRow {
  return {
    name: 'DocNumberId',
    label: 'page.book.label.flight_contact_no',
    starred: true,
    control: type === 'P' ? 'code' : 'digits',
  };
}

export const passportNumber: FieldRow = {
  name: 'DocNumberId',
  label: 'page.book.label.flight_contact_passport',
  control: 'code',
};

/**
 * Only the star of the expiry date varies; the country has one in both cases. The last day offered
 * is the end of the year 15 years ahead: on any day in 2021 that is 2036-12-31.
 */
export function passport(starsExpiry: boolean): FieldRow[] {
  return [
    {
      name: 'DocIssue',
      label: 'page.book.label.flight_contact_issued_country',
      starred: true,
      width: 'half',
      control: 'country',
    },
    {
      name: 'DocExp',
      label: 'page.book.label.flight_contact_passport_exp_date',
      starred: starsExpiry,
      width: 'half',
      control: 'date',
      format: 'YYYY-MM-DD',
      placeholder: 'passengers.expiry.placeholder',
      likely: inYears(passportYears.likely),
      max: inYears(passportYears.most, 'YYYY-12-31'),
    },
  ];
}
