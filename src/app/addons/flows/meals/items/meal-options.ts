import type { AvailableSsr } from 'contract/addons';
import { type AddOnItem, type AddOnPassenger, oneOf } from '../../../../travel/add-ons/add-on-segment';
import { priceOf } from '../../../../travel/add-ons/offers';

/** An answer of the airline. Meals have no `ssrImageUrl`: their pictures are named after their codes. */
export interface ItemOffer {
  ssrSegments: { availablePaxSsrList: (AvailableSsr & { ssrImageUrl?: string })[] }[];
}

export interface MealOption {
  ssrCode: string;
  name: string;
  /** Rupiah; 0 for what is listed but can't be bought. */
  price: number;
  srcImgLg: string;
  srcImgSm: string;
}

/** The items of an offer's first segment that the passenger hasn't bought, in the airline's order. */
export function optionsOf(
  offer: ItemOffer,
  { mealBought }: Pick<AddOnPassenger, 'mealBought'>,
): MealOption[] {
  return (offer.ssrSegments[0]?.availablePaxSsrList ?? [])
    .filter(({ ssrCode }) => !mealBought.includes(ssrCode))
    .map((entry) => ({
      ssrCode: entry.ssrCode,
      name: entry.ssrName,
      price: priceOf(entry) ?? 0,
      srcImgLg: entry.ssrImageUrl ?? `public/assets/imgs/meals/${entry.ssrCode}.svg`,
      srcImgSm: entry.ssrImageUrl ?? `public/assets/imgs/meals/small/s-${entry.ssrCode}.svg`,
    }));
}

/** The ticked options, in the list's order, as a passenger's record holds them. */
export function linesOf(options: readonly MealOption[], ticked: readonly string[]): AddOnItem[] {
  return options
    .filter(({ ssrCode }) => ticked.includes(ssrCode))
    .map(({ ssrCode, price }) => oneOf(ssrCode, price));
}
