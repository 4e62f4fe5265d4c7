/*
 * Turns the data of a claim into the start values of the passenger step: one function for the
 * passengers, one for the contact. Both lay the claim's values over blank defaults.
 */
import type { BnvClaim } from 'contract/promo';
import type { PaxContact } from 'contract/passengers';
import { guestContact } from '../../../booking/passengers/rules/guest-start';
import { blankEntries, type PassengerEntry } from '../../../booking/passengers/rules/passenger-entry';
import type { PaxCounts } from '../../../travel/search/flight-search-request';

type Claim = BnvClaim['data'];

/** Returns the passengers' entries. Only adults get the name of the claim: the ticket is for nobody else. */
export function claimedEntries(party: PaxCounts, { paxInfo, contactInfo }: Claim): PassengerEntry[] {
  const { firstName, lastName, title } = paxInfo.name;
  return blankEntries(party).map((entry): PassengerEntry => {
    // Infants start without a title and birthday. Other passengers who aren't adults keep the
    // blank entry as it is.
    if (entry.PaxType === 'INF') return { ...entry, Title: '', Dob: '' };
    if (entry.PaxType !== 'ADT') return entry;
    return {
      ...entry,
      FirstName: firstName,
      LastName: lastName,
      Title: title,
      Nationality: paxInfo.nationality,
      Address1: contactInfo.address,
      TripPurpose: '',
      LastTrip: 'no trip',
    };
  });
}

/**
 * Uses the name in contactInfo, while the entries use the one in paxInfo, so the two may differ.
 * The number goes into both phone fields, without the country code.
 */
export function claimedContact({ contactInfo }: Claim): PaxContact {
  const { name, email, phone } = contactInfo;
  return {
    ...guestContact,
    Title: name.title,
    FirstName: name.firstName,
    LastName: name.lastName,
    FullName: `${name.firstName} ${name.lastName}`,
    Email: email,
    PhoneNoCode: '62',
    PhoneNo: phone,
    Phone: phone,
  };
}
