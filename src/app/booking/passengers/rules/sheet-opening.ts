import type { PaxContact } from 'contract/passengers';
import { reachedThrough } from './member-start';
import type { PassengerEntry } from './passenger-entry';

/** How a passenger's sheet begins. */
export interface SheetOpening {
  entry: PassengerEntry;
  /** The type of document that the sheet's rows start with. */
  chooseDoctypeFromEdit?: string | null;
  /** Whether "cancel" restores what was there before. */
  keepsCopy: boolean;
}

/** `withPassport`: the sheet comes back from choosing the country of a passport on a domestic trip. */
export type OpenEntry = (entry: PassengerEntry, contact: PaxContact, withPassport: boolean) => SheetOpening;

export const guestOpening: OpenEntry = (entry, _contact, withPassport) => {
  const before = entry.Doctype === '' ? '' : entry.DoctypeId;
  return { entry, chooseDoctypeFromEdit: withPassport ? 'P' : before, keepsCopy: true };
};

export const memberOpening: OpenEntry = (entry, contact, withPassport) => {
  if (entry.Doctype === '' && !withPassport) return { entry, keepsCopy: false };
  return guestOpening(reachedThrough(contact, entry), contact, withPassport);
};
