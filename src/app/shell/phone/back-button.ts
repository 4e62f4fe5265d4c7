import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../core/constants/route-paths';
import { clock } from '../../core/dates/clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { isCover, openOverlays } from '../../core/overlays/open-overlays';
import { InnerPages } from '../../core/routing/inner-pages';
import { pathOf } from '../../core/path-of';
import { PhoneApp } from '../../platform/phone-app';

/** Milliseconds in which a second press on a home page leaves the app. */
const timePeriodToExit = 2000;
const homes: readonly string[] = [RoutePaths.HOME_PUBLIC_PATH, RoutePaths.HOME_MEMBER_PATH];

/** What the back button of the phone itself does, everywhere in the app. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  readonly #phone = inject(PhoneApp);
  readonly #router = inject(Router);
  readonly #pages = inject(NavController);
  readonly #innerPages = inject(InnerPages);
  readonly #overlays = inject(Overlays);
  #lastTimeBackPress = -Infinity;

  listen(): void {
    this.#phone.onBackButton(() => void this.press());
  }

  async press(): Promise<void> {
    if ((await closeTopmost()) || this.#innerPages.back()) return;
    if (!homes.includes(pathOf(this.#router.url))) {
      await this.#pages.pop();
      return;
    }
    const now = clock.now().getTime();
    if (now - this.#lastTimeBackPress < timePeriodToExit) return this.#phone.exit();
    this.#lastTimeBackPress = now;
    await this.#overlays.toast('Press back again to exit App.', {
      position: 'middle',
      duration: timePeriodToExit,
    });
  }
}

/** Closes the topmost overlay. True even if it was already closing: a second press must not go back, too. */
async function closeTopmost(): Promise<boolean> {
  const topmost = openOverlays().findLast((overlay) => !isCover(overlay));
  await topmost?.dismiss(undefined, 'backdrop');
  return !!topmost;
}
