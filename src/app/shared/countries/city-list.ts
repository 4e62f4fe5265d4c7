/**
 * Builds one row per city, each with Indonesia as country.
 */
export const CityList = ['Jakarta', 'Bandung', 'Semarang', 'Yogjakarta'].map((city) => ({
  country: 'Indonesia',
  city,
}));
