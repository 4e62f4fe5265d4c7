import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { distinctUntilChanged, filter, firstValueFrom, map, startWith } from 'rxjs';
import { RoutePaths } from '../core/constants/route-paths';
import { Overlays } from '../core/overlays/overlays.service';
import { pathOf } from '../core/path-of';
import { isReplaced } from '../core/release';
import { AppWorker } from '../platform/app-worker';

const searchPages: readonly string[] = [RoutePaths.HOME_PUBLIC_PATH, RoutePaths.HOME_MEMBER_PATH];

/** The installable build: the browser keeps it, and fetches its next version while this one runs. */
@Injectable({ providedIn: 'root' })
export class AppUpdates {
  readonly #overlays = inject(Overlays);
  readonly #router = inject(Router);
  readonly #worker = inject(AppWorker);

  /**
   * Offers a new version when the search is opened next: nothing is chosen there yet that a reload would cost. Nobody
   * needs it sooner, since the browser keeps all files of this one, and the next start takes the new one anyway.
   */
  run(): Promise<void> {
    return this.#worker.start(async () => {
      // The worker also reports a release that this page has already: its own list may be older than the page.
      if (!(await isReplaced())) return;
      const isSearch = () => searchPages.includes(pathOf(this.#router.url));
      const pages = this.#router.events.pipe(
        filter((event) => event instanceof NavigationEnd),
        map(isSearch),
        startWith(isSearch()),
        distinctUntilChanged(),
      );
      // The search for a budget has the same address, and keeps what was typed.
      await firstValueFrom(pages.pipe(filter((isNow, changes) => isNow && changes > 0)));
      await (await this.#overlays.preload('toast')).offerNewRelease();
    });
  }
}
