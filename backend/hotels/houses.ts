/*
 * Builds the stock of hotels once, when the module loads, by pairing cities with the chains that
 * suit their setting. Prices, addresses and positions are varied around the chain's and city's
 * values. The lookup by id hands out the same objects as the list, which matters because the hotel
 * desk compares hotels by identity when it counts sales.
 */
import { Random } from '../frame/random.ts';
import { type HotelCity, hotelCities, type Setting } from './cities.ts';

/** The kind of building, which decides a hotel's pictures. */
export type Building = 'tower' | 'resort' | 'villas' | 'heritage' | 'inn';

export interface Hotel {
  id: number;
  name: string;
  city: HotelCity;
  building: Building;
  stars: number;
  /** Rupiah for a night in the simplest room, before seasons and weekends. */
  price: number;
  address: string;
  coordinates: [longitude: number, latitude: number];
  /** Whether it never has a free room, so that anybody can try that. */
  isAlwaysFull: boolean;
}

/** The hotel chains. Each has a hotel in every city with one of its settings, named after chain and city. */
const chains: readonly [name: string, Building, stars: number, price: number, ...settings: Setting[]][] = [
  ['Kenanga Suites', 'tower', 4, 785_000, 'beach', 'town'],
  ['Pantai Senja Resort', 'resort', 5, 1_850_000, 'beach'],
  ['Cempaka Inn', 'inn', 2, 265_000, 'beach', 'town', 'hills'],
  ['Rumah Teduh', 'heritage', 3, 495_000, 'town', 'hills', 'beach'],
  ['Bukit Embun Villas', 'villas', 5, 2_350_000, 'hills', 'beach'],
  ['Hotel Layar Putih', 'resort', 4, 1_120_000, 'beach'],
  ['Grand Damar', 'tower', 5, 1_390_000, 'town'],
  ['Wisma Melati', 'inn', 1, 175_000, 'town', 'hills', 'beach'],
  ['Pendopo Jati', 'heritage', 4, 860_000, 'town', 'hills'],
  ['Lembah Pinus', 'villas', 4, 940_000, 'hills'],
  ['Kota Lima', 'tower', 3, 410_000, 'town', 'beach'],
];
const alwaysFull = 'Kota Lima';

const streets = [
  'Jl. Diponegoro',
  'Jl. Gajah Mada',
  'Jl. Sudirman',
  'Jl. Imam Bonjol',
  'Jl. Teuku Umar',
  'Jl. Hayam Wuruk',
  'Jl. Kartini',
  'Jl. Merdeka',
  'Jl. Veteran',
];

/**
 * The id joins both positions: the third chain in the second city gets 2 * 100 + 2 + 1 = 203.
 * Skipped chains still use up their number, so reordering cities or chains changes ids.
 */
export const hotels: readonly Hotel[] = hotelCities.flatMap((city, place) =>
  chains.flatMap(([chain, building, stars, price, ...settings], number) => {
    // An empty list adds nothing to the result of `flatMap`, so the chain has no hotel here.
    if (!settings.includes(city.setting)) return [];
    // One generator serves the whole hotel, and its draws run in the order of the fields: price,
    // street, house number, longitude, latitude.
    const random = new Random(`${chain} ${city.name}`);
    const nearby = () => random.between(-300, 300) / 10_000;
    const coordinate = (value: number) => Math.round(value * 10_000) / 10_000;
    return {
      id: (place + 1) * 100 + number + 1,
      name: `${chain} ${titleCase(city.name)}`,
      city,
      building,
      stars,
      price: thousands(price * (random.between(88, 118) / 100)),
      address: `${random.pick(streets)} No. ${random.between(2, 180)}`,
      coordinates: [coordinate(city.longitude + nearby()), coordinate(city.latitude + nearby())] as [
        number,
        number,
      ],
      isAlwaysFull: chain === alwaysFull,
    };
  }),
);

const byId = new Map(hotels.map((hotel) => [String(hotel.id), hotel]));

/**
 * Numbers and text find the same hotel, so 203 and "203" are equal here. An unknown id gives
 * undefined.
 */
export function findHotel(id: string | number): Hotel | undefined {
  return byId.get(String(id));
}

/**
 * Lower case comes first because the pattern matches small letters only: "DENPASAR" becomes
 * "denpasar", then "Denpasar".
 */
export function titleCase(name: string): string {
  return name.toLowerCase().replace(/\b[a-z]/g, (letter) => letter.toUpperCase());
}

/**
 * Rounds to the nearest thousand: 808,550 becomes 809,000, and anything below 500 becomes 0.
 */
export function thousands(price: number): number {
  return Math.round(price / 1000) * 1000;
}
