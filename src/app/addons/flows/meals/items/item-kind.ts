import type { PageTypeEnum } from '../../../../core/constants/enums';
import type { AddOnPassenger, AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import type { ItemOffer } from './meal-options';

type Question = readonly [header: string, message: string];

/** Something of which one passenger at a time ticks any number, and changes them by cancelling them all. */
export interface ItemKind {
  title: string;
  /** The name under which a hub hears of it, and the passenger's list that holds it. */
  status: string;
  lines: 'mealSsrCodes' | 'souvraSsrCodes';
  /** What can't be bought yet has a row too. */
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
