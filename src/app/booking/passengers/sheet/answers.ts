import type { Person } from './situation';

// What the passenger sheet closes with, by its role. "cancel" brings the record itself.

/** "confirm" */
export interface Confirmed {
  pax: Person;
  isSkyvalePromo: boolean;
  isSkyvalePartnerPromo: boolean;
}

export type CountryField = 'DocIssue' | 'Nationality' | 'PhoneNoCode';

/** "showcountry", and "showcountryTypeP" for a passport on a domestic trip: the opener lets the traveller choose. */
export interface CountryWanted {
  Datapax: Person;
  code: CountryField;
}

/** "notvalid": the adults must be filled in before this infant. */
export interface NotValid {
  error: 'INF_PAX';
  errorMessage: string;
}
