/*
 * Opens a page through `routeOf` in a real router, once as a guest and once as a member, to show
 * that session and hand-over are ready before the page exists. `prepare` asks the test airline for
 * its stations and stores the wanted one in the page state. `Page` reads both in its field
 * initialisers, so anything that came later would be missed.
 */
import { Component, inject, InjectionToken } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { RouteService } from '../../api/route.service';
import { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { CredentialsService } from '../../core/session/credentials.service';
import { routeOf } from './entry-route';

const CODE = new InjectionToken<string>('code');
const STATION = new Handover<{ name: string }>(['name']);

@Component({ template: '' })
class Page {
  readonly station = inject(PageStateService).read(STATION);
  readonly isMember = inject(CredentialsService).isAuthenticated();
}

async function prepare(): Promise<void> {
  // Every `inject` here runs before the first `await` gives up control; after it the injection
  // context is gone and `inject` would throw.
  const [wanted, pageState] = [inject(CODE), inject(PageStateService)];
  const stations = await firstValueFrom(inject(RouteService).getOriginRoute());
  pageState.replace(
    STATION,
    stations.find(({ code }) => code === wanted)!,
  );
}

describe('An entry of the gallery', () => {
  useAirline();

  it.each(['guest', 'member'] as const)(
    'opens for a %s with what it has got from the airline',
    async (visitor) => {
      // `CODE` is provided by the route alone, so `prepare` can find it only if it runs with the
      // route's own injector.
      const route = routeOf({
        default: Page,
        providers: [{ provide: CODE, useValue: 'DPS' }],
        visitor,
        prepare,
      });
      TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([route])] });
      const page = await (await RouterTestingHarness.create()).navigateByUrl('/', Page);
      expect(page.station?.name).toContain('Denpasar');
      expect(page.isMember).toBe(visitor === 'member');
    },
  );
});
