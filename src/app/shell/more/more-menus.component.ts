/*
 * Offers further services and help as two lists whose entries carry the function that a tap runs.
 * Some entries navigate, after `#innerPages.leave()` where the target replaces the page below.
 * Others open a web page or a notice and hand its promise to `homeAfter`, which leads to the
 * public home page once that has ended. The settings stay inside the menu: one signal shows them,
 * and an inner page is opened and ended along with it.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, output, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import cashOutline from 'ionicons/svg/cash-outline.svg' with { loader: 'text' };
import chatbubblesOutline from 'ionicons/svg/chatbubbles-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import settingsOutline from 'ionicons/svg/settings-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { SportPaths } from '../../core/constants/sport-paths';
import { getCurrentVersion } from '../../core/dates/date-utils';
import { injectInnerPage } from '../../core/routing/inner-page';
import { InnerPages } from '../../core/routing/inner-pages';
import { injectStillHere } from '../../core/routing/still-here';
import { CurrencyService } from '../../core/money/currency.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { I18nService } from '../../core/texts/i18n.service';
import { InAppBrowser } from '../../platform/in-app-browser';
import { SystemBrowser } from '../../platform/system-browser';
import { ChoiceService } from '../../shared/choice.service';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { LanguageSelectorComponent } from '../../shared/language-selector.component';
import { PictureComponent } from '../../shared/picture.component';
import { ComingSoon } from '../../shared/sheets/coming-soon.component';
import type { AccountEntry } from '../../travel/member-entries';
import { injectSheets } from '../../core/overlays/sheets';
import { underMenu } from './under-menu';

interface Entry {
  /** A translation key, or a text as it is. */
  label: string;
  /** The name of its picture. Without one, the entry shows the icon for settings. */
  sign?: string;
  /**
   * Typed as `void`, so the promises of the async methods are dropped here: whoever calls an entry
   * does not wait for its navigation or overlay.
   */
  open: () => void;
}

const { ACCOUNT_PATH, HOME_PUBLIC_PATH, LOGIN_PATH } = RoutePaths;

/** The app's further services, and its settings. */
@Component({
  selector: 'app-more-menus',
  imports: [
    HeaderComponent,
    IconComponent,
    LanguageSelectorComponent,
    NgTemplateOutlet,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './more-menus.component.html',
  styleUrl: './more-menus.component.css',
})
export class MoreMenusComponent {
  readonly #choices = inject(ChoiceService);
  readonly #credentials = inject(CredentialsService);
  readonly #i18n = inject(I18nService);
  readonly #innerPages = inject(InnerPages);
  readonly #inAppBrowser = inject(InAppBrowser);
  readonly #sheets = injectSheets();
  readonly #pages = inject(APP_CONFIG).webPages;
  readonly #router = inject(Router);
  readonly #settings = injectInnerPage(() => this.toggleSetting());
  readonly #systemBrowser = inject(SystemBrowser);
  readonly #watchPage = injectStillHere();

  /** The traveller is on the way to another page of the shell, which the menu would hide. */
  readonly childEvent = output();

  protected readonly currency = inject(CurrencyService);
  protected readonly version = getCurrentVersion();
  protected readonly viewSettingPage = signal(false);

  /**
   * The functions run at the tap, so they read the session and the language as they are then. A
   * label need not resemble its target: Shield opens `/cargo`, which the routes redirect to
   * `/cargo/insurance-cargo`.
   */
  protected readonly services: Entry[] = [
    { label: 'TrailMiles', sign: 'miles', open: () => this.gotoWithAuth('miles') },
    { label: 'page.boardingpass.title', sign: 'check-in', open: () => this.gotoWithAuth('checkin') },
    { label: 'Vale Treats', sign: 'gift', open: () => this.gotoWithAuth('scanner') },
    { label: 'tabs.more.multi_pay', sign: 'multi-pay', open: () => this.comingSoon('multipay') },
    { label: 'tabs.more.dine_shop', sign: 'meal', open: () => this.gotoPage('/public/dine-shop') },
    { label: 'tabs.more.entertainment', sign: 'entertainment', open: () => this.comingSoon('entertainment') },
    { label: 'tabs.more.transportation', sign: 'transport', open: () => this.comingSoon('transport') },
    { label: 'Valers', sign: 'magazine', open: () => this.gotoWeb(this.#pages.magazine) },
    { label: 'Shield', sign: 'insurance', open: () => this.gotoPage('/cargo') },
    { label: 'Tokopedia', sign: 'marketplace', open: () => this.gotoWeb(this.#pages.marketplace) },
    { label: 'Hotel', sign: 'hotel', open: () => this.gotoBrowser(this.#pages.hotel) },
    { label: 'tabs.more.restaurant', sign: 'restaurant', open: () => this.comingSoon('restaurant') },
    { label: 'Community', sign: 'friends', open: () => this.goto(SportPaths.VALESPORT_PATH) },
    { label: 'Voucher', sign: 'voucher', open: () => this.gotoVoucher() },
    { label: 'tabs.more.explore', sign: 'explore', open: () => this.comingSoon('explorer') },
    { label: 'tabs.more.cargo', sign: 'cargo', open: () => this.gotoBrowser(this.#pages.cargo) },
    { label: 'tabs.more.corporate', sign: 'corporate', open: () => this.gotoWeb(this.#pages.corporate) },
    { label: 'Group Booking', sign: 'group', open: () => this.gotoBrowser(this.#pages.groupBooking) },
  ];
  protected readonly help: Entry[] = [
    { label: 'tabs.more.customer_care', sign: 'headset', open: () => this.gotoBrowser(this.#faq) },
    { label: 'Settings', open: () => this.toggleSetting() },
  ];

  constructor() {
    addIcons({ cashOutline, chatbubblesOutline, chevronForwardOutline, settingsOutline });
  }

  protected toggleSetting(): void {
    // Must come before the check below, which reads the new value. From false the signal turns
    // true and the inner page opens; from true it turns false and the inner page ends.
    this.viewSettingPage.update((isOpen) => !isOpen);
    if (this.viewSettingPage()) void this.#settings.open();
    else this.#settings.end();
  }

  protected gotoPage(path: string): void {
    // Adds an entry to the history, whereas `goto` replaces the current one.
    void this.#router.navigateByUrl(path);
  }

  /** Setting the currency also fetches its rate. */
  protected changeCurrency(): void {
    void this.#choices.offer({
      title: 'page.currency.label.title',
      values: this.currency.supportedCurrencies,
      current: this.currency.currency,
      // The code 'USD' becomes 'USD.name', so the traveller picks from names such as Dollar
      // America while `use` still receives the code.
      nameOf: (code) => `${code}.name`,
      use: (code) => (this.currency.currency = code),
    });
  }

  private async gotoWithAuth(entry: 'miles' | 'checkin' | 'scanner'): Promise<void> {
    // Comes before the branches, because two of them navigate without a `leave` of their own.
    await this.#innerPages.leave();
    const isMember = this.#credentials.isAuthenticated();
    // Checked before the guest case below: check-in has a page for guests, too, so a guest who
    // taps it is not sent to the login. For the two other entries a guest goes there.
    if (entry === 'checkin') {
      this.gotoPage(isMember ? '/members/checkinhome' : '/public/checkin-customer');
    } else if (!isMember) {
      this.gotoLogin();
    } else if (entry === 'scanner') {
      void this.goto('/my-scan');
    } else {
      // `goto` accepts any object as state. `satisfies` lets the compiler compare this one with
      // what the account page expects.
      void this.goto(ACCOUNT_PATH, { currentSegment: 'miles' } satisfies AccountEntry);
    }
    // Sent once for each of the three entries, without waiting for the navigation to finish.
    this.childEvent.emit();
  }

  /** Replaces the page below the menu in the history, not the menu's own entry. */
  private async goto(path: string, state?: object): Promise<void> {
    // `replaceUrl` overwrites whichever history entry is current. The inner pages have to be gone
    // first, or one of theirs would be replaced instead of the page below.
    await this.#innerPages.leave();
    await this.#router.navigateByUrl(path, { replaceUrl: true, state });
  }

  private goHome(): Promise<void> {
    // The navigation is passed as a function, so it starts when `exchangeBelow` calls it and not
    // before. Its `info` belongs to this one navigation and is not stored in the history, unlike
    // `state`.
    return this.#innerPages.exchangeBelow(() =>
      this.#router.navigateByUrl(HOME_PUBLIC_PATH, { replaceUrl: true, info: underMenu }),
    );
  }

  /** The query names the page that a guest wanted to see before. */
  private gotoLogin(): void {
    // Uses `navigate`, as `navigateByUrl` does not take `queryParamsHandling`. From
    // `/public/bookcustomer?redirect=%2Fmembers%2Finbox` a guest arrives at
    // `/public/login?redirect=%2Fmembers%2Finbox`.
    void this.#router.navigate([LOGIN_PATH], { replaceUrl: true, queryParamsHandling: 'preserve' });
  }

  private gotoWeb(address: string): Promise<void> {
    return this.homeAfter(this.#inAppBrowser.open(address));
  }

  private gotoBrowser(address: string): Promise<void> {
    return this.homeAfter(this.#systemBrowser.visit(address));
  }

  private comingSoon(data: string): Promise<void> {
    // Whatever the sheet returns becomes true, so closing it in any way counts as ended. A tap
    // beside it does not close it.
    return this.homeAfter(
      this.#sheets.open(ComingSoon, { data }, { backdropDismiss: false }).then(() => true),
    );
  }

  /** Goes home once a web page or notice is closed, unless the traveller has gone elsewhere meanwhile. */
  private async homeAfter(hasEnded: Promise<boolean>): Promise<void> {
    // Taken before the wait, so that it refers to the page on which the entry was tapped.
    const isStillHere = this.#watchPage();
    // Nothing happens if the promise gives false or the page has changed. A navigation that is
    // still under way counts as leaving as well: starting another would cancel it.
    if ((await hasEnded) && isStillHere() && !this.#router.currentNavigation()) await this.goHome();
  }

  private gotoVoucher(): void {
    // The import begins with the tap, which keeps the voucher code out of the menu's own bundle.
    // The sheet service receives the promise itself. Closing this sheet does not lead home, as
    // `homeAfter` is not involved.
    const sheet = import('../../payment/voucher/voucher-modal.component').then(
      (m) => m.VoucherModalComponent,
    );
    void this.#sheets.open(sheet, { data: 'search' }, { backdropDismiss: false });
  }

  /**
   * A getter, so a language chosen in the settings counts at the next tap. 'id-ID' gives the
   * Indonesian page, and any other language the English one.
   */
  get #faq(): string {
    return this.#i18n.language === 'id-ID' ? this.#pages.faqIndonesian : this.#pages.faqEnglish;
  }
}
