// States for navigations to a member's pages, which read them through `injectEntryState`.

/** After a sign-in. */
export interface SignedInEntry {
  /** Whether the home page offers, once, to activate the member programme. */
  isShowZVActivation?: boolean;
}

/** To the account page. */
export interface AccountEntry {
  /** The part of the page that opens first. */
  currentSegment?: 'account' | 'miles' | 'profile';
}
