// What a navigation to a member's page may say in its entry in the history: see `injectEntryState`.

/** A sign-in. */
export interface SignedInEntry {
  /** The home offers once to activate the member programme. */
  isShowZVActivation?: boolean;
}

/** The account page. */
export interface AccountEntry {
  /** The part of the page that opens first. */
  currentSegment?: 'account' | 'miles' | 'profile';
}
