/*
 * Defines what the surprise screens receive, and how that is taken from the add-on trip. Only the
 * first journey is handed over; the others merely decide whether a next flight follows.
 */
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { AddOnFlow } from '../frame/add-on-flow';
import type { SoldHere } from '../frame/add-on-trip';

export interface WonderaHandover {
  /** The segments of one journey. Surprises are served on the first. */
  segments: AddOnSegment[];
  selectedJourney: PaidJourneyKey;
  classFlight: string;
  isHaveNextFlight: boolean;
  sold?: readonly SoldHere[];
}

export const WONDERA_HANDOVER = new Handover<WonderaHandover>(['segments', 'selectedJourney']);

export const wonderaFlow: AddOnFlow<WonderaHandover> = {
  handover: WONDERA_HANDOVER,
  keys({ journeys, sold }) {
    // The trip must have at least one journey, since the first is read unchecked.
    const { segments, key, classFlight } = journeys[0]!;
    // With two journeys `isHaveNextFlight` is true, and saving exits with 'NEXTFLIGHT'. With one
    // it exits with 'MMB'.
    return { segments, selectedJourney: key, classFlight, isHaveNextFlight: journeys.length > 1, sold };
  },
};
