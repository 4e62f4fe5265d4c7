/*
 * Tests the calls of both programmes through HTTP requests to a test airline: first the drawn
 * cards, then a HalcyraMiles member's own data. The tests share one airline, so whatever one of
 * them changes is still changed for those after it.
 */
import { expect, test } from 'vitest';
import type { LoyaltyApiResponse, MilesCard } from '../../contract/loyalty.ts';
import { config, openAirline } from '../testing/open-airline.ts';

const airline = openAirline();
const tokenOf = async (email: string) => (await airline.signIn(email)).body.access_token;

test.each([
  ['/api/orvane/GenerateCard', config.loginTestUser, 200],
  ['/api/lumora/GenerateCard', config.loginTestUser, 200],
  ['/api/orvane/GenerateCard', 'budi@skyvale.test', 404],
])('%s draws the card that %s has: %i', async (path, email, status) => {
  const headers = { Authorization: `Bearer ${await tokenOf(email)}` };
  const answer = await airline.request(new Request(`http://navira.test${path}`, { method: 'POST', headers }));
  expect(answer.status).toBe(status);
  // A refusal carries no picture to look at.
  if (status !== 200) return;
  const picture = Buffer.from(await answer.arrayBuffer());
  // Byte 0 of a PNG is not a letter; bytes 1 to 3 spell its name.
  expect(picture.toString('latin1', 1, 4)).toBe('PNG');
  // The header of a PNG holds width and height as big-endian numbers at offsets 16 and 20.
  expect([picture.readUInt32BE(16), picture.readUInt32BE(20)]).toEqual([1026, 648]);
});

test('a member of HalcyraMiles changes the data and the password there', async () => {
  const token = await tokenOf(config.loginTestUser);
  const ask = async <Row>(call: string, data = {}) => {
    const json = { source: 'MOBILE', parameter: { data } };
    const { body } = await airline.send<LoyaltyApiResponse<Row>>('POST', `/api/lumora/${call}`, {
      json,
      token,
    });
    return body;
  };
  const { result } = await ask<MilesCard>('cardinfo');
  const card = result.find(({ status }) => status === 'ACTIVE')!;
  await ask('enrollmentupdate', { phoneNumber: '81100001111' });
  // Reads the data back in a separate call, which shows that the update was kept and belongs to
  // the same card number.
  expect((await ask('memberretrieve')).result).toMatchObject([
    { memberid: card.cardnumber, phoneNumber: '81100001111' },
  ]);

  const change = (currentpassword: string) =>
    ask('changepassword', { memberid: card.cardnumber, currentpassword, newpassword: 'Terbang2027' });
  expect((await change('wrong')).status).toMatchObject({ responsedesc: 'Failed' });
  expect((await change(config.loginTestPass)).status).toMatchObject({ responsedesc: 'Success' });
  // The same request that has just succeeded must fail now, because the current password is no
  // longer the old one.
  expect((await change(config.loginTestPass)).status).toMatchObject({ responsedesc: 'Failed' });
});
