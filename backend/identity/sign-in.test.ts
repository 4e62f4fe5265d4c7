/*
 * Checks signing in from the outside: the cipher for credentials, the data the app gathers about
 * different members, refused token requests, renewal and the end of a session. Tests open an
 * airline of their own, so accounts and clocks don't leak from one to the next. The members' table
 * goes through portrait, which signs one of them in and boils several answers down to a few
 * comparable facts.
 */
import { expect, test } from 'vitest';
import type { HalcyraMilesMembership, ProfileAnswer, TrailMilesMembership } from '../../contract/account.ts';
import type { CorporateFamilyMember } from '../../contract/corporate.ts';
import type { TokenAnswer } from '../../contract/token.ts';
import { decipher } from './app-credentials.ts';
import { config, openAirline } from '../testing/open-airline.ts';

const account = '/api/v2.0/account';

test('the sign-in cipher is the one that apps in the field use', () => {
  expect(decipher('dTt2WgqScsc240c2t9EZew==', config)).toBe('Passw0rd');
  expect(decipher('PEks7dlUzDg/PT7pPnKEhA==', config)).toBe('');
});

/** What the app finds out about somebody while it signs them in. */
async function portrait(email: string) {
  const { send, signIn } = openAirline();
  const { body: claims } = await signIn(email);
  const token = claims.access_token;
  // The three calls don't depend on each other, so they run at once. The corporate lookup carries
  // its own token in the query and is sent without the session's.
  const [trailMiles, halcyraMiles, corporate] = await Promise.all([
    send<ProfileAnswer<TrailMilesMembership>>('GET', `${account}/profileorvane/all`, { token }),
    send<ProfileAnswer<HalcyraMilesMembership>>('GET', `${account}/profile/all`, { token }),
    send<CorporateFamilyMember>(
      'GET',
      `/corporate/Restful/GetDetilFamilyMemberByEmail?${new URLSearchParams({ email, token: config.corpLookupToken })}`,
    ),
  ]);
  // Numbers and memberships are reduced to booleans, so the table needn't repeat generated values.
  // A member without a TrailMiles card shows undefined as status.
  return {
    name: claims['as:full_name'],
    organisation: claims['as:org_code'],
    hasNumber: !!claims['as:customer_number'],
    trailMiles: trailMiles.body.loyalty?.status,
    halcyraMiles: !!halcyraMiles.body.loyalty,
    company: corporate.body.items.PertnerItem?.Status,
  };
}

/**
 * What a member looks like unless a row says otherwise. Rows are spread over it and state their
 * differences alone: Rina's changes the organisation and company but keeps hasNumber true.
 */
const plain = { organisation: 'ZV', hasNumber: true, trailMiles: undefined, halcyraMiles: false };

test.each([
  [config.loginTestUser, { name: 'Sari Wulandari', trailMiles: 'ACTIVE', halcyraMiles: true }],
  ['budi@skyvale.test', { name: 'Budi Santoso' }],
  ['ratna@skyvale.test', { name: 'Ratna Puspitasari', trailMiles: 'INACTIVEEMAIL' }],
  [
    'andi@skyvale.test',
    { name: 'Andi Pratama', organisation: 'NKS', trailMiles: 'ACTIVE', company: 'ACTIVE' },
  ],
  ['rina@skyvale.test', { name: 'Rina Hartono', organisation: 'SBM', company: 'INACTIVE' }],
  ['yusuf@skyvale.test', { name: 'Yusuf Hidayat', organisation: 'LAMA' }],
  ['sutrisno@skyvale.test', { name: 'Sutrisno', trailMiles: 'ACTIVE' }],
  ['maya@skyvale.test', { name: 'Maya Kusumawati', trailMiles: 'ACTIVE', hasNumber: false }],
])('%s signs in to a branch of their own', async (email, expected) => {
  // Company starts as undefined, meaning no corporate entry, and a row may override it.
  expect(await portrait(email)).toEqual({ ...plain, company: undefined, ...expected });
});

// Each row replaces a single field of an otherwise good sign-in, so the error can be put down to
// that field. The first two send in plain text what has to arrive enciphered.
test.each([
  ['a plain user name', 'username', config.loginTestUser, 'invalid_request'],
  ['a plain secret', 'client_secret', config.clientSercret, 'invalid_request'],
  ['another client', 'client_id', 'somebody', 'invalid_client'],
  ['an unknown field', 'remember', 'true', 'invalid_request'],
])('a sign-in with %s is refused', async (_, field, value, error) => {
  const { signIn } = openAirline();
  const answer = await signIn(config.loginTestUser, undefined, { [field]: value });
  expect(answer).toMatchObject({ status: 400, body: { error } });
});

test('a renewal opens another reservation session; an unknown refresh token gets none', async () => {
  const { send, signIn } = openAirline();
  // Sends the refresh token with the client's credentials but no user name or password.
  const renew = (refresh_token: string) =>
    send<TokenAnswer>('POST', '/oauth/token', {
      form: {
        refresh_token,
        grant_type: 'refresh_token',
        client_id: config.clientId,
        client_secret: config.clientSercret,
        source: config.source,
      },
    });
  const { body: first } = await signIn(config.loginTestUser);
  const { body: second } = await renew(first.refresh_token);
  // The account stays the same while the tokens change, because Sessions.renew opens a new session
  // for the old one's account.
  expect(second['as:user_id']).toBe(first['as:user_id']);
  expect(second['as:navitaire_token']).not.toBe(first['as:navitaire_token']);
  // The new access token must work at once for a member call.
  expect((await send('GET', `${account}/profile/all`, { token: second.access_token })).status).toBe(200);
  expect(await renew('forged')).toMatchObject({ status: 400, body: { error: 'invalid_grant' } });
});

// A guest holds a valid session and still gets 401 here, so passing the session check isn't enough
// for a member call.
test('a member call needs a living member session', async () => {
  const { send, signIn, world } = openAirline();
  const { body: guest } = await signIn(config.b2cUname, config.b2cPwd);
  const { body: member } = await signIn(config.loginTestUser);
  const profile = async (token: string) => (await send('GET', `${account}/profile/all`, { token })).status;

  expect(await profile(guest.access_token)).toBe(401);
  expect(await profile(member.access_token)).toBe(200);
  // 25 hours in milliseconds, one more than the day that a member session lasts.
  world.clock.advance(25 * 3_600_000);
  expect(await profile(member.access_token)).toBe(401);
});
