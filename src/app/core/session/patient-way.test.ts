/*
 * Takes a guest from an open page to a guarded one through the function from `injectPatientWay`,
 * and checks that one call arrives with or without a renewal. At 20 minutes
 * `AuthenticationCommonGuard` waits for `refreshB2C`, at 5 it lets the guest pass at once.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { startSession } from '../../../testing/visitor';
import { provideCore } from '../provide-core';
import { AuthenticationService } from './authentication.service';
import { AuthenticationCommonGuard } from './guards';
import { injectPatientWay } from './patient-way';
import { firstLoad, sessionStore } from './session-storage';

@Component({ selector: 'app-guarded-page', template: '' })
class Page {}

useAirline();

it.each([
  [5, false],
  [20, true],
])('opens a guarded page with one tap for a guest of %i minutes', async (minutes, isRenewed) => {
  const routes = [
    { path: 'before', component: Page },
    { path: 'hotel', component: Page, canActivate: [AuthenticationCommonGuard] },
  ];
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter(routes)] });
  firstLoad.set('true');
  await startSession('guest');
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/before');
  // Aged only once '/before' is open, like a guest who stays long on a page. The guard reads this
  // time anew at each navigation.
  sessionStore.guestSince.set(new Date(Date.now() - minutes * 60_000).toISOString());
  const signIn = vi.spyOn(TestBed.inject(AuthenticationService), 'loginB2c');
  // `inject` needs an injection context, but the returned function can be called outside one.
  const patiently = TestBed.runInInjectionContext(injectPatientWay);

  expect(await patiently(() => router.navigateByUrl('/hotel'))).toBe(true);
  expect(signIn.mock.calls.length > 0).toBe(isRenewed);
});
