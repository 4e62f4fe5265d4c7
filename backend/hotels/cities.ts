/*
 * Builds the fixed list of cities that have hotels, once on import, from compact rows. Each record
 * joins the fields of the contract with a setting and coordinates. Only `name` is unique: several
 * cities share a region or an airport.
 */
import type { HotelCityEntry } from '../../contract/hotel.ts';

/** What a city is visited for, which decides the kinds of hotels there. */
export type Setting = 'beach' | 'town' | 'hills';

/**
 * Wider than the contract's entry, so an answer that sends these objects unchanged also carries
 * the three fields below.
 */
export interface HotelCity extends HotelCityEntry {
  setting: Setting;
  /**
   * In degrees, negative south of the equator: -8.67 for Denpasar, 3.59 for Medan.
   */
  latitude: number;
  longitude: number;
}

/** Region, city, airport, setting, latitude, longitude. */
const rows: readonly [string, string, string, Setting, number, number][] = [
  ['BALI', 'DENPASAR', 'I Gusti Ngurah Rai', 'beach', -8.67, 115.23],
  ['BALI', 'BADUNG', 'I Gusti Ngurah Rai', 'beach', -8.72, 115.17],
  ['BALI', 'GIANYAR', 'I Gusti Ngurah Rai', 'hills', -8.51, 115.26],
  ['DKI JAKARTA', 'JAKARTA PUSAT', 'Soekarno-Hatta', 'town', -6.18, 106.83],
  ['DKI JAKARTA', 'JAKARTA SELATAN', 'Halim Perdanakusuma', 'town', -6.26, 106.81],
  ['DKI JAKARTA', 'KEPULAUAN SERIBU', 'Halim Perdanakusuma', 'beach', -5.75, 106.6],
  ['DI YOGYAKARTA', 'SLEMAN', 'Adi Sucipto', 'hills', -7.72, 110.36],
  ['DI YOGYAKARTA', 'YOGYAKARTA', 'Yogyakarta International', 'town', -7.8, 110.37],
  ['JAWA TENGAH', 'SEMARANG', 'Ahmad Yani', 'town', -6.98, 110.42],
  ['JAWA TENGAH', 'SURAKARTA', 'Adi Soemarmo', 'town', -7.57, 110.82],
  ['JAWA BARAT', 'BANDUNG', 'Husein Sastranegara', 'hills', -6.91, 107.61],
  ['JAWA TIMUR', 'SURABAYA', 'Juanda', 'town', -7.26, 112.75],
  ['JAWA TIMUR', 'MALANG', 'Abdul Rachman Saleh', 'hills', -7.98, 112.63],
  ['SUMATERA UTARA', 'MEDAN', 'Kualanamu', 'town', 3.59, 98.67],
  ['SUMATERA BARAT', 'PADANG', 'Minangkabau', 'beach', -0.95, 100.36],
  ['SUMATERA SELATAN', 'PALEMBANG', 'Sultan Mahmud Badaruddin II', 'town', -2.98, 104.76],
  ['RIAU', 'PEKANBARU', 'Sultan Syarif Kasim II', 'town', 0.52, 101.45],
  ['KEPULAUAN RIAU', 'BATAM', 'Hang Nadim', 'beach', 1.13, 104.03],
  ['KEPULAUAN BANGKA BELITUNG', 'BELITUNG', 'H.A.S. Hanandjoeddin', 'beach', -2.73, 107.63],
  ['KALIMANTAN TIMUR', 'BALIKPAPAN', 'Sepinggan', 'town', -1.25, 116.85],
  ['KALIMANTAN SELATAN', 'BANJARMASIN', 'Syamsudin Noor', 'town', -3.32, 114.59],
  ['KALIMANTAN BARAT', 'PONTIANAK', 'Supadio', 'town', -0.03, 109.34],
  ['SULAWESI SELATAN', 'MAKASSAR', 'Sultan Hasanuddin', 'town', -5.14, 119.42],
  ['SULAWESI UTARA', 'MANADO', 'Sam Ratulangi', 'beach', 1.49, 124.84],
  ['NUSA TENGGARA BARAT', 'LOMBOK TENGAH', 'Zainuddin Abdul Madjid', 'beach', -8.89, 116.28],
  ['NUSA TENGGARA TIMUR', 'LABUAN BAJO', 'Komodo', 'beach', -8.49, 119.88],
  ['PAPUA', 'JAYAPURA', 'Sentani', 'hills', -2.56, 140.7],
];

/**
 * `cityName` takes the region and `name` the city: the first row gives "BALI" and "DENPASAR".
 * Columns are matched by position alone, and the compiler won't notice two swapped texts or
 * numbers.
 */
export const hotelCities: readonly HotelCity[] = rows.map(
  ([cityName, name, stationName, setting, latitude, longitude]) => ({
    cityName,
    stationName,
    name,
    setting,
    latitude,
    longitude,
  }),
);
