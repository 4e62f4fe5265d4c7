/*
 * Drives the session check through real requests, with openCalls as the list of exceptions. One
 * table crosses four kinds of caller with an open call, a closed call and a path that no route
 * serves. The later tests hold the list against the routes and look for side effects of a refusal.
 */
import { expect, test } from 'vitest';
import { hour } from '../frame/clock.ts';
import { config, openAirline } from '../testing/open-airline.ts';
import { openCalls } from './session-check.ts';

const open = 'GET /api/v2.0/common/titles';
const closed = 'GET /api/v2.0/common/countries';
const missing = 'GET /api/v2.0/common/planets';

// An open call excuses a missing token, not a bad one: a forged or ended token gets 401 even
// there. A missing path gives 404 to everybody.
test.each([
  { who: 'nobody', answers: { [open]: 200, [closed]: 401, [missing]: 404 } },
  { who: 'somebody unknown', answers: { [open]: 401, [closed]: 401, [missing]: 404 } },
  { who: 'a guest', answers: { [open]: 200, [closed]: 200, [missing]: 404 } },
  { who: 'a guest of yesterday', answers: { [open]: 401, [closed]: 401, [missing]: 404 } },
])('$who is answered $answers', async ({ who, answers }) => {
  const { send, signIn, world } = openAirline();
  const { access_token } = (await signIn(config.b2cUname, config.b2cPwd)).body;
  // A guest session lasts one hour, so its token has ended by now.
  if (who === 'a guest of yesterday') world.clock.advance(24 * hour);
  const token = who === 'nobody' ? null : who === 'somebody unknown' ? 'forged' : access_token;
  for (const [call, status] of Object.entries(answers)) {
    const [method, path] = call.split(' ') as [string, string];
    expect((await send(method, path, { token })).status, call).toBe(status);
  }
});

// A 404 here means that an entry of openCalls no longer matches a route.
test.each(openCalls)('%s is there, and asks for no session', async (call) => {
  const [method, path] = call.split(' ') as [string, string];
  const { status } = await openAirline().send(method, path, { token: null });
  expect([401, 404]).not.toContain(status);
});

// The check must refuse before the handler runs, or the mail would already be out.
test('a refused call has had no effect', async () => {
  const { send, world } = openAirline();
  const json = { Email: config.loginTestUser, Source: config.source };
  const ask = (token?: string) => send('POST', '/api/v2.0/account/reset-password', { token, json });
  expect((await ask('forged')).status).toBe(401);
  expect(world.mailbox.mails).toEqual([]);
});
