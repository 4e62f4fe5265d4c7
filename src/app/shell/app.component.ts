import {
  ApplicationRef,
  Component,
  inject,
  Injector,
  type OnDestroy,
  RendererFactory2,
  runInInjectionContext,
} from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { START_CONFIG } from '../core/config/start-config';
import { ignoreDoubleTaps } from '../core/ignore-double-taps';
import { Logger } from '../core/log/logger';
import { PaymentAtWork } from '../core/payment-at-work';
import { CredentialsService } from '../core/session/credentials.service';
import { SignOut } from '../core/session/sign-out.service';
import { storedJson } from '../core/storage/stored';
import { I18nService } from '../core/texts/i18n.service';
import { Device } from '../platform/device';
import { hideLeftPages } from './hide-left-pages';
import { renewTranslations } from './renew-translations';

/** Apart from the other enums, which are not in the first load. */
const ScreenTypeEnum = { APPLICATION: 0, DESKTOP: 1 } as const;

const log = new Logger('App');
const screenType = storedJson<number>('ScreenType');

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet /></ion-app>',
})
export class AppComponent implements OnDestroy {
  readonly #i18n = inject(I18nService);
  readonly #injector = inject(Injector);
  /** Ends the listeners of the window, which outlives the app in tests. */
  readonly #ended = new AbortController();

  constructor() {
    const config = inject(START_CONFIG);
    const { isPhone } = inject(Device);

    log.debug('init');
    if (config.production) Logger.enableProductionMode();
    this.#i18n.init(config.defaultLanguage, config.supportedLanguages);
    screenType.set(isPhone || window.innerWidth < 576 ? ScreenTypeEnum.APPLICATION : ScreenTypeEnum.DESKTOP);
    const { signal } = this.#ended;
    hideLeftPages(signal);
    ignoreDoubleTaps(signal);
    renewTranslations(inject(RendererFactory2), signal);
    // Another tab may sign this tab's member out. Then the member's data must go, and the pages that show it.
    const credentials = inject(CredentialsService);
    const payment = inject(PaymentAtWork);
    const signOut = inject(SignOut);
    const follow = () => {
      if (!credentials.isOutdated()) return credentials.takeRenewal();
      // The payment ends first, and the sign-out leads to what was booked.
      if (payment.ended) return void signOut.endAllSessions();
      sessionStorage.clear();
      location.reload();
    };
    addEventListener('storage', follow, { signal });
    // A page that "back" restores as it was has missed these events. Safari keeps most pages for that.
    addEventListener('pageshow', ({ persisted }) => persisted && follow(), { signal });
    // Fetched after the first page, to keep it out of the first load.
    const app = inject(ApplicationRef);
    const firstPage = app.whenStable();
    void firstPage
      .then(() => import('./keyboard'))
      .then(({ Keyboard }) => app.destroyed || app.injector.get(Keyboard));
    void firstPage
      .then(() => import('./scroll-position'))
      .then(({ keepScrollPosition }) => keepScrollPosition(signal));
    // Fetched only by phone builds, or by the installable one. Phones get new versions from their store.
    if (isPhone)
      void import('./phone/phone-start').then(({ PhoneStart }) => this.#injector.get(PhoneStart).run());
    else if (config.platform === 'pwa')
      void firstPage
        .then(() => import('./app-updates'))
        .then(({ AppUpdates }) => this.#injector.get(AppUpdates).run());
  }

  /** For times of travel restrictions. Nothing calls it at present. */
  async showCovidUpdateInfo(): Promise<void> {
    const { injectHealthSheets } = await import('../addons/flows/health/health-sheets');
    runInInjectionContext(this.#injector, injectHealthSheets).showCovidUpdateInfo();
  }

  ngOnDestroy(): void {
    this.#ended.abort();
    this.#i18n.destroy();
  }
}
