/*
 * Opens '/hotel' behind two guards and counts the guest sign-ins this takes. The parent's
 * `guestSessionFirst` runs before the page's `AuthenticationCommonGuard`, so a missing or old
 * session is renewed by the first. A total of 1 then shows that the second found the new session
 * young enough and asked for no other.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { startSession } from '../../../testing/visitor';
import { provideCore } from '../provide-core';
import { AuthenticationService } from './authentication.service';
import { guestSessionFirst } from './guest-session-first';
import { AuthenticationCommonGuard } from './guards';
import { firstLoad, sessionStore } from './session-storage';

@Component({ selector: 'app-linked-page', template: '' })
class Page {}

useAirline();

it.each([
  { who: 'nobody', minutes: undefined, signIns: 1 },
  { who: 'a guest of 20 minutes', minutes: 20, signIns: 1 },
  { who: 'a guest of 5 minutes', minutes: 5, signIns: 0 },
])('opens a link for $who after $signIns sign-ins', async ({ minutes, signIns }) => {
  const page = { path: 'hotel', component: Page, canActivate: [AuthenticationCommonGuard] };
  const routes = [{ path: '', canActivateChild: [guestSessionFirst], children: [page] }];
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter(routes)] });
  // Without this, `AuthenticationCommonGuard` would redirect to the welcome page, and the address
  // would not be '/hotel'.
  firstLoad.set('true');
  if (minutes) {
    await startSession('guest');
    sessionStore.guestSince.set(new Date(Date.now() - minutes * 60_000).toISOString());
  }
  // Spied on only now, so that a sign-in during the setup above doesn't count. The real method
  // still runs.
  const signIn = vi.spyOn(TestBed.inject(AuthenticationService), 'loginB2c');
  await TestBed.inject(Router).navigateByUrl('/hotel');
  expect(TestBed.inject(Router).url).toBe('/hotel');
  expect(signIn).toHaveBeenCalledTimes(signIns);
});
