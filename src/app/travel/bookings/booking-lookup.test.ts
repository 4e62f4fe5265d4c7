/*
 * Runs `BookingLookup` against a test airline and compares the signatures that its requests
 * carried with those in `CredentialsService`. `start` signs a guest in before it begins to watch
 * requests, then hands each test a `find` for one demo booking. The session tests depend on the
 * order of their steps, since each look-up picks its signature when it is sent.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { BookingService } from '../../api/booking.service';
import { provideCore } from '../../core/provide-core';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup, type Lookup } from './booking-lookup';

const airline = useAirline();

/** Signs a guest in. `signatures` returns those of all look-ups since. */
async function start() {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  await firstValueFrom(TestBed.inject(AuthenticationService).loginB2c());
  const requests = watchRequests();
  const { code } = airline().demo.booking('direct');
  return {
    credentials: TestBed.inject(CredentialsService),
    find: (lookup: Lookup<'plain' | 'b2c', never>, lastName?: string) =>
      firstValueFrom(TestBed.inject(BookingLookup).find(code, lookup, lastName)),
    signatures: () => requests(/GetBookingBy/).map(({ body }) => (body as { Signature: string }).Signature),
  };
}

it('reads a booking after the session has ended, in the one that was opened instead', async () => {
  const { credentials, find, signatures } = await start();
  const ended = credentials.signature;
  airline().faults.add({ path: 'GetBookingByRecordLocator', status: 401 });
  await find({ session: 'reading', paths: 'b2c' });
  expect(credentials.signature).not.toBe(ended);
  // The refused call is sent again, and the request's `Signature` getter then returns the renewed
  // session, hence two entries for one `find`.
  expect(signatures()).toEqual([ended, credentials.signature]);
});

it('reads a booking in the session of the sign-in, and leaves alone one in which flights are booked', async () => {
  const { credentials, find, signatures } = await start();
  const ofSignIn = credentials.signature;
  const { request } = await find({ session: 'reading', paths: 'b2c' });
  // From here on the session holds a booking of its own, so the next `reading` look-up is signed
  // with an empty string.
  await firstValueFrom(TestBed.inject(BookingService).getSessionBooking());
  expect(request.Signature).toBe(ofSignIn);
  await find({ session: 'reading', paths: 'b2c' });
  // Brings a new session, with which the third look-up may sign again.
  await firstValueFrom(TestBed.inject(AuthenticationService).refreshSignature());
  await find({ session: 'reading', paths: 'b2c' });
  expect(signatures()).toEqual([ofSignIn, '', credentials.signature]);
});

// Both names go through the same `comparable`, so a blank, the case or a curly apostrophe may
// differ on either side.
it.each([
  ['Wijaya ', 'wijaya'],
  ['Wijaya', 'Wijaya '],
  ['Ma’ruf', "Ma'ruf"],
])('finds who has booked as %j under the name %j', async (booked, typed) => {
  const { find } = await start();
  // Has to be the booking that `start` chose, as `find` looks up that code.
  const { code } = airline().demo.booking('direct');
  airline().world.reservations.find(code).travellers[0]!.name.lastName = booked;
  // A name that didn't match would reject with `WrongLastName` before the code is compared.
  expect((await find({ session: 'none', paths: 'b2c' }, typed)).booking.recordLocator).toBe(code);
});
