import { bookedSegments } from '../../../../travel/add-ons/build-segments';
import type { AddOnTrip } from '../../../flows/frame/add-on-trip';
import { rapidOffers } from '../../../flows/rapid/rapid-tests';
import type { AddOn } from '../../openers/flows';

export interface GridTile {
  addOn: AddOn;
  picture: string;
  /** A key, or a text as it is. */
  label: string;
  /** If absent, the tile is always offered. */
  isOffered?: (trip: AddOnTrip) => boolean;
  /** Whether it is offered is known only once the catalogues are there. */
  waitsForCatalogues?: true;
  /** Not sold on trips that need health documents. */
  pausedByCovid?: true;
}

/** All tiles that a grid can have, in their order. A hub shows those for which it has an opener. */
export const gridTiles: readonly GridTile[] = [
  { addOn: 'rapid', picture: 'doctor.png', label: 'Rapid Test', isOffered: offersRapidTest },
  { addOn: 'lounge', picture: 'lounge.png', label: 'page.manage.label.lounge', pausedByCovid: true },
  { addOn: 'baggage', picture: 'Baggage.png', label: 'page.manage.label.bag', pausedByCovid: true },
  { addOn: 'seat', picture: 'Pick-a-seat.png', label: 'page.manage.label.seat' },
  { addOn: 'meals', picture: 'Dine&Shop.png', label: 'page.manage.label.meal', pausedByCovid: true },
  {
    addOn: 'insurance',
    picture: 'Insurance.png',
    label: 'page.manage.label.ins',
    isOffered: ({ insurance }) => insurance.products.length > 0,
    waitsForCatalogues: true,
  },
  {
    addOn: 'souvra',
    picture: 'ole-ole.png',
    label: 'Souvra',
    isOffered: ({ souvraMenu }) => !!souvraMenu,
    waitsForCatalogues: true,
  },
];

export function offersRapidTest(trip: AddOnTrip): boolean {
  return rapidOffers(trip).some(Boolean);
}

/** Whether somebody has chosen the test, or the booking holds it. */
export function hasRapidTest({ journeys, booking }: AddOnTrip): boolean {
  const chosen = journeys.flatMap(({ segments }) => segments).flatMap(({ passenggers }) => passenggers);
  const booked = bookedSegments(booking).flatMap(({ paxSSRs }) => paxSSRs);
  return chosen.some(({ rapidTestSsr }) => rapidTestSsr) || booked.some(({ ssrCode }) => ssrCode === 'RPD');
}
