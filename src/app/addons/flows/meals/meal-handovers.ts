import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import type { MealChoiceHandover } from './items/item-kind';

// For screens on which a segment, a passenger and then meals are chosen. Each screen adds its keys to those
// before it, so that they are still there on the way back.
export const MEAL_SEGMENTS = new Handover<{ segments: AddOnSegment[] }>(['segments']);
export const MEAL_SEGMENT = new Handover<{ segment: AddOnSegment }>(['segment']);
export const MEAL_CHOICE = new Handover<MealChoiceHandover>(['segment', 'paxSsr', 'paxChoosen']);
