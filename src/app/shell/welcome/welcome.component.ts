/*
 * Shows the welcome page until finish() is called, which notes that the first load is over and
 * moves on to the address that wantedAddress() finds for the current route.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { wantedAddress } from '../../auth/wanted-address';
import { RoutePaths } from '../../core/constants/route-paths';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { firstLoad } from '../../core/session/session-storage';
import { PictureComponent } from '../../shared/picture.component';

const log = new Logger('WelcomeComponent');

/** The first thing that anybody sees of Navira. It comes with the app itself and waits for no other code. */
@Component({
  selector: 'app-welcome',
  imports: [PictureComponent, TranslatePipe],
  templateUrl: './welcome.component.html',
  styleUrl: './welcome.component.css',
})
export class WelcomeComponent {
  readonly #router = inject(Router);
  readonly #overlays = inject(Overlays);

  protected async finish(): Promise<void> {
    // Called again in the finally block, so the cover also goes away when the navigation throws.
    const uncover = this.#overlays.cover();
    firstLoad.set('true');
    try {
      const address = wantedAddress(this.#router.routerState.snapshot.root, RoutePaths.HOME_PUBLIC_PATH);
      // Takes this page's place in the history, so that a step back doesn't lead here again. A
      // navigation that a guard refuses gives false and doesn't throw.
      const opened = await this.#router.navigateByUrl(address, { replaceUrl: true });
      log.debug('routing status:', opened);
    } finally {
      uncover();
    }
  }
}
