import type { DiningMenu, SurpriseEvent, SurpriseEventItem } from '../../contract/addons.ts';
import { picture } from '../frame/addresses.ts';
import { findService } from './service-table.ts';

function menu(
  categories: readonly [name: string, description: string, ...codes: string[]][],
): DiningMenu['subCategories'] {
  return categories.map(([name, description, ...codes], index) => ({
    id: index + 1,
    name,
    description,
    imgPath: picture(`menu-${codes[0]!}`),
    menuItems: codes.map((ssrCode) => ({
      ssrCode,
      name: findService(ssrCode)!.name,
      imgPath: picture(`menu-${ssrCode}`),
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
  { id: 1, name: 'Birthday', description: 'Celebrate above the clouds', items: ['SID1', 'SID3'] },
  { id: 2, name: 'Anniversary', description: 'For the two of you', items: ['SID2'] },
];

export const surpriseEvents: SurpriseEvent[] = occasions.map(({ id, name, description }) => ({
  id,
  name,
  description,
  urlImage: picture(`event-${id}`),
}));

export function surpriseItems(event: number): SurpriseEventItem[] {
  const since = '2026-01-01T00:00:00';
  const occasion = occasions.find(({ id }) => id === event);
  return (occasion?.items ?? []).map((ssrCode, index) => ({
    id: event * 10 + index,
    eventId: event,
    name: findService(ssrCode)!.name,
    description: 'Served by the crew/With your card',
    ssrCode,
    urlImage: picture(`menu-${ssrCode}`),
    isActive: true,
    createdBy: 'Skyvale',
    createdDate: since,
    updatedBy: 'Skyvale',
    updatedDate: since,
  }));
}
