/*
 * Tests the sport membership from registration through order and payment to renewal and expiry.
 * Payments go straight to the reservations, and the community notices them only when a later call
 * looks at the member. The clock starts at a fixed moment, so the tests can expect exact dates.
 */
import { expect, it } from 'vitest';
import type {
  MembershipOrderResponse,
  SportLoginResponse,
  SportRegistrationResponse,
} from '../../contract/sport.ts';
import { demoSportMembers } from '../demo/community.ts';
import { day } from '../frame/clock.ts';
import { config, openAirline } from '../testing/open-airline.ts';

const password = config.pacelyPwd;

/**
 * Opens an airline of its own on each call, so tests share no members, orders or clock.
 */
async function member(email: string) {
  const airline = openAirline('2027-03-01T02:00:00Z');
  const token = (await airline.signIn(email)).body.access_token;
  const ask = <T>(call: string, json: object) =>
    airline.send<T>('POST', `/api/pacely/${call}`, { json, token });
  return {
    airline,
    ask,
    signature: airline.world.reservations.open(),
    login: (username = email) => ask<SportLoginResponse>('LoginPacely', { username, password }),
  };
}

it('has a member from the moment when the first order is paid', async () => {
  const email = 'sari@skyvale.test';
  const { airline, ask, login, signature } = await member(email);
  expect((await login()).body).toEqual({});

  const person = { first_name: 'Sari', middle_name: 'middle', last_name: 'Wulandari', gender: '1' };
  // The address differs from that of the account on purpose: the member must still be found by
  // account when logging in.
  const { body } = await ask<SportRegistrationResponse>('Registration', {
    ...{ ...person, email: 'sari@mail.test', organization: 2, referral_code: '681vglq' },
    ...{ phone_number: '812', date_of_birth: '1991-04-17', password1: password, password2: password },
  });
  const order = async (membership_category: number) => {
    const request = { signature, membership: 1, membership_category, user: body.pk };
    return (await ask<MembershipOrderResponse>('SetMembership', request)).body;
  };
  const { pnr } = await order(11);
  // The second order reuses the unpaid booking and only changes the sport, so the membership below
  // is for sport 12.
  expect((await order(12)).pnr).toBe(pnr);
  expect((await login()).body.user_details).toEqual({ pk: body.pk, memberships: [] });
  const pending = async () => (await ask<string[]>('ListPnrPacely', { email, signature })).body;
  expect((await pending()).map((code) => code.trim())).toEqual([pnr]);

  airline.world.reservations.pay(pnr, 'Credit Card');
  expect(await pending()).toEqual([]);
  // Paid on 1 March 2027, and 365 days later is 29 February, as 2028 is a leap year.
  expect((await login()).body.user_details?.memberships).toMatchObject([
    { category: { id: 12, membership: 1 }, expiry_date: '2028-02-29', is_active: 1 },
  ]);
  expect((await order(11)).errormessage).toBeTruthy();
});

it('renews from the last day on, until the grace is over', async () => {
  const { airline, login, signature } = await member(demoSportMembers.renews);
  const membership = async () => (await login()).body.user_details?.memberships[0];
  const { id } = (await membership())!;
  // As a guest: the member's own session doesn't last for a year.
  const renew = async () => {
    const json = { signature, IdUser: 1, MembershipId: id };
    const path = '/api/pacely/ExtendMembership';
    return (await airline.send<MembershipOrderResponse>('POST', path, { json })).body;
  };
  expect((await membership())?.expiry_date).toBe('2027-03-06');

  airline.world.reservations.pay((await renew()).pnr, 'Credit Card');
  // A renewal counts from the old end, not from the day of payment: 6 March 2027 plus 365 days.
  expect((await membership())?.expiry_date).toBe('2028-03-05');

  // The membership now ends 5 + 365 days after the start, so this lands 8 days past its end. By
  // then it has been removed, and the renewal finds nothing to extend.
  airline.world.clock.advance((365 + 5 + 8) * day);
  expect(await renew()).toMatchObject({ pnr: '', errormessage: expect.any(String) });
});

it('knows a member by their own session alone', async () => {
  const { login } = await member('sari@skyvale.test');
  expect((await login(demoSportMembers.renews)).status).toBe(400);
});
