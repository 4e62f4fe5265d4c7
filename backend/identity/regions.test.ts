/*
 * Walks from the list of provinces to the cities of each, as a client would, and checks the totals
 * and the answer for an unknown province.
 */
import { expect, test } from 'vitest';
import type { CityRecord, ProvinceRecord } from '../../contract/common.ts';
import { openAirline } from '../testing/open-airline.ts';

test('a province leads to its cities, and every city has a code of its own', async () => {
  const { send } = openAirline();
  const { body: provinces } = await send<ProvinceRecord[]>('GET', '/api/v2.0/common/country/ID/states');
  const cities: CityRecord[] = [];
  for (const { provinceStateCode: code } of provinces)
    cities.push(...(await send<CityRecord[]>('GET', `/api/v2.0/common/country/ID/state/${code}`)).body);

  expect(provinces).toHaveLength(38);
  // The set drops repeated codes, so two places with the same code would make the count too small.
  expect(new Set(cities.map(({ cityCode }) => cityCode)).size).toBe(514);
  // The profile page requests this for a member without a province.
  expect((await send('GET', '/api/v2.0/common/country/ID/state/ZZZ')).body).toEqual([]);
});
