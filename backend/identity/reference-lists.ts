/*
 * Provides the titles and countries that a profile may name; changing a profile to another one is
 * refused.
 */
import { countries as allCountries } from 'countries-list';
import type { CountryRecord, TitleOption } from '../../contract/common.ts';

export const titles: readonly TitleOption[] = [
  { title: 'MR', description: 'Mr.' },
  { title: 'MRS', description: 'Mrs.' },
  { title: 'MS', description: 'Ms.' },
  { title: 'MSTR', description: 'Mstr.' },
  { title: 'MISS', description: 'Miss' },
];

/**
 * A country may have several calling codes; the first one is used. The list is sorted by name.
 */
export const countries: readonly CountryRecord[] = Object.entries(allCountries)
  .map(([countryCode, { name, phone }]) => ({ countryCode, name, phoneCode: String(phone[0]) }))
  .sort((one, other) => one.name.localeCompare(other.name));
