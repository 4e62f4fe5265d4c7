import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { appConfig } from '../app/core/config/config';
import { AuthenticationService } from '../app/core/session/authentication.service';

@Component({ template: '' })
class AnyPage {}

/** A router that arrives at every address, for a test that only asks where the traveller is sent. */
export const provideAnyPage = () => provideRouter([{ path: '**', component: AnyPage }]);

/** Opens a session at the local airline: a guest's, or the demo member's. Needs `useAirline()`. */
export async function startSession(who: 'guest' | 'member'): Promise<void> {
  const { loginTestUser: username, loginTestPass: password } = appConfig;
  const authentication = TestBed.inject(AuthenticationService);
  await (who === 'member'
    ? firstValueFrom(authentication.login({ username, password, remember: false }))
    : firstValueFrom(authentication.loginB2c()));
}

export const arrivesAt = (address: string) =>
  vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
