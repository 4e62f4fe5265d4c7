import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { RoutePaths } from '../../core/constants/route-paths';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { firstLoad } from '../../core/session/session-storage';

const log = new Logger('WelcomeComponent');

/** The first thing that anybody sees of Navira. It comes with the app itself and waits for nothing else. */
@Component({
  selector: 'app-welcome',
  imports: [TranslatePipe],
  templateUrl: './welcome.component.html',
  styleUrl: './welcome.component.css',
})
export class WelcomeComponent {
  readonly #router = inject(Router);
  readonly #overlays = inject(Overlays);

  protected async finish(): Promise<void> {
    const uncover = this.#overlays.cover('Please wait...', 300);
    firstLoad.set('true');
    try {
      const opened = await this.#router.navigateByUrl(RoutePaths.HOME_PUBLIC_PATH, { replaceUrl: true });
      log.debug('routing status:', opened);
    } finally {
      uncover();
    }
  }
}
