/*
 * Saves a member's profile with a valid form that each case changes in one or two fields, then
 * reads it back. The refused changes come first, and the valid one last.
 */
import { expect, test } from 'vitest';
import type { ProfileAnswer, ProfileUpdateRequest } from '../../contract/account.ts';
import { config, openAirline } from '../testing/open-airline.ts';

const profileOf = (change: Partial<ProfileUpdateRequest>): ProfileUpdateRequest => ({
  Title: 'MS',
  FirstName: 'Sari',
  LastName: 'Wulandari',
  Dob: '1991-04-17',
  Pob: '',
  Gender: 'F',
  Nationality: 'ID',
  IdentityType: '',
  IdentityNo: 0,
  PhoneNoCode: '62',
  PhoneNo: '81234567',
  Address: 'Jl. Merdeka No. 1',
  City: 'KOTA-SURABAYA',
  State: 'JI',
  ZipCode: '60174',
  Country: 'ID',
  Education: '',
  Hobby: '',
  Job: '',
  Source: 'MOBILE',
  ...change,
});

test('a member moves to a city of the chosen province', async () => {
  const { send, signIn } = openAirline();
  const token = (await signIn(config.loginTestUser)).body.access_token;
  const save = async (change: Partial<ProfileUpdateRequest> = {}) =>
    (await send('POST', '/api/v2.0/account/profile/update', { token, json: profileOf(change) })).status;

  // The city is still Surabaya, which lies in JI and not in JB.
  expect(await save({ State: 'JB' })).toBe(400);
  // "N/A" is accepted only while the stored profile has no city either, and this member has one.
  expect(await save({ City: 'N/A', State: 'N/A' })).toBe(400);
  expect(await save({ Title: 'CAPTAIN' })).toBe(400);
  expect(await save()).toBe(200);
  const { body } = await send<ProfileAnswer<never>>('GET', '/api/v2.0/account/profile/all', { token });
  // The names of city and province are looked up from their codes, and the identity number 0 of
  // the form is kept as an empty text.
  expect(body.profile).toMatchObject({
    email: config.loginTestUser,
    titleCode: 'MS',
    phoneNumber: '81234567',
    identityNo: '',
    cityName: 'Kota Surabaya',
    stateName: 'Jawa Timur',
  });
});
