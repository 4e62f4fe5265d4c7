import type { HotelCityEntry } from 'contract/hotel';

export const popularCityHotel: readonly HotelCityEntry[] = [
  { cityName: 'DKI JAKARTA', stationName: 'Halim Perdanakusuma', name: 'KEPULAUAN SERIBU' },
  { cityName: 'DI YOGYAKARTA', stationName: 'Adi Sucipto', name: 'SLEMAN' },
  { cityName: 'JAWA TENGAH', stationName: 'Ahmad Yani', name: 'SEMARANG' },
];

/** Returns the cities with the text in their region, airport or name. Some entries lack one of these. */
export function citiesWith(text: string, cities: readonly Partial<HotelCityEntry>[]): HotelCityEntry[] {
  const query = text.toLowerCase();
  return (cities as HotelCityEntry[]).filter(({ cityName, stationName, name }) =>
    [cityName, stationName, name].some((part?: string) => part?.toLowerCase().includes(query)),
  );
}
