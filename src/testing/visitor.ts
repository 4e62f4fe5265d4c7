import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../app/api/booking.service';
import { appConfig } from '../app/core/config/config';
import { AuthenticationService } from '../app/core/session/authentication.service';

@Component({ template: '' })
class AnyPage {}

/** A router that arrives at every address, for a test that only asks where the traveller is sent. */
export const provideAnyPage = () => provideRouter([{ path: '**', component: AnyPage }]);

/** A guest, the demo member, or another member by e-mail address. */
export type Visitor = 'guest' | 'member' | `${string}@${string}`;

/** Opens a session at the local airline. Needs `useAirline()`. */
export async function startSession(who: Visitor): Promise<void> {
  const { loginTestUser, loginTestPass: password } = appConfig;
  const authentication = TestBed.inject(AuthenticationService);
  const username = who === 'member' ? loginTestUser : who;
  await (who === 'guest'
    ? firstValueFrom(authentication.loginB2c())
    : firstValueFrom(authentication.login({ username, password })));
}

/** Opens another session, as any page may do. From then on, everything but a purchase uses it. */
export async function openOtherSession(): Promise<void> {
  await firstValueFrom(TestBed.inject(BookingService).getSessionBooking());
}

export const arrivesAt = (address: string) =>
  vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));

/** The state with which the current page was opened. */
export const entryState = () => TestBed.inject(Location).getState();
