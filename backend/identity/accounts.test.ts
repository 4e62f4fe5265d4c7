/*
 * Plays the life of an account through the web calls: sign-up, activation, sign-in, reset and
 * change of password, and the refusals on the way. Each test opens its own airline, so accounts,
 * mails and clock start afresh. Links are read from the test mailbox and followed as a browser
 * would, and time passes by moving the airline's clock instead of waiting.
 */
import { expect, test } from 'vitest';
import { config, openAirline } from '../testing/open-airline.ts';

const account = '/api/v2.0/account';
/**
 * The plus sign is deliberate work for the encoding: written plainly into a query, it would be
 * read as a blank.
 */
const email = 'nadia+travel@example.test';

/**
 * A complete sign-up that is accepted as it stands. Tests spread it and replace single fields, so
 * a refusal comes from the replaced field.
 */
const form = {
  email,
  password: 'Pertama-2026',
  ConfirmPassword: 'Pertama-2026',
  Dob: '1995-06-30',
  FirstName: 'Nadia',
  LastName: 'Rahmawati',
  Gender: 'F',
  IsLoyalty: false,
  IsSubscriber: true,
  OrganizationCode: 'ZV',
  PhoneNoCode: '62',
  PhoneNo: '081234567890',
  Referral: '',
  Title: 'MRS',
  Source: config.source,
};

/**
 * Reading the query decodes it, which turns a bare "+" in a token into a blank. Callers that need
 * the original sign have to put it back.
 */
function follow(link: string) {
  const { origin, pathname, searchParams } = new URL(link);
  expect(origin).toBe('http://navira.test');
  return { pathname, userId: searchParams.get('userId')!, token: searchParams.get('token')! };
}

test('an account is registered, activated by mail, and gets new passwords', async () => {
  const { send, signIn, world } = openAirline();
  const check = `${account}/check-email/${encodeURIComponent(email)}/`;
  // A function, because the latest mail changes during the test: first it holds the activation
  // link, later the reset link.
  const mailed = () => follow(world.mailbox.latest(email)!.link);

  expect(await send('GET', check)).toMatchObject({ body: { accountCode: '70000' } });
  expect(await send('POST', `${account}/signup-simple`, { json: form })).toMatchObject({
    body: { code: '71600' },
  });
  expect(await send('GET', check)).toMatchObject({ body: { accountCode: '71200' } });
  // The password is right, yet sign-in is refused until the account is active. After the reset
  // below, a wrong password gives another code.
  expect((await signIn(email, form.password)).body).toEqual({
    error: 'invalid_grant',
    error_description: '92000',
  });

  const { pathname, ...link } = mailed();
  expect(pathname).toBe('/activation');
  // Sends the token as the address yielded it, both in the query and in the body, without
  // restoring plus signs as the reset below does.
  const activate = () =>
    send('PUT', `${account}/activate-email?${new URLSearchParams(link)}`, { text: JSON.stringify(link) });
  expect((await activate()).status).toBe(200);
  // The same link again is answered with its own code, since the account is active by now.
  expect(await activate()).toMatchObject({ body: { errorCode: '71330' } });
  expect(await send('GET', check)).toMatchObject({ body: { accountCode: '71300' } });
  const { body: session } = await signIn(email, form.password);
  expect(session).toMatchObject({ 'as:full_name': 'Nadia Rahmawati', 'as:org_code': 'ZV' });

  await send('POST', `${account}/reset-password`, { json: { Email: email, Source: config.source } });
  const { pathname: resetPage, userId, token } = mailed();
  expect(resetPage).toBe('/reset-password/confirmation');
  // The page puts the "+" back that the address has turned into a blank.
  expect(token).toContain(' ');
  const reset = (Password: string, ConfirmPassword = Password) =>
    send('POST', `${account}/reset-password/confirmation`, {
      json: { Code: token.replace(/\s/g, '+'), UserId: userId, Password, ConfirmPassword },
    });
  // A refused confirmation must not use up the link: the next call succeeds with the same token.
  expect(await reset('Kedua-2026', 'Ketiga-2026')).toMatchObject({
    body: { modelState: { message: expect.stringContaining('differ') } },
  });
  expect((await reset('Kedua-2026')).status).toBe(200);
  // The link has done its work, so a second use fails although no time has passed.
  expect(await reset('Ketiga-2026')).toMatchObject({ body: { errorCode: '71833' } });
  expect((await signIn(email, form.password)).body).toMatchObject({ error_description: '91000' });
  // This session was opened with the first password, and the reset has ended it.
  expect((await send('GET', `${account}/profile/all`, { token: session.access_token })).status).toBe(401);

  const { body: renewed } = await signIn(email, 'Kedua-2026');
  // Two sessions of one account: `renewed` makes the change and survives it, `elsewhere` is ended
  // by it.
  const { body: elsewhere } = await signIn(email, 'Kedua-2026');
  const change = (oldPassword: string) =>
    send('POST', `${account}/change-password`, {
      json: { oldPassword, newPassword: 'Ketiga-2026', confirmPassword: 'Ketiga-2026' },
      token: renewed.access_token,
    });
  // The password before the reset no longer counts as the old one. The refusal changes nothing, so
  // the next call with the right one still works.
  expect(await change('Pertama-2026')).toMatchObject({ body: { errorCode: '71835' } });
  expect((await change('Kedua-2026')).status).toBe(200);
  expect((await signIn(email, 'Ketiga-2026')).status).toBe(200);
  // The app keeps this session until its success notice is closed, and then signs out.
  expect((await send('GET', `${account}/profile/all`, { token: renewed.access_token })).status).toBe(200);
  expect((await send('GET', `${account}/profile/all`, { token: elsewhere.access_token })).status).toBe(401);
});

// The weak password is repeated in its confirmation, so that the two agree and only the weakness
// can be refused.
test.each([
  { fault: 'a weak password', change: { password: 'pertama', ConfirmPassword: 'pertama' }, says: /weak/ },
  { fault: 'another confirmation', change: { ConfirmPassword: 'Kedua-2026' }, says: /differ/ },
  { fault: 'no real address', change: { email: 'nadia' }, says: /email/ },
])('a sign-up with $fault is refused with a message', async ({ change, says }) => {
  const { send, world } = openAirline();
  const answer = await send('POST', `${account}/signup-simple`, { json: { ...form, ...change } });
  expect(answer).toMatchObject({ status: 400, body: { message: expect.stringMatching(says) } });
  // No mail means that the sign-up stopped before an activation link was sent.
  expect(world.mailbox.mails).toEqual([]);
});

test('an address can have one account only, however it is written', async () => {
  const { send } = openAirline();
  // The address belongs to an existing account and differs from it only in its capitals. The
  // lookup has to ignore them for the sign-up to be refused.
  const json = { ...form, email: config.loginTestUser.toUpperCase() };
  const answer = await send('POST', `${account}/signup-simple`, { json });
  expect(answer).toMatchObject({ status: 500, body: { code: 71300 } });
});

test('mailed links end: activation after three days, a reset after an hour', async () => {
  const { send, world } = openAirline();
  // Resending works only for an account that exists and is still inactive, which this one must be
  // at the start.
  await send('PUT', `${account}/resend-activation/putri@skyvale.test/${config.source}`, {
    text: JSON.stringify({ email: 'putri@skyvale.test', source: config.source }),
  });
  await send('POST', `${account}/reset-password`, {
    json: { Email: config.loginTestUser, Source: config.source },
  });
  // The mails are in the order of sending, so the activation comes first.
  const [activation, reset] = world.mailbox.mails.map(({ link }) => follow(link));

  // 61 minutes are just past the hour of a reset link. The activation link is still valid then, so
  // it is tried only after the next step.
  world.clock.advance(61 * 60_000);
  const confirmation = { Code: reset!.token.replace(' ', '+'), UserId: reset!.userId };
  const passwords = { Password: 'Kedua-2026', ConfirmPassword: 'Kedua-2026' };
  const late = await send('POST', `${account}/reset-password/confirmation`, {
    json: { ...confirmation, ...passwords },
  });
  expect(late).toMatchObject({ body: { errorCode: '71833' } });

  // With the 61 minutes from before, the activation link is now 73 hours and one minute old, just
  // past its three days.
  world.clock.advance(72 * 3_600_000);
  const { userId, token } = activation!;
  const answer = await send('PUT', `${account}/activate-email?userId=${userId}&token=${token}`, {
    text: JSON.stringify({ userId, token }),
  });
  expect(answer).toMatchObject({ body: { errorCode: '71344' } });
});

// The first two rows share a member and differ in the password alone. The partner's own password
// has to be accepted for the account to be opened.
test.each([
  { email: 'agus@halcyra.test', password: config.loginTestPass, outcome: { code: '71600' } },
  { email: 'agus@halcyra.test', password: 'Salah-2026', outcome: { errorCode: '71811' } },
  { email: 'fitri@halcyra.test', password: config.loginTestPass, outcome: { errorCode: '72180' } },
  { email: 'nobody@halcyra.test', password: config.loginTestPass, outcome: { errorCode: '22000' } },
])('HalcyraMiles member $email with $password gets $outcome', async ({ email, password, outcome }) => {
  const { send, world } = openAirline();
  const json = { email, password, Source: config.sourceMobile };
  expect((await send('POST', `${account}/signup-loyalty`, { json })).body).toMatchObject(outcome);
  // Only the successful row has a `code`; the others carry an `errorCode`. So one activation mail
  // is expected there, and none after a refusal.
  expect(world.mailbox.mails).toHaveLength(outcome.code ? 1 : 0);
});

test('nobody resets the password that all guests share', async () => {
  const { send, world } = openAirline();
  // This is the account that guests are signed in with. A new password for it would lock them all
  // out, so the call is refused and nothing is mailed.
  const json = { Email: config.b2cUname, Source: config.source };
  expect(await send('POST', `${account}/reset-password`, { json })).toMatchObject({
    body: { errorCode: '71831' },
  });
  expect(world.mailbox.mails).toEqual([]);
});

test('the older addresses open and activate an account too', async () => {
  const { send, signIn, world } = openAirline();
  const older = '/api/account';
  // This sign-up is sent as a form, which carries text only, so true becomes "true".
  const fields = Object.fromEntries(Object.entries(form).map(([name, value]) => [name, String(value)]));
  // Status 200 means that the address is still free. It stops being so with the sign-up, before
  // the account is activated.
  const isFree = async () =>
    (await send('GET', `${older}/CheckExistingEmailMember?email=${encodeURIComponent(email)}`)).status ===
    200;

  expect(await isFree()).toBe(true);
  await send('POST', `${older}/signup`, { form: fields });
  expect(await isFree()).toBe(false);
  const { userId, token } = follow(world.mailbox.latest(email)!.link);
  const record = { userId, token, code: '' };
  await send('PUT', `${older}/ConfirmEmail?${new URLSearchParams(record)}`, { text: JSON.stringify(record) });
  const { body } = await signIn(email, form.password);
  expect(await send('GET', `${older}/FindById`, { token: body.access_token })).toMatchObject({
    body: { fullName: 'Nadia Rahmawati', dob: '1995-06-30', state: 'N/A' },
  });
});
