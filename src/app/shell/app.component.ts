import { Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { APP_CONFIG } from '../core/config/config';
import { Logger } from '../core/log/logger';
import { CurrencyService } from '../core/money/currency.service';
import { I18nService } from '../core/texts/i18n.service';

const log = new Logger('App');

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet /></ion-app>',
})
export class AppComponent {
  readonly #config = inject(APP_CONFIG);

  constructor() {
    log.debug('init');
    if (this.#config.production) Logger.enableProductionMode();
    inject(I18nService).init(this.#config.defaultLanguage, this.#config.supportedLanguages);
    inject(CurrencyService).init(this.#config.defaultCurrency, this.#config.supportedCurrencies);
  }
}
