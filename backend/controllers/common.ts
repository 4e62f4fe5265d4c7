/*
 * Answers lookups from constant lists, without a session or any state. Titles and countries go out
 * as they are; provinces and their cities are picked by the codes in the path.
 */
import { Hono } from 'hono';
import type { CityRecord, ProvinceRecord } from '../../contract/common.ts';
import { countries, titles } from '../identity/reference-lists.ts';
import { provinces } from '../identity/regions.ts';

/** The reference lists of forms. */
export default function commonController(): Hono {
  const common = new Hono().basePath('/api/v2.0/common');
  common.get('/titles', (context) => context.json(titles));
  common.get('/countries', (context) => context.json(countries));

  // Only Indonesia's provinces are known; anything else has none, which isn't an error.
  common.get('/country/:country/states', (context) => {
    // The records are cut down to code and name below, so the cities they carry stay out of this
    // answer.
    const known = context.req.param('country') === 'ID' ? provinces : [];
    return context.json(
      known.map(({ provinceStateCode, name }): ProvinceRecord => ({ provinceStateCode, name })),
    );
  });
  common.get('/country/:country/state/:province', (context) => {
    const { country, province: code } = context.req.param();
    // Becomes false for another country and undefined for an unknown code. Both end as an empty
    // list below.
    const province =
      country === 'ID' && provinces.find(({ provinceStateCode }) => provinceStateCode === code);
    return context.json((province ? province.cities : []) satisfies readonly CityRecord[]);
  });
  return common;
}
