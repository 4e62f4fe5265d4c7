/*
 * Holds the kinds of room and the rates at which they are sold, and picks the kinds that a hotel
 * has. Both carry factors, which the hotel desk multiplies with the hotel's price before it
 * rounds. A Deluxe King at the flexible rate costs 1.3 * 1.17 = 1.521 times the simplest room, so
 * 800,000 becomes 1,217,000.
 */
import type { HotelText } from '../../contract/hotel.ts';
import type { Building, Hotel } from './houses.ts';

export interface RoomType {
  id: string;
  name: HotelText;
  bed: HotelText;
  squareMetres: number;
  guests: number;
  /** Multiplies the price of the simplest room. */
  price: number;
  /** The number of such rooms in a hotel. */
  count: number;
  /**
   * Left out, the room is offered as non-smoking only.
   */
  isSmokingAllowed?: boolean;
  picture: 'twin' | 'double' | 'suite' | 'villa';
  /** The hotels that have such rooms, by their stars and kind of building. */
  stars: [from: number, to: number];
  /**
   * Left out, the stars alone decide.
   */
  buildings?: readonly Building[];
}

const double: HotelText = { en: '1 double bed', id: '1 tempat tidur ganda' };
const king: HotelText = { en: '1 king bed', id: '1 tempat tidur king' };
const twin: HotelText = { en: '2 single beds', id: '2 tempat tidur single' };

/**
 * The order is the one that `roomsOf` promises, so a new kind belongs at the place of its price.
 * Ids must be unique, as the desk finds an offer by room id and rate code.
 */
const roomTypes: readonly RoomType[] = [
  {
    id: 'STD',
    name: { en: 'Standard Room', id: 'Kamar Standar' },
    ...{ bed: double, squareMetres: 16, guests: 2, price: 1, count: 9, picture: 'double', stars: [1, 3] },
  },
  {
    id: 'TWN',
    name: { en: 'Superior Twin', id: 'Kamar Superior Twin' },
    ...{ bed: twin, squareMetres: 22, guests: 2, price: 1.12, count: 8, picture: 'twin', stars: [2, 4] },
    isSmokingAllowed: true,
  },
  {
    id: 'DLX',
    name: { en: 'Deluxe King', id: 'Kamar Deluxe King' },
    ...{ bed: king, squareMetres: 30, guests: 2, price: 1.3, count: 8, picture: 'double', stars: [3, 5] },
  },
  {
    id: 'FAM',
    name: { en: 'Family Room', id: 'Kamar Keluarga' },
    bed: { en: '1 king bed and 2 single beds', id: '1 tempat tidur king dan 2 single' },
    ...{ squareMetres: 40, guests: 4, price: 1.75, count: 4, picture: 'twin', stars: [3, 5] },
  },
  {
    id: 'STE',
    name: { en: 'Garden Suite', id: 'Suite Taman' },
    ...{ bed: king, squareMetres: 54, guests: 3, price: 2.3, count: 3, picture: 'suite', stars: [4, 5] },
  },
  {
    id: 'VIL',
    name: { en: 'Villa with a Pool', id: 'Vila dengan Kolam Renang' },
    ...{ bed: king, squareMetres: 96, guests: 4, price: 3.4, count: 2, picture: 'villa', stars: [4, 5] },
    buildings: ['resort', 'villas'],
  },
];

/** From the simplest up. */
export function roomsOf({ stars, building }: Hotel): RoomType[] {
  // Both ends of the range count. A resort with four stars gets every kind but the Standard Room,
  // a tower with four stars also lacks the villa, and a house with one star has the Standard Room
  // alone. The room objects are passed on uncopied, and the desk matches sales by them.
  return roomTypes.filter(
    ({ stars: [from, to], buildings }) =>
      from <= stars && stars <= to && (!buildings || buildings.includes(building)),
  );
}

/** A room is sold alone, or for more with breakfast and the right to cancel. */
export interface Rate {
  code: string;
  price: number;
  breakfast: boolean;
  /**
   * Decides both the refund and the cancellation text of an offer.
   */
  isFlexible: boolean;
}

export const rates: readonly Rate[] = [
  { code: 'BASIC', price: 1, breakfast: false, isFlexible: false },
  { code: 'FLEX', price: 1.17, breakfast: true, isFlexible: true },
];
