/*
 * Derives what a hotel offers from its stars alone, by comparing them with the least number that
 * each facility asks for. One table serves both the list of groups and the facilities of a hotel,
 * so their ids agree; a second, shorter one covers the rooms. Both are constant, and each call
 * builds new lists from them.
 */
import type { FacilityGroup, HotelFacility, HotelText } from '../../contract/hotel.ts';
import { picture } from '../frame/addresses.ts';
import type { Hotel } from './houses.ts';

interface Group {
  name: HotelText;
  /**
   * The name of a drawing, which `picture` turns into a path: "meal" becomes
   * "/public/assets/meal.png".
   */
  sign: string;
  /** English, Indonesian, and the least number of stars of a hotel that has it. */
  facilities: readonly [en: string, id: string, stars: number][];
}

/** The groups by their ids. */
const groups: Readonly<Record<number, Group>> = {
  1: {
    name: { en: 'Internet', id: 'Internet' },
    sign: 'hotel-internet',
    facilities: [
      ['Free Wi-Fi in all rooms', 'Wi-Fi gratis di semua kamar', 1],
      ['Internet point', 'Komputer dengan internet', 3],
    ],
  },
  2: {
    name: { en: 'Food and drink', id: 'Makanan dan minuman' },
    sign: 'meal',
    facilities: [
      ['Restaurant', 'Restoran', 2],
      ['Bar', 'Bar', 4],
      ['Room service', 'Layanan kamar', 3],
      ['Breakfast buffet', 'Sarapan prasmanan', 2],
    ],
  },
  3: {
    name: { en: 'Pool and beach', id: 'Kolam dan pantai' },
    sign: 'hotel-swimming',
    facilities: [
      ['Outdoor pool', 'Kolam renang terbuka', 4],
      ["Children's pool", 'Kolam renang anak', 4],
      ['Sun loungers', 'Kursi berjemur', 4],
    ],
  },
  4: {
    name: { en: 'Parking', id: 'Parkir' },
    sign: 'hotel-parking',
    facilities: [
      ['Free parking', 'Parkir gratis', 1],
      ['Valet parking', 'Layanan parkir valet', 5],
    ],
  },
  5: {
    name: { en: 'Front desk', id: 'Resepsionis' },
    sign: 'passenger-service',
    facilities: [
      ['Open 24 hours', 'Buka 24 jam', 2],
      ['Luggage storage', 'Penitipan bagasi', 1],
      ['Laundry', 'Binatu', 2],
      ['Concierge', 'Concierge', 5],
    ],
  },
  6: {
    name: { en: 'Transport', id: 'Transportasi' },
    sign: 'transport',
    facilities: [
      ['Airport transfer', 'Antar-jemput bandara', 3],
      ['Motorbike hire', 'Sewa sepeda motor', 2],
    ],
  },
  7: {
    name: { en: 'Wellness', id: 'Kebugaran' },
    sign: 'hotel-wellness',
    facilities: [
      ['Gym', 'Pusat kebugaran', 4],
      ['Spa', 'Spa', 4],
      ['Sauna', 'Sauna', 5],
    ],
  },
  8: {
    name: { en: 'Meetings', id: 'Pertemuan' },
    sign: 'office',
    facilities: [
      ['Meeting rooms', 'Ruang rapat', 3],
      ['Ballroom', 'Ballroom', 5],
    ],
  },
  9: {
    name: { en: 'Families', id: 'Keluarga' },
    sign: 'friends',
    facilities: [
      ['Cots on request', 'Tempat tidur bayi atas permintaan', 3],
      ['Playground', 'Taman bermain', 4],
    ],
  },
};

/**
 * Lists every group, even those in which a given hotel has nothing. `Object.entries` returns the
 * ids as text, in ascending order.
 */
export const facilityGroups: readonly FacilityGroup[] = Object.entries(groups).map(
  ([id, { name, sign }]) => ({ id, name, iconUrl: picture(sign) }),
);

export function facilitiesOf({ stars }: Hotel): HotelFacility[] {
  // The id becomes a number here but is text in `facilityGroups`, so convert one before comparing.
  // Three stars get the restaurant, room service and breakfast from group 2, but not the bar,
  // which needs four; group 3 adds nothing.
  return Object.entries(groups).flatMap(([groupId, { facilities }]) =>
    facilities
      .filter(([, , from]) => from <= stars)
      .map(([en, id]) => ({ groupId: Number(groupId), name: { en, id } })),
  );
}

/**
 * The last value is again the least number of stars.
 */
const inTheRoom: readonly [sign: string, HotelText, stars: number][] = [
  ['hotel-cooling', { en: 'Air conditioning', id: 'AC' }, 1],
  ['hotel-bath', { en: 'Private bathroom', id: 'Kamar mandi dalam' }, 1],
  ['entertainment', { en: 'Television', id: 'Televisi' }, 2],
  ['padlock', { en: 'Safe', id: 'Brankas' }, 3],
  ['restaurant', { en: 'Coffee and tea', id: 'Kopi dan teh' }, 3],
];

/**
 * Unlike `facilitiesOf`, this returns names in one language, chosen by the caller.
 */
export function roomFacilities(
  { stars }: Hotel,
  language: keyof HotelText,
): { icon: string; name: string }[] {
  // Two stars pass the limits 1, 1 and 2, so the safe and the coffee are left out. The order of
  // the table is kept.
  return inTheRoom
    .filter(([, , from]) => from <= stars)
    .map(([sign, name]) => ({ icon: picture(sign), name: name[language] }));
}
