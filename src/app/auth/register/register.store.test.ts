import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { provideRouter, Router } from '@angular/router';
import { throwError } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { RegisterService } from '../register.service';
import { RegisterStore } from './register.store';
import { type Registration, registrationRules, signUpRequest } from './registration';

/**
 * Valid as it stands, so that each test changes only what it is about.
 */
const dewi: Registration = {
  title: 'MRS',
  gender: '',
  firstname: 'Dewi',
  lastname: 'Lestari',
  dob: '1996-12-26',
  country: { name: 'Indonesia', dial_code: '62', code: 'ID' },
  phone: '081234567890',
  email: 'dewi@mail.test',
  password: 'Garuda-2026',
  confirmPassword: 'Garuda-2026',
};

// The limits depend on the country code: 81234567 is valid with 65, with or without "+65" in
// front, but not without any code.
it.each([
  ['62', '081234567890', true],
  ['62', '8123', false],
  ['65', '81234567', true],
  ['65', '+6581234567', true],
  ['65', '812345', false],
  ['', '81234567', false],
])('with the country code "%s", the phone number %s is valid: %s', (dial_code, phone, isValid) => {
  const entry = signal({ ...dewi, phone, country: { ...dewi.country, dial_code } });
  const { phone: field } = TestBed.runInInjectionContext(() => form(entry, registrationRules));
  expect(field().valid()).toBe(isValid);
});

// A gender that was entered wins over the title, so "MR" with "F" stays "F". An empty one is
// derived from the title.
it.each([
  ['MR', '', 'M'],
  ['MSTR', '', 'M'],
  ['MRS', '', 'F'],
  ['MR', 'F', 'F'],
] as const)('registers "%s" with the gender "%s" as "%s"', (title, gender, registered) => {
  expect(signUpRequest({ ...dewi, title, gender }, '').Gender).toBe(registered);
});

describe('RegisterStore', () => {
  const airline = useAirline();
  // Questions are answered with "confirm" at once, so a test runs on without anybody tapping.
  const overlays = {
    cover: () => () => {},
    toast: vi.fn(),
    inform: vi.fn(),
    alert: vi.fn(async () => 'confirm'),
  };

  async function register(change: Partial<Registration> = {}): Promise<string | undefined> {
    TestBed.configureTestingModule({
      providers: [provideCore(), provideRouter([]), RegisterStore, { provide: Overlays, useValue: overlays }],
    });
    // No routes are provided, so the navigation is replaced and only its address recorded. If
    // nothing is opened, the helper returns undefined.
    const open = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    await TestBed.inject(RegisterStore).register({ ...dewi, ...change });
    return open.mock.calls[0]?.[0].toString();
  }

  // The overlays are shared by all these tests, so earlier calls have to be forgotten. Their
  // behaviour is kept.
  beforeEach(() => vi.clearAllMocks());

  it('hands everything but the password to the next page', async () => {
    expect(await register()).toBe('/register/success');
    const handover = TestBed.inject(PageStateService).storageRegister;
    expect(handover).toMatchObject({ email: dewi.email, Title: 'MRS', Gender: 'F', PhoneNoCode: '62' });
    // Searching the whole text finds the password under whatever name it might be kept.
    expect(JSON.stringify(handover)).not.toContain(dewi.password);
  });

  it('refuses an address that has an account', async () => {
    expect(await register({ email: 'sari@skyvale.test' })).toBeUndefined();
    expect(overlays.toast).toHaveBeenCalledWith('err.account.exist', expect.anything());
  });

  it('sends the activation mail again to whoever waits for it', async () => {
    expect(await register({ email: 'putri@skyvale.test' })).toBeUndefined();
    // The toast may come after the registration has settled, hence the wait.
    await vi.waitFor(() =>
      expect(overlays.toast).toHaveBeenCalledWith('activation.resend.sent', expect.anything()),
    );
    expect(airline().world.mailbox.latest('putri@skyvale.test')?.link).toContain('/activation?');
  });

  it('asks again for titles that didn’t arrive, without which nobody can register', async () => {
    airline().faults.add({ path: 'common/titles', status: 503 });
    await register();
    const { salutations } = TestBed.inject(RegisterStore);
    // The first request was made to fail, so titles can only be here if the store asked again.
    await vi.waitFor(() => expect(salutations()).not.toEqual([]));
  });

  it('blames the password when the back end does', async () => {
    // Both entries are equal, so a mismatch can't be the cause.
    await register({ password: 'short', confirmPassword: 'short' });
    expect(overlays.inform).toHaveBeenCalledWith('page.register.error.password', {
      subHeader: 'The password is too weak.',
    });
  });

  it('quotes a refusal that is no failed request', async () => {
    const refusal = { responsedesc: 'Refused', responsemessage: 'Too young' };
    // Replaced on the prototype, because the helper creates the service only later. The refusal is
    // a plain object and no HttpErrorResponse, so its own two texts have to be quoted.
    vi.spyOn(RegisterService.prototype, 'signupNavira').mockReturnValueOnce(throwError(() => refusal));
    await register();
    expect(overlays.inform).toHaveBeenCalledWith('Message: Too young', { subHeader: 'Refused' });
  });

  // Neither a 503 nor a lost answer says what was wrong, so both end in the same general toast.
  it.each([{ status: 503 }, { losesAnswer: true }])(
    'blames nothing in particular after %o',
    async (fault) => {
      airline().faults.add({ path: 'signup-simple', ...fault });
      await register();
      expect(overlays.toast).toHaveBeenCalledWith('page.register.error.create', expect.anything());
    },
  );
});
