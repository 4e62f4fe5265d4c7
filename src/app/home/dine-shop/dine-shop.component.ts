/*
 * Lets a traveller browse the menu on board by category. One signal holds the chosen category, and
 * both the heading and the items are computed from it, so they can't disagree. An action sheet
 * changes the category, a tapped item opens in a sheet of its own, and the full catalogue opens in
 * the browser.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import chevronDownOutline from 'ionicons/svg/chevron-down-outline.svg' with { loader: 'text' };
import downloadOutline from 'ionicons/svg/download-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectLeaveToSearch } from '../../core/session/own-search';
import { SystemBrowser } from '../../platform/system-browser';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { DineShopDetailComponent } from './dine-shop-detail.component';
import { cardPicture, type Category, type MenuItem, menus } from './menu';

const log = new Logger('DineShopComponent');
/**
 * Gives the translation key, not the text: "food" becomes "page.dineshop.tabs.title.food".
 */
const nameOf = (category: string) => `page.dineshop.tabs.title.${category}`;
/**
 * Added to the button of the current category only. The class marks it for the eye, `aria-current`
 * for a screen reader.
 */
const shownNow = { cssClass: 'action-sheet-selected', htmlAttributes: { 'aria-current': 'true' } };

/** The menu on board, to browse before a flight. It sells nothing and asks the airline nothing. */
@Component({
  selector: 'app-dine-shop',
  imports: [IconComponent, IonButton, IonContent, PageHeaderComponent, PictureComponent, TranslatePipe],
  templateUrl: './dine-shop.component.html',
  styleUrl: './dine-shop.component.css',
})
export class DineShopComponent {
  readonly #config = inject(APP_CONFIG);
  readonly #browser = inject(SystemBrowser);
  readonly #leave = injectLeaveToSearch();
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  /**
   * Separate from `leaving`, so an open choice of category doesn't count as a departure under way.
   */
  readonly #choosing = new OneAtATime();
  readonly #dineshopselect = signal<Category>('food');

  /**
   * Shared by all ways out of the page that run through it, and visible to the template.
   */
  protected readonly leaving = new OneAtATime();
  protected readonly category = computed(() => nameOf(this.#dineshopselect()));
  protected readonly items = computed(() => menus[this.#dineshopselect()]);
  protected readonly pictureOf = cardPicture;

  constructor() {
    addIcons({ chevronDownOutline, downloadOutline });
  }

  protected async chooseCategory(): Promise<void> {
    // The role of each button is its category's key, so the role that comes back from the sheet
    // names the choice. For any other category than the current one, the spread value is false and
    // adds nothing.
    const buttons = [
      ...Object.keys(menus).map((value) => ({
        text: nameOf(value),
        role: value,
        ...(value === this.#dineshopselect() && shownNow),
      })),
      { text: 'Back', role: 'cancel' },
    ];
    const chosen = await this.#choosing.run(() => this.#overlays.actionSheet({ buttons }));
    // "Back" returns the role "cancel", which is no key of `menus`, so the category stays as it
    // was. This check is also what justifies the cast below.
    if (!chosen || !Object.hasOwn(menus, chosen)) return;
    log.debug(chosen);
    this.#dineshopselect.set(chosen as Category);
  }

  protected gotoDetails(meal: MenuItem): void {
    // The sheet isn't awaited, as nothing here depends on how it ends.
    void this.#sheets.open(DineShopDetailComponent, { meal }, { cssClass: 'fitted' });
  }

  protected gotoCatalog(): void {
    void this.#browser.open(this.#config.webPages.onBoardCatalogue);
  }

  /** Goes to the flight search, as "back" does. */
  protected gotoFlight(): void {
    void this.leaving.run(this.#leave);
  }
}
