import { Handover } from '../core/page-state/handover';

/** What a sign-in leaves for the member's home. */
export interface SignedInHandover {
  /** The home offers once to activate the member programme. */
  isShowZVActivation: true;
}

export const SIGNED_IN_HANDOVER = new Handover<SignedInHandover>(['isShowZVActivation']);

/** What a screen may leave for the account page that it opens. */
export interface AccountEntryState {
  /** The part of the page that opens first. */
  currentSegment: string;
}

export const ACCOUNT_ENTRY = new Handover<AccountEntryState>(['currentSegment']);
