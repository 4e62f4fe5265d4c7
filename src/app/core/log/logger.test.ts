/*
 * Sends values through a real `Logger` and reads what arrives at its two ends, the console and the
 * registered outputs. Before each test the four console methods are replaced by a recorder that
 * fills `written`, and `output` is registered as an output. The threshold and the outputs are
 * static, thus shared by all loggers, so they are put back after each test. The tests cover the
 * threshold, values that must pass untouched, and values whose private parts `redact` has to hide.
 */
import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { inspect } from 'node:util';
import { airlineOnMonday, daysAhead, traveller, withSeats } from '../../../../backend/testing/traveller';
import { ErrorCode } from '../constants/error-codes';
import { Logger, LogLevel } from './logger';

const log = new Logger('Test');
const output = vi.fn();
let written: unknown[][];

beforeEach(() => {
  written = [];
  // The first two arguments are the tag and its style, which exist because `log` has a source.
  // Without a source there is no tag, and this would cut off the message itself.
  for (const channel of ['log', 'info', 'warn', 'error'] as const)
    vi.spyOn(console, channel).mockImplementation((...line: unknown[]) => written.push(line.slice(2)));
  Logger.level = LogLevel.Debug;
  // `mockClear` returns the mock, so its earlier calls are forgotten in the same step.
  Logger.outputs.push(output.mockClear());
});
afterEach(() => {
  vi.restoreAllMocks();
  Logger.level = LogLevel.Debug;
  // Emptied in place, since `outputs` is readonly. Otherwise the next `beforeEach` would add
  // `output` again, and it would get each message twice.
  Logger.outputs.length = 0;
});

/** All that the console and the outputs get to see of a value. */
function logged(value: unknown): string {
  log.error(value);
  // By default `inspect` shortens deep records and long arrays, and a secret in there would go
  // unnoticed. `showHidden` adds fields that aren't enumerable, such as the stack of an error.
  return inspect([written, output.mock.calls], { depth: null, maxArrayLength: null, showHidden: true });
}

it('writes only warnings and errors in production', () => {
  Logger.enableProductionMode();
  for (const level of ['debug', 'info', 'warn', 'error'] as const) log[level](level);
  expect(written).toEqual([['warn'], ['error']]);
  expect(output.mock.calls).toEqual([
    ['Test', LogLevel.Warning, 'warn'],
    ['Test', LogLevel.Error, 'error'],
  ]);
});

it('hands on what has nothing to hide as it is', () => {
  const message = [{ Departure: 'CGK', legs: [{ std: new Date() }], Signature: '' }, new Error('No seats')];
  log.debug(...message);
  // `toBe` asks for the same object, not an equal copy. The empty `Signature` has a private name,
  // but no value to hide.
  message.forEach((value, at) => expect(written[0]![at]).toBe(value));
});

const circle: Record<string, unknown> = { step: 'kept', password: 'SECRET' };
// While its fields are being read, the record is already noted as hidden, so `self` becomes the
// placeholder.
circle['self'] = circle;

// Each value has `SECRET` where something must go and `kept` where it must stay. In the new
// password, `Code` has 18 characters, more than the 10 of a plain code, and is hidden; the
// station's `code` has 4 and stays.
it.each<[string, unknown]>([
  [
    'a failed request',
    new HttpErrorResponse({
      status: 500,
      url: '/kept/GetDetilFamilyMemberByEmail?email=SECRET%40skyvale.test&token=SECRET',
      headers: new HttpHeaders({ 'X-Session': 'SECRET' }),
      error: { detail: ['SECRET@skyvale.test is taken.'] },
    }),
  ],
  ['an address in a path', '/kept/check-email/SECRET%2Btag%40skyvale.test/'],
  ['a form', 'username=SECRET&kept=SECRET'],
  ['a URL', new URL('https://skyvale.test/kept?userId=SECRET')],
  ['a seat', [{ Signature: 'SECRET', customerNumber: 'SECRET', recordLocator: 'SECRET', ssr: 'kept' }]],
  [
    'a hand-over',
    {
      requestBooking: { Departure: 'kept', Signature: 'SECRET' },
      dataPassenger: { PaxContact: { Name: 'SECRET' }, AdultPassenger: [{ Title: 'SECRET' }] },
      dataForCc: { number: 'SECRET' },
      person: { Dob: 'SECRET', PhoneNo: 'SECRET', FirstName: 'SECRET', ConfirmPassword: 'SECRET' },
    },
  ],
  ['a record as text', JSON.stringify({ client_secret: 'SECRET', source: 'kept' })],
  ['an error and its cause', new Error('kept?code=SECRET', { cause: { access_token: 'SECRET' } })],
  ['a new password', { Code: 'SECRET+of/the+link', Password: 'SECRET', station: { code: 'kept' } }],
  ['the settings', { loginTestPass: 'SECRET', espayKey: 'SECRET', source: 'kept' }],
  ["the analytics' contact", { mobile: 'SECRET', visit: 'kept' }],
  ['the rest of an address', '/kept;code=SECRET#state=SECRET'],
  ['a sentence that names it', 'kept: Signature: SECRET, refused token=SECRET'],
  ['an error that quotes a record', new SyntaxError('No JSON: {"step":"kept","password":"a SECRET"')],
  ['several errors in one', new AggregateError([{ access_token: 'SECRET' }], 'kept')],
  ['a header', 'kept Bearer SECRET'],
  ['a record that contains itself', circle],
])('hides what is private in %s', (_, value) => {
  const text = logged(value);
  expect(text).not.toContain('SECRET');
  // Without this, hiding everything would pass too.
  expect(text).toContain('kept');
});

it('tells of a session and its booking the flight, but not who flies or what opens them', async () => {
  const airline = airlineOnMonday();
  const session = (await airline.signIn('sari@skyvale.test')).body;
  const sari = await traveller(airline, session.access_token);
  const [flights] = await sari.search('CGK-DPS', daysAhead(airline, 20));
  await sari.sell([withSeats(flights!, 1)]);
  await sari.addPassengers();
  const { recordLocator } = await sari.hold();
  const booking = await sari.booking(recordLocator);
  // A deep copy, to show at the end that logging has changed nothing in the booking.
  const before = structuredClone(booking);

  const text = logged({ session, booking });
  const {
    access_token,
    refresh_token,
    'as:navitaire_token': signature,
    'as:customer_number': customer,
  } = session;
  for (const secret of [access_token, refresh_token, signature, customer, recordLocator])
    expect(text).not.toContain(secret);
  expect(text).not.toMatch(/sari|dewi|lestari/i);
  expect(text).toContain('DPS');
  expect(booking).toEqual(before);
});

it('writes a result code as its digits', () => {
  log.error(ErrorCode[71200]);
  // A string, since `redact` leaves a number a number and the comparison is strict about that.
  expect(written).toEqual([['71200']]);
});
