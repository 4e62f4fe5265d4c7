import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { provideCore } from '../../core/provide-core';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup } from './booking-lookup';

const airline = useAirline();

it('finds a booking after the session has ended, in the one that was opened instead', async () => {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  await firstValueFrom(TestBed.inject(AuthenticationService).loginB2c());
  const credentials = TestBed.inject(CredentialsService);
  const ended = credentials.signature;
  airline().faults.add({ path: 'GetBookingByRecordLocator', status: 401 });
  const { code } = airline().demo.booking('direct');
  const requests = watchRequests();

  const lookup = { session: 'active', paths: 'plain' } as const;
  const { request } = await firstValueFrom(TestBed.inject(BookingLookup).find(code, lookup));
  expect(requests(/GetBooking/).map(({ body }) => body)).toEqual([
    { RecordLocator: code, Signature: ended },
    { RecordLocator: code, Signature: credentials.signature },
  ]);
  expect(request.Signature).toBe(credentials.signature);
  expect(request.Signature).not.toBe(ended);
});
