import { Handover } from '../../core/page-state/handover';

/** What a member's lists leave for "/flight/itinerary". */
export interface ChosenBooking {
  recordLocator: string;
  /** The list that it was chosen from. */
  prev?: string;
}

export const CHOSEN_BOOKING = new Handover<ChosenBooking>(['recordLocator']);
