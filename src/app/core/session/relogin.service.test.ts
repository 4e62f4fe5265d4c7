/*
 * Plays one interrupted session through `Relogin`: `ask` sets a member's booking and hotels aside,
 * a guest begins another booking, then somebody signs in and `resume` decides by `user_id` who
 * gets what. The same member finds the first booking again, anybody else an empty state.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Overlays } from '../overlays/overlays.service';
import { ANY_HANDOVER } from '../page-state/handover';
import { PageStateService } from '../page-state/page-state.service';
import { provideCore } from '../provide-core';
import type { AuthCredentials } from './auth-credentials';
import { CredentialsService } from './credentials.service';
import { Relogin } from './relogin.service';
import { sessionStore } from './session-storage';

const booking = { flights: ['CGKDPS'] };
const hotels = [{ guest: 'Sari' }];
const session = (user_id: string) => ({ user_id }) as AuthCredentials;

it.each([
  { next: 'sari', finds: booking, recent: hotels },
  { next: 'budi', finds: {}, recent: undefined },
])('keeps a half-made booking from guests and for its member: $next finds $finds', async (row) => {
  // The stubbed alert resolves at once, so `ask` goes on without a tap on its button.
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: NavController, useValue: { setDirection: vi.fn() } },
      { provide: Overlays, useValue: { alert: () => Promise.resolve(), closeAll: () => {} } },
    ],
  });
  const relogin = TestBed.inject(Relogin);
  const pageState = TestBed.inject(PageStateService);
  const credentials = TestBed.inject(CredentialsService);
  // Opened before `ask`, which puts the router's current address into `redirect`.
  await TestBed.inject(Router).navigateByUrl('/members/book/payment');
  credentials.setCredentials(session('sari'));
  pageState.replace(ANY_HANDOVER, booking);
  sessionStore.hotels.set(hotels);

  await relogin.ask();
  expect(TestBed.inject(Router).url).toBe('/public/login?redirect=%2Fmembers%2Fbook%2Fpayment');
  expect(pageState.peek(ANY_HANDOVER)).toEqual({});
  expect(sessionStore.hotels.get()).toBeUndefined();
  // Somebody goes on as a guest, and begins another one.
  pageState.replace(ANY_HANDOVER, { flights: ['CGKSUB'] });

  credentials.setCredentials(session(row.next));
  // For 'sari', the booking set aside (CGKDPS) replaces the guest's (CGKSUB). For 'budi', `forget`
  // drops the guest's, and the hotels stay removed as `ask` left them.
  relogin.resume(session(row.next));
  expect(pageState.peek(ANY_HANDOVER)).toEqual(row.finds);
  expect(sessionStore.hotels.get()).toEqual(row.recent);
});
