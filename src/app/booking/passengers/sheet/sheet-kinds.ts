/*
 * Maps each type of sheet to its heading, its rows, its rules and the way faults are reported.
 * Whoever opens a sheet can thus handle all types alike: pick the kind, ask it for sections with
 * the current situation, and check that situation against the rules. The two hotel sheets share
 * one list of rows and one set of rules, while the festival sheets have their own for passenger
 * and contact.
 */
import { festivalContact, festivalPassenger } from './festival-layout';
import { festivalContactRules, festivalPassengerRules } from './festival-rules';
import { passengerSections } from './passenger-layout';
import type { Row, Section } from './rows';
import { hotelRules, passengerRules, type SheetRule } from './sheet-rules';
import type { Situation } from './situation';

export type SheetType = 'PAX' | 'CONTACT-HOTEL' | 'PAX-HOTEL' | 'CONTACT-FESTIVAL' | 'PAX-FESTIVAL';

export interface SheetKind {
  /** The key of a small sheet's heading. A sheet without one has a page's header, with a back button. */
  readonly heading?: string;
  /** Whether the type of passenger is shown with that heading. */
  readonly namesType?: true;
  /**
   * A function, because a layout may depend on the person and the trip, and can change while the
   * sheet is open. Kinds with fixed rows ignore the argument.
   */
  sections(situation: Situation): Section[];
  readonly rules: readonly SheetRule[];
  /** How broken rules are reported. In both cases, the first faulty field gets the focus. */
  readonly tells: 'marks' | 'alert';
}

/**
 * The value is stored without the full stop and shown with it: "Mr" appears as "Mr.".
 */
const titlelist = ['Mr', 'Mrs', 'Ms'].map((value) => ({ value, text: `${value}.` }));

/**
 * The area code is typed as digits into the person's own record, unlike the dialling code on the
 * passenger sheet, which is picked as a country and belongs to the contact.
 */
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
    called: 'page.register.label.phone',
    width: 'rest',
    control: 'digits',
    autocomplete: 'tel-national',
    placeholder: '81638xxx',
  },
  { name: 'Email', label: 'page.register.label.email', control: 'email', autocomplete: 'email' },
];

/**
 * The Record type makes the compiler demand an entry for each sheet type, so a new type cannot be
 * added without its rows and rules. Only PAX has no heading, and so gets the page's header.
 */
export const sheetKinds: Record<SheetType, SheetKind> = {
  PAX: { sections: passengerSections, rules: passengerRules, tells: 'marks' },
  'CONTACT-HOTEL': {
    heading: 'page.book.label.flight_contact_booking_contact',
    sections: () => [{ rows: hotelRows }],
    rules: hotelRules,
    tells: 'marks',
  },
  'PAX-HOTEL': {
    heading: 'passengers.hotel.guest',
    namesType: true,
    // The note about the name is added to a copy of the row. Changing the shared row itself would
    // show the note on the contact's sheet too.
    sections: () => [
      {
        rows: hotelRows.map((row) =>
          row.name === 'FirstName' ? { ...row, above: 'passengers.hotel.name_note' } : row,
        ),
      },
    ],
    rules: hotelRules,
    tells: 'marks',
  },
  'CONTACT-FESTIVAL': {
    heading: 'page.book.label.flight_contact_booking_contact',
    sections: () => festivalContact,
    rules: festivalContactRules,
    tells: 'alert',
  },
  'PAX-FESTIVAL': {
    heading: 'page.book.label.flight_contact_passenger',
    namesType: true,
    sections: festivalPassenger,
    rules: festivalPassengerRules,
    tells: 'alert',
  },
};
