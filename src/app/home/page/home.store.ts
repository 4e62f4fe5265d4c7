/*
 * Decides where the home page leads, for either `ServiceHome`. Tiles and buttons call its public
 * methods, which open a page, a sheet, a browser or the scanner. Coming-soon sheets, tracking and
 * the browsers pass through `#searchAfter`, which can send the traveller on to `kind.homePath`
 * once they have ended. Two guards keep taps from overlapping: `#leaving` for navigations and
 * `#detours` for what is shown over the page.
 */
import { inject, Injectable } from '@angular/core';
import { type NavigationBehaviorOptions, Router } from '@angular/router';
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { OneAtATime } from '../../core/one-at-a-time';
import { somethingBad } from '../../core/overlays/messages';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectStillHere } from '../../core/routing/still-here';
import { injectAddTripSheet } from '../../itinerary/add-trip/add-trip-sheet';
import { forgetPromotionLink } from '../../payment/purchase/promotion-link';
import { InAppBrowser } from '../../platform/in-app-browser';
import { SystemBrowser } from '../../platform/system-browser';
import { ComingSoon } from '../../shared/sheets/coming-soon.component';
import { TrackingLink } from '../../travel/bookings/tracking-link';
import type { SearchEntryState } from '../../travel/search/search-handover';
import { injectBanners } from '../banners/banners';
import { injectScanner } from '../scanner/scanner';
import { injectMaintenanceNotice } from '../sheets/home-sheets';
import { isUrl } from './home-rules';
import { SERVICE_HOME } from './homes';

const closedByItsControls = { backdropDismiss: false };

/** A home page: what it does when it opens, and where its tiles and buttons lead. */
@Injectable()
export class HomeStore {
  readonly #askForTrip = injectAddTripSheet();
  readonly #inAppBrowser = inject(InAppBrowser);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #router = inject(Router);
  readonly #watchPage = injectStillHere();
  readonly #scanner = injectScanner();
  readonly #sheets = injectSheets();
  readonly #showMaintenanceModal = injectMaintenanceNotice();
  readonly #systemBrowser = inject(SystemBrowser);
  readonly #tracking = inject(TrackingLink);
  readonly #detours = new OneAtATime();
  /**
   * Separate from `#detours` because a detour can end in a navigation: with one guard for both,
   * that navigation would be requested while the detour still held it.
   */
  readonly #leaving = new OneAtATime();

  readonly kind = inject(SERVICE_HOME);
  readonly sites = inject(APP_CONFIG).webPages;
  /**
   * Reads `kind`, so it has to stay below it.
   */
  readonly banners = injectBanners(this.kind.bannerCode, this.kind.logsBanners ? this.kind.log : undefined);
  /** Whether a navigation to another page is under way. */
  readonly isLoading = this.#leaving.isRunning;

  start(): void {
    forgetPromotionLink();
    // `start` doesn't wait for the notice. A confirmed one leads to the flight search, any other
    // answer leaves the traveller here.
    void this.#showMaintenanceModal().then(
      (isConfirmed) => isConfirmed && this.#leaveFor(this.kind.homePath),
    );
  }

  /** Resolves to whether the page was opened. "Back" leads to the home again. */
  async gotoPage(path: string, how?: NavigationBehaviorOptions): Promise<boolean> {
    return !!(await this.#leaving.run(() => this.#router.navigateByUrl(path, how)));
  }

  async gotoFlight(): Promise<void> {
    await this.#leaveFor(this.kind.homePath, { triggerCovidPopUp: true });
  }

  async gotoCheckin(): Promise<void> {
    const { checkInPath, checkInBag } = this.kind;
    // Checked before the hand-over is replaced, because the page that is just being opened may
    // rely on the existing one.
    if (this.isLoading()) return;
    // A copy, so that changes to the page state can't reach the constant in `customerHome`.
    if (checkInBag) this.#pageState.replace(ANY_HANDOVER, { ...checkInBag });
    await this.gotoPage(checkInPath);
  }

  gotoDineShop(): Promise<boolean> {
    return this.gotoPage('/public/dine-shop');
  }

  loginPage(): void {
    void this.#router.navigateByUrl(RoutePaths.LOGIN_PATH);
  }

  comingSoon(data: string): Promise<void> {
    // Resolves to true however the sheet was closed, so the flight search follows unless the
    // traveller has moved on.
    return this.#detour(() => this.#sheets.open(ComingSoon, { data }, closedByItsControls).then(() => true));
  }

  gotoTracking(): Promise<void> {
    return this.#detour(async () => {
      const trip = await this.#askForTrip();
      // Without a trip the result is true and the flight search follows. With one, the tracking
      // link opens and false keeps `#searchAfter` from navigating as well.
      if (!trip) return true;
      this.kind.log.debug(trip);
      await this.#leaving.run(() => this.#tracking.open(trip));
      return false;
    });
  }

  async gotoHotel(): Promise<void> {
    const sheet = import('../sheets/powered-by-hotel-modal.component');
    // Opened without `#detour`, so closing it leaves the traveller on the home page.
    await this.#sheets.open(
      sheet.then((m) => m.PoweredByHotelModalComponent),
      {},
      { cssClass: 'fitted' },
    );
  }

  async gotoVoucher(): Promise<void> {
    const sheet = import('../../payment/voucher/voucher-modal.component');
    await this.#sheets.open(
      sheet.then((m) => m.VoucherModalComponent),
      { data: 'search' },
      closedByItsControls,
    );
  }

  gotoPromo(address: string): Promise<void> {
    return this.#detour(() => this.#inAppBrowser.open(address));
  }

  /** Not a `#detour`, which would block all others: the system's browser may never report back. */
  async gotoPromoSystemBrowser(address: string): Promise<void> {
    await this.#searchAfter(this.#systemBrowser.visit(address));
  }

  async openScanner(): Promise<void> {
    const text = await this.#scanner.openScanner();
    // Undefined stands for a closed scanner as well as for a camera that wasn't granted, and
    // neither calls for a message here.
    if (text === undefined) return;
    if (isUrl(text)) return this.gotoPromo(text);
    // The space at the end keeps the scanned text from being translated as a key.
    await this.#overlays.alert({
      header: 'My Scan',
      subHeader: `${text} `,
      message: 'is not a website URL',
      buttons: ['Close'],
    });
  }

  closeScanner(): void {
    this.#scanner.closeScanner();
  }

  /** Shows one thing at a time over the page. A second call for a sheet would resolve as if it was closed. */
  async #detour(show: () => Promise<boolean>): Promise<void> {
    // `show` is called inside the guard, so a tap that is turned away doesn't open anything.
    await this.#detours.run(() => this.#searchAfter(show()));
  }

  /** Goes on to the flight search if `hasEnded` resolves to true and the traveller is still on the page. */
  async #searchAfter(hasEnded: Promise<boolean>): Promise<void> {
    // Has to be called before the wait, so that the later check refers to the page as it was when
    // the detour began.
    const isStillHere = this.#watchPage();
    try {
      if (!(await hasEnded)) return;
    } catch (failure) {
      // A failure is logged and reported, and the traveller stays on the home page instead of
      // being sent to the search.
      this.kind.log.error(failure);
      return this.#overlays.failure(somethingBad);
    }
    // A navigation that has already begun takes precedence, even if the home page is still the
    // current one.
    if (isStillHere() && !this.#router.currentNavigation()) await this.#leaveFor(this.kind.homePath);
  }

  #leaveFor(path: string, state?: SearchEntryState): Promise<boolean> {
    // `replaceUrl` puts the target in the home's place in the history, unlike a plain `gotoPage`,
    // so "Back" doesn't return here.
    return this.gotoPage(path, { replaceUrl: true, state });
  }
}
