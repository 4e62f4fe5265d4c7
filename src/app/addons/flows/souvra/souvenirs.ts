/*
 * Narrows the airline's offer to souvenirs, leaves out those already held, and finds the lowest
 * price among them. The segments keep their number and order throughout, so that a position still
 * means the same flight.
 */
import type { DiningMenu, SsrAvailabilityResponse } from 'contract/addons';
import { priceOf } from '../../../travel/add-ons/offers';
import type { ItemOffer } from '../meals/items/meal-options';

/** Finds the souvenirs in an offer by the catalogue's first category, which also has their pictures. */
export function souvenirsIn(offer: SsrAvailabilityResponse | null, catalogue: DiningMenu | null): ItemOffer {
  // Without a catalogue or a category there are no items, so each segment ends up with an empty
  // list.
  const items = catalogue?.subCategories[0]?.menuItems ?? [];
  return {
    ssrSegments: (offer?.ssrSegments ?? []).map(({ availablePaxSsrList }) => ({
      availablePaxSsrList: availablePaxSsrList.flatMap((entry) => {
        const item = items.find(({ ssrCode }) => ssrCode === entry.ssrCode);
        return item ? [{ ...entry, ssrImageUrl: item.imgPath }] : [];
      }),
    })),
  };
}

/**
 * Compares by code alone, so the caller must pass just the services of the passenger concerned.
 */
export function withoutHeld({ ssrSegments }: ItemOffer, held: readonly { ssrCode: string }[]): ItemOffer {
  return {
    ssrSegments: ssrSegments.map(({ availablePaxSsrList }) => ({
      availablePaxSsrList: availablePaxSsrList.filter(
        (entry) => !held.some(({ ssrCode }) => ssrCode === entry.ssrCode),
      ),
    })),
  };
}

/** Rupiah; 0 where nothing has a fee. */
export function getLowFare({ ssrSegments }: ItemOffer): number {
  const prices = ssrSegments
    .flatMap(({ availablePaxSsrList }) => availablePaxSsrList)
    .flatMap((entry) => priceOf(entry) ?? []);
  // Math.min without arguments would give Infinity.
  return prices.length ? Math.min(...prices) : 0;
}
