import type { SportFeedPost, SportProgramme, SportUserDetails } from 'contract/sport';
import { Handover } from '../core/page-state/handover';

/** To the registration: what is joined, and by whom. */
export interface JoinHandover {
  valeSportInfo: SportProgramme;
  /** Undefined for a member whom the community doesn't know yet. */
  userIdValeSport?: number;
}

export const JOIN_HANDOVER = new Handover<JoinHandover>(['valeSportInfo']);

/** To the member's account with the community. */
export interface SportAccountHandover {
  userDetailsValeSport: SportUserDetails;
  /** The address of the member's picture. */
  imgProfilePicture: string;
}

export const SPORT_ACCOUNT_HANDOVER = new Handover<SportAccountHandover>(['userDetailsValeSport']);

/** To the page of one post, or of an event in a post's form. */
export interface FeedHandover {
  feedInfo: SportFeedPost;
}

/** The state of that page's entry in the history. */
export interface FeedEntry {
  /** "Feed", unless this says otherwise. */
  titlePage?: 'Event';
}

export const FEED_HANDOVER = new Handover<FeedHandover>(['feedInfo']);
