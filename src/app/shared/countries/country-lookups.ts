import { type Country, CountryList } from './country-list';

// These return the empty text if the table has no such row.

export function getCountryName(code: string | null | undefined): string {
  return CountryList.find((country) => country.code === code?.toUpperCase())?.name ?? '';
}

/** "Indonesia (+62)". Of the countries that share a dialling code, the first in the table stands for all. */
export function getCountryNameCode(dial: string | null | undefined): string {
  const country = dial && CountryList.find(({ dial_code }) => dial_code === dial);
  return country ? `${country.name} (+${dial})` : '';
}

export function getDialCode(code: string | null | undefined): string {
  return CountryList.find((country) => country.code === code)?.dial_code ?? '';
}

/** The rows whose name or code holds the text, in the table's order. */
export function searchCountry(text: string): Country[] {
  const wanted = text.toLowerCase();
  return CountryList.filter(({ name, code }) =>
    [name, code].some((word) => word.toLowerCase().includes(wanted)),
  );
}
