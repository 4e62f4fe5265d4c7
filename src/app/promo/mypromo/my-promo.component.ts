/*
 * Shows the fare programmes and decides where a tap on one leads: to a search that carries the
 * promotion, or to the programme's page on the airline's site. The route provides PROMO_MENU,
 * which sets the way back and whether a search may start; promoDataOf then decides by the
 * traveller's membership.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { OneAtATime } from '../../core/one-at-a-time';
import { CredentialsService } from '../../core/session/credentials.service';
import { SystemBrowser } from '../../platform/system-browser';
import { BrandComponent } from '../../shared/header/brand.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import type { SearchEntryState } from '../../travel/search/search-handover';
import { favorites } from './favorites';
import { type Programme, programmes, promoDataOf } from './programmes';
import { PROMO_MENU } from './promo-menus';

/** The airline's fare programmes. */
@Component({
  selector: 'app-mypromo',
  imports: [BrandComponent, IconComponent, IonContent, PictureComponent, TranslatePipe],
  templateUrl: './my-promo.component.html',
  styleUrl: './my-promo.component.css',
})
export class MyPromoComponent {
  readonly #browser = inject(SystemBrowser);
  readonly #credentials = inject(CredentialsService);
  readonly #menu = inject(PROMO_MENU);
  readonly #router = inject(Router);
  readonly #site = inject(APP_CONFIG).webPages.airline;
  readonly #leaving = new OneAtATime();

  protected readonly programmes = programmes;
  protected readonly favorites = favorites;
  /**
   * Has to stay below #menu, since fields are initialised in their order.
   */
  protected readonly back = this.#menu.injectBack();

  constructor() {
    addIcons({ chevronBackOutline });
  }

  protected async open(programme: Programme): Promise<void> {
    // Undefined on the public page and, on the members' page, for travellers who aren't the
    // airline's own members. Both cases go on to the web page.
    const promoData = this.#menu.startsSearch ? promoDataOf(programme, this.#credentials) : undefined;
    if (!promoData) {
      void this.#browser.open(this.#site + programme.page);
      return;
    }
    const state: SearchEntryState = { triggerCovidPopUp: true, promoData };
    // The promotion travels as navigation state, not in the address. replaceUrl takes this page
    // out of the history, so going back from the search doesn't return here.
    await this.#leaving.run(() =>
      this.#router.navigateByUrl(RoutePaths.HOME_MEMBER_PATH, { replaceUrl: true, state }),
    );
  }
}
