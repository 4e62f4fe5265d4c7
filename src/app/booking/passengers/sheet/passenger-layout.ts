/*
 * Lays out the full passenger sheet as sections: identity, frequent flyer number, contact details,
 * documents, vaccination and news. The situation decides which sections appear and which rows they
 * hold. One lock, worked out at the top, is handed to the sections about who the person is and how
 * to reach them; the documents stay open to change. Rows named after a draft field edit the
 * person's record, and the box rows stand for the separate boxes of the situation.
 */
import { paxTypeDesc } from '../rules/passenger-entry';
import {
  birthday,
  documentNumber,
  documentType,
  doses,
  parent,
  passport,
  passportNumber,
  sex,
} from './common-rows';
import type { Row, Section } from './rows';
import type { Situation } from './situation';

/** The sheet of one passenger, from top to bottom. */
export function passengerSections(situation: Situation): Section[] {
  const { person, manner, isFirst, asksVaccine } = situation;
  // Only the first passenger can be locked, and only if the manner of the sheet asks for it.
  const locked = isFirst && manner.locksFirstPassenger;
  // Contact details are asked of the first passenger alone. The vaccine section needs both the
  // situation's wish and an adult; a person whose type is unset does not get it, though the
  // identity section treats them as an adult.
  return [
    identity(situation, locked),
    frequentFlyer(locked),
    ...(isFirst ? [contact(locked)] : []),
    documents(situation),
    ...(asksVaccine && person.PaxType === 'ADT' ? [vaccine] : []),
    ...(isFirst || manner.news.for === 'everybody' ? [news(manner.news.name)] : []),
  ];
}

/**
 * The last name is also locked while the box for having none is ticked, because the record then
 * repeats the first name there, and typed text would be overwritten.
 */
function identity({ person, boxes, titles, isFirst }: Situation, locked: boolean): Section {
  const type = person.PaxType ?? 'ADT';
  // Spread at the start of a row, so that what follows can override it, as the last name does with
  // its own lock.
  const needed = { starred: true, locked, width: 'half' } as const;
  // The package for women gives a title that the airline's list may write otherwise.
  const offered = new Set([...titles, ...(person.Title ? [person.Title] : [])]);
  // The set drops a title that is already in the list. With "Mr" and "Mrs" offered, a person
  // titled "MRS" gets three options, since the spelling differs, and the select can still show the
  // current value.
  return {
    heading: paxTypeDesc[type],
    note: 'page.book.label.flight_contact_type_desc',
    rows: [
      type === 'INF'
        ? sex
        : {
            name: 'Title',
            label: 'page.book.label.flight_contact_title',
            starred: true,
            locked,
            control: 'select',
            options: [...offered].map((text) => ({ value: text, text })),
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
      { ...birthday(type), locked },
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

/**
 * Abroad a passport is the only document, so there is no choice of type. An infant's adult is
 * asked for here on either kind of trip.
 */
function documents(situation: Situation): Section {
  const { person, isAbroad, adults } = situation;
  return {
    heading: 'page.book.label.flight_contact_personal_info',
    rows: [
      ...(isAbroad ? documentsAbroad(situation) : documentsAtHome(situation)),
      ...(person.PaxType === 'INF' ? [parent(adults)] : []),
    ],
  };
}

function documentsAbroad({ manner }: Situation): Row[] {
  return [passportNumber, ...passport(manner.starsExpiryAbroad)];
}

/**
 * The keyboard for the number follows the type in the record, and an unset type gives digits. The
 * passport's country and expiry follow the type chosen for the sheet instead, and here the expiry
 * has its star.
 */
function documentsAtHome({ person, chooseDoctype }: Situation): Row[] {
  return [
    documentType,
    { name: 'isTnCAgree', label: 'passengers.terms', control: 'box' },
    documentNumber(person.DoctypeId),
    ...(chooseDoctype === 'P' ? passport(true) : []),
  ];
}

/**
 * The dose count is kept in DocNumber, while the identity document's number is in DocNumberId.
 * When the count changes, the draft also sets Doctype to "COV".
 */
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
