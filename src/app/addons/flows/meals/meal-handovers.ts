import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import type { MealChoiceHandover } from './items/item-kind';

// Where the traveller picks a segment, a passenger and then meals, each screen adds its keys to those before it:
// the way back finds its own again.
export const MEAL_SEGMENTS = new Handover<{ segments: AddOnSegment[] }>(['segments']);
export const MEAL_SEGMENT = new Handover<{ segment: AddOnSegment }>(['segment']);
export const MEAL_CHOICE = new Handover<MealChoiceHandover>(['segment', 'paxSsr', 'paxChoosen']);
