import type { QuickbookContact, QuickbookPaxEntry } from '../rules/party';

// The sheet's answers by its role. With "cancel", it returns the passengers.

/** "confirm" */
export interface PartyConfirmed {
  contact: QuickbookContact;
  pax: QuickbookPaxEntry[];
  isSpamPromo: boolean;
  isJoinTopSpender: boolean;
}

/** "showcountry", and "showcountryTypeP" for a passport on a domestic trip: the opener lets the traveller choose. */
export interface CountryWanted {
  paxIndex: number;
  code: 'DocIssue' | 'Nationality';
}
