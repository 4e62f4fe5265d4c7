import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { isClosedToMinors } from '../../search/rules/party-rules';
import type { PassengerEntry } from '../rules/passenger-entry';

/** What a sheet edits: a passenger, or the few fields of a hotel's contact or guest. */
export type Person = Partial<PassengerEntry>;

/** In what the passenger sheet differs from step to step. */
export interface SheetManner {
  /** Locks the first passenger's fields: they are the member's, and changed only in the profile. */
  readonly locksFirstPassenger: boolean;
  /** An infant's sheet doesn't open before its adult can be chosen by name. */
  readonly infantWaitsForAdults: boolean;
  /** Every adult of the package for women is a "MRS". */
  readonly titlesLadies: boolean;
  readonly starsExpiryAbroad: boolean;
  readonly news: { readonly for: 'first' | 'everybody'; readonly name: string };
  /** Whether "Save" scrolls with the form. Otherwise, it stays in view. */
  readonly saveScrolls: boolean;
  /** Keeps the health statement for the extras. On other roads, it isn't needed any more. */
  readonly keepsHealthStatement?: true;
}

export const guestSheet: SheetManner = {
  locksFirstPassenger: false,
  infantWaitsForAdults: true,
  titlesLadies: false,
  starsExpiryAbroad: false,
  news: { for: 'first', name: 'passengers.news.airline' },
  saveScrolls: false,
};

export const festivalSheet: SheetManner = { ...guestSheet, keepsHealthStatement: true };

export const memberSheet: SheetManner = {
  locksFirstPassenger: true,
  infantWaitsForAdults: false,
  titlesLadies: true,
  starsExpiryAbroad: true,
  news: { for: 'everybody', name: 'passengers.news.members' },
  saveScrolls: true,
};

export interface Boxes {
  isHasNoLastName: boolean;
  isTnCAgree: boolean;
  isSkyvalePromo: boolean;
  isValersMagazinePromo: boolean;
}

/** All that a sheet's layout and rules depend on. */
export interface Situation {
  person: Person;
  boxes: Boxes;
  /** The type of document that the sheet has begun with, or that was chosen on it. */
  chooseDoctype?: string | null;
  manner: SheetManner;
  isFirst: boolean;
  isAbroad: boolean;
  isPaidWithMiles: boolean;
  asksVaccine: boolean;
  search?: Pick<FlightSearchRequest, 'Date' | 'ReturnDate' | 'RequestType'>;
  titles: readonly string[];
  adults: readonly PassengerEntry[];
  /** The dialling code of the booking's contact. */
  phoneCode: string;
  isBlackListed: boolean;
}

/** Whether a flight falls on the holiday that was closed to minors. */
export function touchesHoliday({ search }: Pick<Situation, 'search'>): boolean {
  return !!search && isClosedToMinors(search);
}
