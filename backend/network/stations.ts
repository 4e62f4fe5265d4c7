/*
 * Turns a table of airports into station records and answers what the timetable asks of them:
 * clock offsets, local times, borders and distances. The rows become objects once, at load, and a
 * map over the same objects serves lookups by code. `findStation` is for codes that may be
 * unknown, and the other functions go through `station`. Codes must have three letters, because
 * the timetable joins two into a route key and cuts it after the third character.
 */
import { type Day, type LocalMinute, dayAt } from '../frame/days.ts';

export interface Station {
  code: string;
  city: string;
  airport: string;
  country: string;
  /** Hours ahead of UTC; none of these places changes its clocks in summer. */
  offset: number;
  /**
   * Degrees, negative south of the equator.
   */
  latitude: number;
  longitude: number;
}

const indonesia = 'ID';

/** Code, city, airport, country, UTC offset, latitude, longitude. */
const rows: readonly [string, string, string, string, number, number, number][] = [
  ['CGK', 'Jakarta', 'Soekarno-Hatta', indonesia, 7, -6.13, 106.66],
  ['HLP', 'Jakarta', 'Halim Perdanakusuma', indonesia, 7, -6.27, 106.89],
  ['DPS', 'Denpasar, Bali', 'I Gusti Ngurah Rai', indonesia, 8, -8.75, 115.17],
  ['SUB', 'Surabaya', 'Juanda', indonesia, 7, -7.38, 112.79],
  ['KNO', 'Medan', 'Kualanamu', indonesia, 7, 3.64, 98.88],
  ['UPG', 'Makassar', 'Sultan Hasanuddin', indonesia, 8, -5.06, 119.55],
  ['YIA', 'Yogyakarta', 'Yogyakarta International', indonesia, 7, -7.9, 110.06],
  ['SRG', 'Semarang', 'Ahmad Yani', indonesia, 7, -6.97, 110.37],
  ['SOC', 'Solo', 'Adi Soemarmo', indonesia, 7, -7.52, 110.75],
  ['MLG', 'Malang', 'Abdul Rachman Saleh', indonesia, 7, -7.93, 112.71],
  ['BPN', 'Balikpapan', 'Sepinggan', indonesia, 8, -1.27, 116.89],
  ['BDJ', 'Banjarmasin', 'Syamsudin Noor', indonesia, 8, -3.44, 114.76],
  ['PNK', 'Pontianak', 'Supadio', indonesia, 7, -0.15, 109.4],
  ['PKY', 'Palangkaraya', 'Tjilik Riwut', indonesia, 7, -2.23, 113.94],
  ['PLM', 'Palembang', 'Sultan Mahmud Badaruddin II', indonesia, 7, -2.9, 104.7],
  ['PDG', 'Padang', 'Minangkabau', indonesia, 7, -0.79, 100.28],
  ['PKU', 'Pekanbaru', 'Sultan Syarif Kasim II', indonesia, 7, 0.46, 101.44],
  ['BTH', 'Batam', 'Hang Nadim', indonesia, 7, 1.12, 104.12],
  ['BTJ', 'Banda Aceh', 'Sultan Iskandar Muda', indonesia, 7, 5.52, 95.42],
  ['TKG', 'Bandar Lampung', 'Radin Inten II', indonesia, 7, -5.24, 105.18],
  ['PGK', 'Pangkalpinang', 'Depati Amir', indonesia, 7, -2.16, 106.14],
  ['TJQ', 'Tanjung Pandan, Belitung', 'H.A.S. Hanandjoeddin', indonesia, 7, -2.75, 107.76],
  ['LOP', 'Lombok', 'Zainuddin Abdul Madjid', indonesia, 8, -8.76, 116.28],
  ['LBJ', 'Labuan Bajo', 'Komodo', indonesia, 8, -8.49, 119.89],
  ['KOE', 'Kupang', 'El Tari', indonesia, 8, -10.17, 123.67],
  ['MDC', 'Manado', 'Sam Ratulangi', indonesia, 8, 1.55, 124.93],
  ['AMQ', 'Ambon', 'Pattimura', indonesia, 9, -3.71, 128.09],
  ['DJJ', 'Jayapura', 'Sentani', indonesia, 9, -2.58, 140.52],
  ['SOQ', 'Sorong', 'Domine Eduard Osok', indonesia, 9, -0.89, 131.29],
  ['GNS', 'Gunungsitoli', 'Binaka', indonesia, 7, 1.17, 97.7],
  ['SIN', 'Singapore', 'Changi', 'SG', 8, 1.36, 103.99],
  ['KUL', 'Kuala Lumpur', 'Kuala Lumpur International', 'MY', 8, 2.75, 101.71],
  ['PEN', 'Penang', 'Penang International', 'MY', 8, 5.3, 100.28],
  ['BKK', 'Bangkok', 'Suvarnabhumi', 'TH', 7, 13.69, 100.75],
  ['PER', 'Perth', 'Perth', 'AU', 8, -31.94, 115.97],
  ['JED', 'Jeddah', 'King Abdulaziz', 'SA', 3, 21.68, 39.16],
  ['MED', 'Madinah', 'Prince Mohammad bin Abdulaziz', 'SA', 3, 24.55, 39.71],
];

/**
 * The last three columns are all numbers, so the compiler wouldn't notice if their order here
 * differed from the rows.
 */
export const stations: readonly Station[] = rows.map(
  ([code, city, airport, country, offset, latitude, longitude]) => ({
    code,
    city,
    airport,
    country,
    offset,
    latitude,
    longitude,
  }),
);

/**
 * If two rows had the same code, the later one would win here while `stations` listed both.
 */
const byCode = new Map(stations.map((station) => [station.code, station]));

export function findStation(code: string): Station | undefined {
  return byCode.get(code);
}

/** For codes that are known to exist. */
export function station(code: string): Station {
  // The `!` silences only the compiler: an unknown code still gives undefined, and callers that
  // read a field of it throw.
  return byCode.get(code)!;
}

/** A station's minutes ahead of UTC. */
export function offset(code: string): number {
  // Minutes, to match `LocalMinute`. From CGK (420) to DPS (480) the timetable adds 60 to the
  // arrival.
  return station(code).offset * 60;
}

/** The local time of a station at an instant, which is in milliseconds. */
export function localMinute(code: string, instant: number): LocalMinute {
  // Rounds down to the minute that has begun: 90 seconds after the epoch is minute 1 in UTC and
  // 421 at CGK.
  return Math.floor(instant / 60_000) + offset(code);
}

/** The day in Jakarta, by which the airline counts. */
export function homeDay(instant: number): Day {
  // The day changes at 17:00 UTC, when it is midnight in Jakarta, wherever the traveller is.
  return dayAt(localMinute('CGK', instant));
}

/** City and airport, as travellers pick a station. */
export function stationName({ city, airport }: Station): string {
  // The city alone wouldn't do: Jakarta has two airports, CGK and HLP.
  return `${city} (${airport})`;
}

/**
 * Compares only the two ends. The timetable passes those of the whole journey, so SUB to SIN by
 * way of CGK needs the 90-minute change, though its first flight is domestic.
 */
export function isInternational(from: string, to: string): boolean {
  return station(from).country !== station(to).country;
}

const earthRadius = 6371;

/** Kilometres along the great circle. */
export function distance(from: string, to: string): number {
  const [a, b] = [station(from), station(to)];
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  // The haversine formula: this is the square of half the chord on a sphere of radius one. The
  // cosines shrink the longitude part, as meridians draw together towards the poles.
  const chord =
    Math.sin(radians(b.latitude - a.latitude) / 2) ** 2 +
    Math.cos(radians(a.latitude)) *
      Math.cos(radians(b.latitude)) *
      Math.sin(radians(b.longitude - a.longitude) / 2) ** 2;
  // The arcsine gives half the angle, hence the 2. CGK to SIN comes to about 884 km, which an A320
  // at 800 km/h flies in 35 + 66 minutes, rounded to 100.
  return 2 * earthRadius * Math.asin(Math.sqrt(chord));
}
