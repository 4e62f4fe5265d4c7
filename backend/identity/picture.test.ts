/*
 * Uploads a few bytes as a profile picture and then reads the stored picture back, to check both
 * the answer to the upload and what was kept.
 */
import { expect, test } from 'vitest';
import { config, openAirline } from '../testing/open-airline.ts';

test.each([
  ["keeps a camera's JPEG that is called a PNG", 'ffd8ffe0', true, 200, { code: 200, img: '/9j/4A==' }],
  ['refuses what is no picture', '3c737667', true, 400, { code: 90001, img: '' }],
  ['takes no picture from a stranger', 'ffd8ffe0', false, 401, { code: 90001, img: '' }],
])('the airline %s', async (_, hex, isSigned, status, kept) => {
  // A new airline for each case, so no picture is left from an earlier one.
  const airline = openAirline();
  const token = (await airline.signIn(config.loginTestUser)).body.access_token;
  const body = new FormData();
  body.append('Image', new Blob([Buffer.from(hex, 'hex')], { type: 'image/png' }), 'sari7.png');
  const headers = new Headers(isSigned ? { Authorization: `Bearer ${token}` } : {});

  const upload = new Request('http://navira.test/api/account/PostUserProfile', {
    method: 'POST',
    headers,
    body,
  });
  expect((await airline.request(upload)).status).toBe(status);
  // This request is signed even when the upload wasn't, so it shows that a refused upload stored
  // nothing.
  expect((await airline.send('GET', '/api/account/GetUserProfile', { token })).body).toEqual(kept);
});
