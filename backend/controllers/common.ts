import { countries as allCountries } from 'countries-list';
import { Hono } from 'hono';
import type { CityRecord, CountryRecord, ProvinceRecord, TitleOption } from '../../contract/common.ts';
import { provinces } from '../identity/regions.ts';

export const titles: readonly TitleOption[] = [
  { title: 'MR', description: 'Mr.' },
  { title: 'MRS', description: 'Mrs.' },
  { title: 'MS', description: 'Ms.' },
  { title: 'MSTR', description: 'Mstr.' },
  { title: 'MISS', description: 'Miss' },
];

export const countries: readonly CountryRecord[] = Object.entries(allCountries)
  .map(([countryCode, { name, phone }]) => ({ countryCode, name, phoneCode: String(phone[0]) }))
  .sort((one, other) => one.name.localeCompare(other.name));

/** Reference lists, open to everybody. */
export function commonController(): Hono {
  const common = new Hono();
  common.get('/titles', (context) => context.json(titles));
  common.get('/countries', (context) => context.json(countries));

  // Only Indonesia's provinces are known; anything else has none, which isn't an error.
  common.get('/country/:country/states', (context) => {
    const known = context.req.param('country') === 'ID' ? provinces : [];
    return context.json(
      known.map(({ provinceStateCode, name }): ProvinceRecord => ({ provinceStateCode, name })),
    );
  });
  common.get('/country/:country/state/:province', (context) => {
    const { country, province: code } = context.req.param();
    const province =
      country === 'ID' && provinces.find(({ provinceStateCode }) => provinceStateCode === code);
    return context.json((province ? province.cities : []) satisfies readonly CityRecord[]);
  });
  return common;
}
