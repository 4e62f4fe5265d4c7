/*
 * Builds the catalogue of dining and souvenir menus and the surprise events from short lists of
 * service codes. Names come from the service table and pictures from the drawings here, so a code
 * has to be known in both places. The menus and events are built once on loading, while the items
 * of an event are put together on request.
 */
import type { DiningMenu, SurpriseEvent, SurpriseEventItem } from '../../contract/addons.ts';
import { picture } from '../frame/addresses.ts';
import { findService } from './service-table.ts';

/** The drawings of the services in the catalogues. */
const drawings: Record<string, string> = {
  DXR1: 'dish-fruit',
  DXR2: 'dish-spring-rolls',
  DXR3: 'dish-juice',
  DXR4: 'dish-coffee',
  DXM1: 'dish-satay',
  DXM2: 'dish-rendang',
  DXM3: 'dish-chicken',
  DXS1: 'dish-chilli',
  DXS2: 'dish-pickles',
  DXS3: 'dish-soup',
  SVR1: 'aircraft-a320',
  SVR2: 'gift-pouch',
  SVR3: 'dish-coffee',
  SID1: 'dish-cake',
  SID2: 'gift-flowers',
  SID3: 'dish-chocolates',
};
const pictureOf = (ssrCode: string) => picture(drawings[ssrCode]!);

/**
 * Turns rows of name, description and codes into numbered categories. The first code also lends
 * the category its picture, so a row needs at least one code. Ids follow the order of the rows and
 * start at 1 again in each menu.
 */
function menu(
  categories: readonly [name: string, description: string, ...codes: string[]][],
): DiningMenu['subCategories'] {
  return categories.map(([name, description, ...codes], index) => ({
    id: index + 1,
    name,
    description,
    imgPath: pictureOf(codes[0]!),
    menuItems: codes.map((ssrCode) => ({
      ssrCode,
      name: findService(ssrCode)!.name,
      imgPath: pictureOf(ssrCode),
    })),
  }));
}

export const menus = {
  DEX: menu([
    ['Refreshment', 'To begin with', 'DXR1', 'DXR2', 'DXR3', 'DXR4'],
    ['Main Course', 'Freshly cooked', 'DXM1', 'DXM2', 'DXM3'],
    ['Sides', 'To go with it', 'DXS1', 'DXS2', 'DXS3'],
  ]),
  SOUVRA: menu([['Souvenirs', 'Delivered to your seat', 'SVR1', 'SVR2', 'SVR3']]),
};

const occasions = [
  {
    id: 1,
    name: 'Birthday',
    description: 'Celebrate above the clouds',
    drawing: 'surprise',
    items: ['SID1', 'SID3'],
  },
  {
    id: 2,
    name: 'Anniversary',
    description: 'For the two of you',
    drawing: 'two-travellers',
    items: ['SID2'],
  },
];

export const surpriseEvents: SurpriseEvent[] = occasions.map(({ id, name, description, drawing }) => ({
  id,
  name,
  description,
  urlImage: picture(drawing),
}));

export function surpriseItems(event: number): SurpriseEventItem[] {
  const since = '2026-01-01T00:00:00';
  // An unknown event finds no occasion and ends in an empty list, not in an error.
  const occasion = occasions.find(({ id }) => id === event);
  // Ids join event and position: event 1 gives 10 and 11, event 2 gives 20. An eleventh item of
  // event 1 would get 20 as well.
  return (occasion?.items ?? []).map((ssrCode, index) => ({
    id: event * 10 + index,
    eventId: event,
    name: findService(ssrCode)!.name,
    description: 'Served by the crew/With your card',
    ssrCode,
    urlImage: pictureOf(ssrCode),
    isActive: true,
    createdBy: 'Skyvale',
    createdDate: since,
    updatedBy: 'Skyvale',
    updatedDate: since,
  }));
}
