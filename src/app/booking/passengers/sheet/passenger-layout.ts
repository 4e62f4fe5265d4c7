import { dateAdd, dateTostring, getNowDate } from '../../../core/dates/calendar';
import { nameOf, paxTypeDesc, typicalAge } from '../rules/passenger-entry';
import type { Option, Row, Section } from './rows';
import type { Situation } from './situation';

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

const doses: Option[] = [
  'covid19.not_vaccinated',
  'covid19.vaccine_1x',
  'covid19.vaccine_2x',
  'covid19.vaccine_3x',
  'covid19.vaccine_4x',
].map((label, count) => ({ value: String(count), label }));

const inYears = (years: number, format?: string) =>
  dateTostring(dateAdd(getNowDate(), years, 'year'), format);

/** The sheet of one passenger, from top to bottom. */
export function passengerSections(situation: Situation): Section[] {
  const { person, manner, isFirst, asksVaccine } = situation;
  const locked = isFirst && manner.locksFirstPassenger;
  return [
    identity(situation, locked),
    frequentFlyer(locked),
    ...(isFirst ? [contact(locked)] : []),
    documents(situation),
    ...(asksVaccine && person.PaxType === 'ADT' ? [vaccine] : []),
    ...(isFirst || manner.news.for === 'everybody' ? [news(manner.news.name)] : []),
  ];
}

function identity({ person, boxes, titles, isFirst }: Situation, locked: boolean): Section {
  const type = person.PaxType ?? 'ADT';
  const needed = { starred: true, locked, width: 'half' } as const;
  return {
    heading: paxTypeDesc[type],
    note: 'page.book.label.flight_contact_type_desc',
    rows: [
      type === 'INF'
        ? {
            name: 'Sex',
            label: 'page.book.label.flight_contact_sex',
            starred: true,
            control: 'select',
            options: sexes,
          }
        : {
            name: 'Title',
            label: 'page.book.label.flight_contact_title',
            starred: true,
            locked,
            control: 'select',
            options: titles.map((text) => ({ value: text, text })),
          },
      {
        ...needed,
        name: 'FirstName',
        label: 'page.register.label.firstname',
        control: 'name',
        // The device knows its owner, who is hardly the second passenger.
        autocomplete: isFirst ? 'given-name' : undefined,
      },
      {
        ...needed,
        name: 'LastName',
        label: 'page.register.label.lastname',
        locked: locked || boxes.isHasNoLastName,
        control: 'name',
        autocomplete: isFirst ? 'family-name' : undefined,
      },
      {
        name: 'isHasNoLastName',
        label: 'page.book.label.flight_contact_has_no_lastname',
        locked,
        control: 'box',
      },
      {
        name: 'Dob',
        label: 'page.book.label.flight_contact_birthday',
        starred: true,
        locked,
        control: 'date',
        format: 'DD-MM-YYYY',
        placeholder: 'passengers.birthday.placeholder',
        likely: inYears(-typicalAge[type]),
      },
    ],
  };
}

function frequentFlyer(locked: boolean): Section {
  const label = 'page.book.label.flight_contact_freq_flyer_number_optional';
  return {
    heading: 'passengers.trail_miles',
    rows: [{ name: 'FreqFlayerNo', label, locked, control: 'code' }],
  };
}

function contact(locked: boolean): Section {
  const needed = { starred: true, locked };
  return {
    heading: 'page.book.label.flight_contact_details',
    note: 'page.book.label.flight_contact_details_desc',
    rows: [
      {
        ...needed,
        name: 'Email',
        label: 'page.book.label.flight_contact_details_email_address',
        control: 'email',
        autocomplete: 'email',
      },
      {
        ...needed,
        name: 'PhoneNoCode',
        above: 'page.book.label.flight_contact_details_phone_number',
        label: 'page.book.label.flight_contact_details_country_code',
        width: 'half',
        control: 'country',
      },
      {
        ...needed,
        name: 'PhoneNo',
        label: 'page.book.label.flight_contact_details_phone_number',
        width: 'half',
        control: 'digits',
        autocomplete: 'tel-national',
        placeholder: '81638xxx',
      },
    ],
  };
}

function documents(situation: Situation): Section {
  const { person, isAbroad, adults } = situation;
  const parent: Row = {
    name: 'AdtNumber',
    label: 'page.book.label.flight_contact_parent',
    starred: true,
    control: 'select',
    options: adults.map((adult, index) => ({ value: String(index), text: nameOf(adult) || `${index + 1}.` })),
  };
  return {
    heading: 'page.book.label.flight_contact_personal_info',
    rows: [
      ...(isAbroad ? documentsAbroad(situation) : documentsAtHome(situation)),
      ...(person.PaxType === 'INF' ? [parent] : []),
    ],
  };
}

function documentsAbroad({ manner }: Situation): Row[] {
  return [
    { name: 'DocNumberId', label: 'page.book.label.flight_contact_passport', control: 'code' },
    ...passport(manner.starsExpiryAbroad),
  ];
}

function documentsAtHome({ person, chooseDoctype }: Situation): Row[] {
  return [
    {
      name: 'DoctypeId',
      label: 'page.book.label.flight_contact_id',
      starred: true,
      control: 'select',
      options: documentTypes,
    },
    { name: 'isTnCAgree', label: 'passengers.terms', control: 'box' },
    {
      name: 'DocNumberId',
      label: 'page.book.label.flight_contact_no',
      starred: true,
      control: person.DoctypeId === 'P' ? 'code' : 'digits',
    },
    ...(chooseDoctype === 'P' ? passport(true) : []),
  ];
}

function passport(starsExpiry: boolean): Row[] {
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

const vaccine: Section = {
  heading: 'covid19.vaccine',
  hasInformation: true,
  rows: [{ name: 'DocNumber', label: 'covid19.vaccine', control: 'select', options: doses }],
};

function news(sender: string): Section {
  return {
    heading: 'page.book.label.flight_contact_new_promo',
    note: 'page.book.label.flight_contact_new_promo_desc',
    rows: [
      { name: 'isSkyvalePromo', label: sender, width: 'half', hasIcon: true, control: 'box' },
      {
        name: 'isValersMagazinePromo',
        label: 'passengers.news.magazine',
        width: 'half',
        hasIcon: true,
        control: 'box',
      },
    ],
  };
}
