import { Handover } from '../../core/page-state/handover';

/** The hand-over of a member's lists to "/flight/itinerary". */
export interface ChosenBooking {
  recordLocator: string;
  /** The list that it was chosen from. */
  prev?: string;
}

export const CHOSEN_BOOKING = new Handover<ChosenBooking>(['recordLocator']);
