import type { PageTypeEnum } from '../../../../core/constants/enums';
import type { AddOnPassenger, AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import type { ItemOffer } from './meal-options';

type Question = readonly [header: string, message: string];

/** Items of which a passenger can tick any number. To change them, all have to be cancelled first. */
export interface ItemKind {
  title: string;
  /** The status of the event for the hub, and the name of the passenger's list. */
  status: string;
  lines: 'mealSsrCodes' | 'souvraSsrCodes';
  /** Whether to list items that can't be bought yet. */
  showsUnpriced: boolean;
  emptyScreen: PageTypeEnum;
  cancelQuestion: Question;
  /** Asked when nothing is ticked. */
  emptyQuestion: Question;
}

export interface MealChoiceHandover {
  segment: AddOnSegment;
  paxSsr: ItemOffer;
  /** One of the segment's own records. */
  paxChoosen: AddOnPassenger;
}
