import { passengerSections } from './passenger-layout';
import type { Row, Section } from './rows';
import { hotelRules, passengerRules, type SheetRule } from './sheet-rules';
import type { Situation } from './situation';

export type SheetType = 'PAX' | 'CONTACT-HOTEL' | 'PAX-HOTEL';

export interface SheetKind {
  /** The key of a small sheet's name. Without one the sheet has a page's header, and its way back. */
  readonly heading?: string;
  /** The type of passenger stands beside that name. */
  readonly namesType?: true;
  sections(situation: Situation): Section[];
  readonly rules: readonly SheetRule[];
  readonly showsMarks: boolean;
}

const titlelist = ['Mr', 'Mrs', 'Ms'].map((value) => ({ value, text: `${value}.` }));

const hotelRows: Row[] = [
  { name: 'Title', label: 'page.register.label.user_title', control: 'select', options: titlelist },
  {
    name: 'FirstName',
    label: 'page.register.label.firstname',
    width: 'half',
    control: 'name',
    autocomplete: 'given-name',
  },
  {
    name: 'LastName',
    label: 'page.register.label.lastname',
    width: 'half',
    control: 'name',
    autocomplete: 'family-name',
  },
  {
    name: 'AreaCode',
    label: 'passengers.hotel.area_code',
    width: 'quarter',
    control: 'digits',
    autocomplete: 'tel-country-code',
    placeholder: '62',
  },
  {
    name: 'PhoneNo',
    label: 'page.register.label.phonenumber',
    width: 'rest',
    control: 'digits',
    autocomplete: 'tel-national',
    placeholder: '81638xxx',
  },
  { name: 'Email', label: 'page.register.label.email', control: 'email', autocomplete: 'email' },
];

export const sheetKinds: Record<SheetType, SheetKind> = {
  PAX: { sections: passengerSections, rules: passengerRules, showsMarks: true },
  'CONTACT-HOTEL': {
    heading: 'page.book.label.flight_contact_booking_contact',
    sections: () => [{ rows: hotelRows }],
    rules: hotelRules,
    showsMarks: false,
  },
  'PAX-HOTEL': {
    heading: 'passengers.hotel.guest',
    namesType: true,
    sections: () => [
      {
        rows: hotelRows.map((row) =>
          row.name === 'FirstName' ? { ...row, above: 'passengers.hotel.name_note' } : row,
        ),
      },
    ],
    rules: hotelRules,
    showsMarks: false,
  },
};
