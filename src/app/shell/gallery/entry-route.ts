import { EnvironmentInjector, inject, runInInjectionContext } from '@angular/core';
import type { Route } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { APP_CONFIG } from '../../core/config/config';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { firstLoad } from '../../core/session/session-storage';
import { I18nService } from '../../core/texts/i18n.service';
import type { GalleryEntry } from './gallery-entry';

/** The route that shows an entry, once its session and its hand-over are there. */
export function routeOf(entry: GalleryEntry): Route {
  return {
    path: '',
    component: entry.default,
    providers: entry.providers,
    canActivate: [() => setUp(entry)],
  };
}

async function setUp({ visitor = 'guest', prepare }: GalleryEntry): Promise<true> {
  const injector = inject(EnvironmentInjector);
  // The page may lead on into the app, which would begin with its welcome.
  firstLoad.set('true');
  await Promise.all([inject(I18nService).complete(), visitor === 'member' ? beMember() : beGuest()]);
  if (prepare) await runInInjectionContext(injector, prepare);
  return true;
}

async function beMember(): Promise<void> {
  if (inject(CredentialsService).isAuthenticated()) return;
  const { loginTestUser: username, loginTestPass: password } = inject(APP_CONFIG);
  await firstValueFrom(inject(AuthenticationService).login({ username, password }));
}

/** A new session each time: what the last entry has sold is no part of this one. */
async function beGuest(): Promise<void> {
  const authentication = inject(AuthenticationService);
  authentication.logout();
  authentication.logoutB2c();
  await authentication.refreshB2C();
}
