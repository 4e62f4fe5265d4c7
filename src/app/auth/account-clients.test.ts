/*
 * Runs the registration and password services against the test airline, from request to answer.
 * The mails it sends land in a mailbox, from which the helpers take the account and token of the
 * newest link. The steps within a test build on each other: an account is registered, then
 * activated, and only then can its password be reset.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom as ask } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { appConfig } from '../core/config/config';
import { provideCore } from '../core/provide-core';
import type { AuthCredentials } from '../core/session/auth-credentials';
import { CredentialsService } from '../core/session/credentials.service';
import { ForgetPasswordService } from './password/forget-password.service';
import { RegisterService } from './register.service';
import { blankRegistration, signUpRequest } from './register/registration';

const airline = useAirline();
/**
 * `&` and `+` have a meaning in form-encoded text, so a password sent there without escaping would
 * arrive changed.
 */
const password = 'Garuda&2026+';
const Source = appConfig.source;
let accounts: RegisterService;
let passwords: ForgetPasswordService;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  accounts = TestBed.inject(RegisterService);
  passwords = TestBed.inject(ForgetPasswordService);
});

function mailedTo(email: string): { userId: string; token: string } {
  const link = new URL(airline().world.mailbox.latest(email)!.link).searchParams;
  // `searchParams` decodes a plus sign as a space, so the token `a+b` is read as `a b`. The
  // replacement restores it, which works as long as tokens contain no spaces of their own.
  return { userId: link.get('userId')!, token: link.get('token')!.replaceAll(' ', '+') };
}

/**
 * Call this only after the reset mail has been sent: it reads the newest mail to the address,
 * whatever that is about.
 */
function newPasswordFor(email: string) {
  const { userId, token } = mailedTo(email);
  return { UserId: userId, Code: token, Password: password, ConfirmPassword: password };
}

it('follows mailed links with one request each, also after a session that has ended, and opens none', async () => {
  // Stored before the calls, so that they run with the token of an ended session. Any extra
  // request made on its account would show up in the list below.
  TestBed.inject(CredentialsService).setCredentials({ access_token: 'ended' } as AuthCredentials);
  airline().world.identity.desk.resendActivation('putri@skyvale.test', location.origin);
  airline().world.identity.desk.sendResetLink('budi@skyvale.test', location.origin);
  // The spy still lets requests through to the airline. It only records them.
  const requests = vi.spyOn(airline(), 'request');

  await ask(accounts.ActivateUserV2(mailedTo('putri@skyvale.test')));
  await ask(passwords.ForgetPasswordConfirmationV2(newPasswordFor('budi@skyvale.test')));
  // The whole list is compared, so an additional request, a missing one or another order fails the
  // test.
  expect(requests.mock.calls.map(([{ url }]) => new URL(url).pathname)).toEqual([
    '/api/v2.0/account/activate-email',
    '/api/v2.0/account/reset-password/confirmation',
  ]);
  // Only the key stored at the start may be there: following a link leaves nothing else behind.
  expect(Object.keys(localStorage)).toEqual(['credentials']);
});

it('registers, activates and resets through the first generation of calls', async () => {
  // The plus sign checks that the address survives its way through each call, as it would turn
  // into a space in an unescaped query.
  const email = 'dewi+trips@mail.test';
  const person = {
    title: 'MRS',
    firstname: 'Dewi',
    lastname: 'Lestari',
    dob: '1996-12-26',
    phone: '0812345678',
  };
  const entry = { ...blankRegistration, ...person, email, password, confirmPassword: password };
  expect(await ask(accounts.IsUserRegistered(email))).toBe(false);
  expect(await ask(accounts.RegisterUser(signUpRequest(entry, Source)))).toEqual({ code: '71600' });
  expect(await ask(accounts.IsUserRegistered(email))).toBe(true);

  // An account that isn't active gets no link, and the call says so instead of reporting success.
  await expect(ask(passwords.ForgetPassword({ Email: email, Source }))).rejects.toMatchObject({
    status: 400,
  });
  expect(await ask(accounts.SendEmailActiveUser(email))).toEqual({ code: '71811' });
  // The link is read here, after the mail was requested one line earlier. Once the account is
  // active, the request for a reset that was refused above succeeds.
  await ask(accounts.ActivateUser({ ...mailedTo(email), code: '' }));
  expect(await ask(passwords.ForgetPassword({ Email: email, Source }))).toBe('SUCCESS');
  // By now the newest mail is the one with the reset link, so the helper no longer finds the
  // activation token.
  expect(await ask(passwords.ResetPassword(newPasswordFor(email)))).toEqual({ value: 'SUCCESS' });
});

it('enrols with the partner programme from the lists of our own', async () => {
  const envelope = (data = {}) => ({ source: 'MOBILE', parameter: { data } });
  const email = 'dewi@mail.test';
  const [titles, countries] = await Promise.all([
    ask(accounts.TrailSalutations(envelope())),
    ask(accounts.getTrailCountries(envelope())),
  ]);
  expect(countries.result).toContainEqual(expect.objectContaining({ countryCode: 'ID' }));
  expect((await ask(accounts.checkEmailAvailable(envelope({ email })))).result).toEqual([]);

  const person = { firstName: 'Dewi', lastName: 'Lestari', gender: 'F', dob: '1996-12-26' };
  const contact = { email, phoneCode: '62', phoneNumber: '812345678' };
  // The title is taken from the fetched list, so the enrolment uses a value that the server itself
  // offers.
  await ask(
    accounts.Enrollment(envelope({ ...person, ...contact, password, title: titles.result[0]!['title'] })),
  );
  // The same question had an empty result before the enrolment. A record in the answer means that
  // the address is taken.
  expect((await ask(accounts.checkEmailAvailable(envelope({ email })))).result).toEqual([
    { email, status: 'ACTIVE' },
  ]);
});
