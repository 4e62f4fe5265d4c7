/*
 * Collects what the Souvra page needs from the trip: the segments, the souvenirs on offer and the
 * services already booked.
 */
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import type { AddOnFlow } from '../frame/add-on-flow';
import type { ItemOffer } from '../meals/items/meal-options';
import { souvenirsIn } from './souvenirs';

export interface SouvraHandover {
  /** All of the journey's segments. */
  segment: AddOnSegment[];
  menuSouvra: ItemOffer;
  /** The services in the booking, by segment. */
  paxSSRs: { passengerNumber: number; ssrCode: string }[][];
}

export const souvraFlow: AddOnFlow<SouvraHandover> = {
  handover: new Handover<SouvraHandover>(['segment', 'menuSouvra']),
  keys({ journeys, souvraMenu, booking }) {
    // The first journey to serve. Its index, not its position here, finds it in the booking.
    const { index, segments, offer } = journeys[0]!;
    // The store looks these up by segment position, so their order has to match that of segments.
    const booked = booking.bookingInfo.booking.journeys[index]!.segments;
    return {
      segment: segments,
      menuSouvra: souvenirsIn(offer, souvraMenu),
      paxSSRs: booked.map(({ paxSSRs }) => paxSSRs),
    };
  },
};
