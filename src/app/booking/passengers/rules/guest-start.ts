/*
 * Provides what a booking without a member starts from: a contact with a fixed address, and one
 * blank entry for each traveller.
 */
import type { PaxContact } from 'contract/passengers';
import type { PaxCounts } from '../../../travel/search/flight-search-request';
import { blankEntries, type PassengerEntry } from './passenger-entry';

/** Guests aren't asked where they live, but the reservation system wants an address. */
export const guestContact: PaxContact = {
  Email: '',
  Title: '',
  FirstName: '',
  LastName: '',
  PhoneNoCode: '',
  PhoneNo: '',
  Phone: '',
  City: 'JKT',
  State: 'JKT',
  ZipCode: '1111',
  Country: 'ID',
  Address: 'JKT',
  CorpInfo: '',
  FullName: '',
  CustomerNumber: '',
};

export function guestEntries(party: PaxCounts): PassengerEntry[] {
  // Spreading false adds nothing, so the e-mail and dialling code go to the first entry alone, and
  // the empty birthday to infants alone.
  return blankEntries(party).map((entry, index) => ({
    ...entry,
    ...(index === 0 && { Email: '', AreaCode: null }),
    ...(entry.PaxType === 'INF' && { Dob: '' }),
  }));
}
