/*
 * Turns a tap on the itinerary page into a navigation. Actions that could change the booking or
 * rely on its current state mostly read it again first: `#change` wraps `#flow`, which waits for a
 * session, makes the call and hands the answer on, and `#change` then checks that the deed is
 * still allowed. Pages that merely show something skip all that and go through `#showDetail`,
 * which uses the booking on the screen. Data travels to the next page in a hand-over written to
 * `PageStateService` before navigating, while `ItineraryStore` supplies the code, the last name
 * and the reload after a refusal.
 */
import { computed, inject, Injectable, Injector } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, firstValueFrom, from, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { clock } from '../../core/dates/clock';
import { injectFailureReport } from '../../core/http/failure-report';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import type { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectStillHere } from '../../core/routing/still-here';
import { ownOrganisation } from '../../core/session/auth-credentials';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SystemBrowser } from '../../platform/system-browser';
import { MANAGE_HANDOVER } from '../../travel/add-ons/manage-handover';
import { type Deed, obstacleTo, type ActionContext } from '../../travel/bookings/allowance';
import { BookingLookup, WrongLastName } from '../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../../travel/bookings/checkin-handover';
import { allowsSeeingPrices } from '../../travel/bookings/made-booking';
import { hasGivenUpPaid } from '../../travel/bookings/unpaid-extras';
import { UPGRADE_HANDOVER } from '../../travel/bookings/upgrade-handover';
import { RESCHEDULE_START } from '../../travel/flights/reschedule-state';
import {
  MEMBERSHIP_HANDOVER,
  pendingMembership,
  pendingMembershipPayment,
} from '../../travel/payment/membership-handover';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { INSTRUCTIONS_HANDOVER, instructionsAddress } from '../../travel/payment/payment-instructions';
import * as details from '../details/handovers';
import { wrongLastName } from '../lookup/lookup-report';
import { orderStatus } from './cards/order-status';
import * as handovers from './handovers';
import { isValesportPNR, type Itinerary } from './itinerary';
import { ItineraryStore } from './itinerary.store';
import { tripLists } from '../../travel/bookings/trip-lists';

/** The actions of the itinerary. Each writes a hand-over and opens a page, or tells why it can't. */
@Injectable()
export class ItineraryActions {
  readonly #store = inject(ItineraryStore);
  readonly #lookup = inject(BookingLookup);
  readonly #authentication = inject(AuthenticationService);
  readonly #injector = inject(Injector);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #browser = inject(SystemBrowser);
  readonly #refundPage = inject(APP_CONFIG).webPages.refund;
  readonly #report = injectFailureReport();
  /** The address that the page was opened from. */
  readonly #opener = inject(Router).currentNavigation()?.previousNavigation?.finalUrl?.toString();
  /**
   * Ends a pending call in `#flow` as soon as any navigation starts, including the ones from
   * `handleBackButton` and `bookAnew`.
   */
  readonly #leaves = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
  readonly #watchPage = injectStillHere();
  readonly #flows = new OneAtATime();
  /**
   * Separate from `#flows`, so that going back doesn't share a turn with an action whose call is
   * still pending.
   */
  readonly #leaving = new OneAtATime();

  /** Whether an action is running. The booking is hidden meanwhile, so that no second one can be started. */
  readonly isBusy = computed(() => this.#flows.isRunning() || this.#leaving.isRunning());

  async handleBackButton(): Promise<void> {
    // The opener must equal the past list's address exactly. After a link from elsewhere there is
    // no previous navigation, so `#opener` is undefined and the upcoming list is chosen.
    const { upcoming, past } = tripLists[this.#credentials.countsAsGuest() ? 'guest' : 'member'];
    // Back to the past trips, if the page was opened from there.
    const list = this.#opener === past ? past : upcoming;
    await this.#leaving.run(() => this.#navigation.navigateBack(list, { replaceUrl: true }));
  }

  async bookAnew(): Promise<void> {
    await this.#leaving.run(() => this.#navigation.navigateRoot(RoutePaths.HOME_MEMBER_PATH));
  }

  async payNow(shown: Itinerary): Promise<void> {
    // Has to come first: these bookings are paid through a membership hand-over and never reach
    // the `pay` check in `#change`.
    if (isValesportPNR(shown.booking)) return this.#payNowValesport(shown);
    await this.#change(
      'pay',
      () => this.#store.inSession(),
      async (itinerary) => {
        // Somebody has paid in the meantime.
        if (!orderStatus(itinerary.booking).isPayable) return this.#store.buildItin();
        // Built from the booking that was just read, not from `shown`, so the payment page starts
        // with current data. It is written before the navigation so that the page finds it on
        // opening.
        this.#pageState.replace(PAYMENT_HANDOVER, handovers.paymentHandover(itinerary));
        return this.#navigation.navigateForward('/public-itinerary/payment');
      },
    );
  }

  /** After a confirmation. Then the booking is loaded again, also after a failure. */
  async removeUnpaidExtras({ booking }: Itinerary): Promise<void> {
    const question = hasGivenUpPaid(booking) ? 'itin.unpaid.question.given_up' : 'itin.unpaid.question';
    // Asked before `#change`, so a traveller who declines causes no request and no busy state.
    if (!(await this.#overlays.confirm('itin.unpaid.remove', question))) return;
    await this.#change(
      'pay',
      () => this.#store.inSession(),
      async (itinerary) => {
        // Taken before the import and the removal, since the traveller may go elsewhere during
        // either. The reload at the end then happens only if they are still on this page.
        const isHere = this.#watchPage();
        const { ExtrasRemoval } = await import('./extras-removal.service');
        // Fetched through the injector because `inject()` no longer works after an `await`.
        // `finally` passes a rejection on, so a failed removal still reaches the `catch` in
        // `#flow` after the reload has begun.
        await this.#injector
          .get(ExtrasRemoval)
          .remove(itinerary)
          .finally(() => isHere() && this.#store.buildItin());
      },
    );
  }

  /** Opens the hub of the add-ons. */
  async nextMMB(shown: Itinerary): Promise<void> {
    // A first check on the booking on the screen, which spares a request if it is already refused.
    // `#change` repeats it on the fresh answer.
    if (this.#refuses('extras', shown)) return;
    // Uses its own lookup instead of `inSession`, because it needs a last name. The store holds ''
    // when the address has none, so the fallback is chosen with `||`; with `??` the empty text
    // would be sent.
    await this.#change(
      'extras',
      () =>
        this.#lookup.find(
          this.#store.pnr,
          handovers.forExtras,
          // If the address has no last name, the first passenger's is used.
          this.#store.lastname || (shown.booking.passengers[0]?.names[0]?.lastName ?? ''),
        ),
      (found) => {
        this.#pageState.replace(MANAGE_HANDOVER, handovers.manageHandover(found));
        const hub = this.#credentials.isB2CAuthenticated() ? RoutePaths.PUBLIC_MMB : RoutePaths.MEMBERS_MMB;
        return this.#goTo(`/${hub}`);
      },
      (failure) => {
        // Passing a handler replaces the default report, so every other failure has to be reported
        // here explicitly.
        if (failure instanceof WrongLastName) void this.#overlays.failure(wrongLastName);
        else this.#report(failure);
      },
    );
  }

  async goToCheckinPage(): Promise<void> {
    // Nothing is requested here, but going through `#flow` still ensures a session, marks the page
    // as busy and stops automatic sheets. There is no check of an obstacle.
    await this.#flow(
      () => of(checkinOf(this.#store.pnr)),
      (handover) => {
        this.#pageState.replace(CHECKIN_HANDOVER, handover);
        return this.#navigation.navigateForward('/public/checkin');
      },
    );
  }

  async reschedule(shown: Itinerary): Promise<void> {
    if (this.#refuses('reschedule', shown)) return;
    await this.#change(
      'reschedule',
      () => this.#store.inSession(),
      (itinerary) => {
        // Overwrites the start that the store noted when it showed the booking, which may be
        // outdated by now.
        this.#pageState.replace(RESCHEDULE_START, handovers.rescheduleStart(itinerary));
        return this.#goTo('/reschedule');
      },
    );
  }

  /** Shows what the premium class includes, and goes on to the upgrade if the traveller wants it. */
  async crestline(shown: Itinerary): Promise<void> {
    // `#flow` does this too, but only after the sheet below has closed. Without this call, the
    // rating sheet could open over the offer.
    this.#store.askNothing();
    const { role } = await this.#sheets.open(
      import('../sheets/crestline-itin.component').then((sheet) => sheet.CrestlineItinComponent),
      { Crestline: shown.isCrestline, DataStorage: handovers.upgradeOffer(shown) },
      { cssClass: 'fitted' },
    );
    // Closing the sheet in any other way ends here, before a session or a fresh booking is asked
    // for.
    if (role !== 'confirm') return;
    await this.#change(
      'upgrade',
      () => this.#store.inSession(),
      (itinerary) => {
        this.#pageState.replace(UPGRADE_HANDOVER, handovers.upgradeHandover(itinerary));
        return this.#goTo('/public-itinerary/upgradeCrestline');
      },
    );
  }

  trackingBaggage(): void {
    void this.#goTo('/public-itinerary/trackingbag');
  }

  async refundPage(shown: Itinerary): Promise<void> {
    if (this.#refuses('refund', shown)) return;
    // Only bookings made by the airline's own organisation lead to the refund page in the system
    // browser. The others get the question below.
    if (shown.booking.sourcePOS.organizationCode === ownOrganisation)
      return void this.#browser.open(this.#refundPage);
    const cssClass = 'custom-button-crestline';
    const answer = await this.#overlays.alert({
      subHeader: 'itin.label.refund.line1',
      message: 'itin.label.refund.line2',
      buttons: [
        { text: 'itin.label.refund.tidak', role: 'cancel', cssClass },
        { text: 'itin.label.refund.ya', cssClass },
      ],
    });
    if (answer === 'cancel') await this.#overlays.toast('itin.label.refund.alert');
  }

  showFlightDetail({ booking, journeyStationDetailItem: stations }: Itinerary, journey: number): void {
    // `allFlightRoute` is loaded by a call of its own that nobody waits for, so it may still be
    // empty here.
    const flight = details.flightDetailOf(booking, journey, stations, this.#store.allFlightRoute);
    this.#showDetail('/itinerary/flight-detail', details.FLIGHT_DETAIL_HANDOVER, flight);
  }

  showPaymentDetail(shown: Itinerary): void {
    this.#showDetail('/itinerary/payment-detail', details.PAYMENT_DETAIL_HANDOVER, pricesOf(shown));
  }

  /** Tells how to pay at a group of counters. */
  selectPayment(paymentName: string): void {
    this.#showDetail(instructionsAddress, INSTRUCTIONS_HANDOVER, { paymentName });
  }

  // No control of the page offers the next three.

  showQrCode(shown: Itinerary): void {
    this.#showDetail('/qrcode', details.PAYMENT_DETAIL_HANDOVER, pricesOf(shown));
  }

  showPaymentRecord({ record }: Itinerary): void {
    this.#showDetail(
      '/itinerary/payment-record',
      details.PAYMENT_RECORD_HANDOVER,
      details.paymentRecordOf(record),
    );
  }

  estatement({ booking }: Itinerary): void {
    const statements = details.statementsOf(booking);
    if (statements.length === 0) void this.#overlays.toast('No Statement Data');
    else this.#showDetail('/public-itinerary/estatement', details.STATEMENT_HANDOVER, statements);
  }

  async #payNowValesport({ booking }: Itinerary): Promise<void> {
    // Decided from the booking on the screen and the present time, without reading it again. With
    // no pending membership, the traveller is told so and stays on the page.
    const pending = pendingMembership(booking, clock.now());
    if (!pending) return this.#overlays.failure('itin.membership.lapsed');
    this.#pageState.replace(MEMBERSHIP_HANDOVER, pendingMembershipPayment(pending));
    await this.#flows.run(() => this.#navigation.navigateForward('/public/paymentcustomer'));
  }

  /** Returns whether something prevents the action, and tells the traveller what. */
  #refuses(deed: Deed, found: ActionContext): boolean {
    const obstacle = obstacleTo(deed, found);
    if (obstacle) void this.#overlays.failure(obstacle);
    return !!obstacle;
  }

  /** Goes on if the booking still allows it. Otherwise loads it again, since the page may be hours old. */
  #change<Found extends ActionContext>(
    deed: Deed,
    ask: () => Observable<Found>,
    goOn: (found: Found) => Promise<unknown>,
    onFailure?: (failure: unknown) => void,
  ): Promise<void> {
    // After a refusal the reload isn't awaited: `buildItin` returns at once, and the store shows
    // the loading state from then on.
    const goOnIfAllowed = async (found: Found) =>
      this.#refuses(deed, found) ? this.#store.buildItin() : goOn(found);
    // An `onFailure` left undefined still gets the default of `#flow`, which is the ordinary
    // report.
    return this.#flow(ask, goOnIfAllowed, onFailure);
  }

  /** Makes a call once there is a session, and goes on with its answer unless the traveller has left. */
  async #flow<Answer>(
    ask: () => Observable<Answer>,
    goOn: (answer: Answer) => Promise<unknown>,
    onFailure = this.#report,
  ): Promise<void> {
    this.#store.askNothing();
    await this.#flows.run(async () => {
      try {
        // `takeUntil` stands last so that it covers both the wait for the session and the call. It
        // no longer applies once the answer is in, so the navigation that `goOn` starts doesn't
        // cancel its own action.
        const asking = from(this.#whenSignedIn()).pipe(switchMap(ask), takeUntil(this.#leaves));
        // If the traveller leaves first, the stream completes empty. The default turns that into
        // undefined, which skips `goOn`; without it, `firstValueFrom` would reject and a failure
        // would be reported for merely leaving.
        const answer = await firstValueFrom(asking, { defaultValue: undefined });
        if (answer) await goOn(answer);
      } catch (failure) {
        // Also receives failures of `goOn`, such as a chunk that couldn't be imported, and of the
        // session's refresh.
        onFailure(failure);
      }
    });
  }

  /** A guest's session may still be opening, or be days old: the page itself needs none. */
  async #whenSignedIn(): Promise<void> {
    if (!this.#credentials.isAuthenticated()) await this.#authentication.refreshB2C();
  }

  /** Opens a page with the booking's code and last name from this address, and nothing else of it. */
  #goTo(path: string): Promise<boolean> {
    const { pnr, lastname } = this.#store;
    // An empty last name is left out altogether: code ABC123 without a name gives `?pnr=ABC123`,
    // not a trailing `lastname=`.
    return this.#navigation.navigateForward(path, { queryParams: lastname ? { pnr, lastname } : { pnr } });
  }

  /**
   * Only for pages that change nothing. `keepForReturn` makes the next entry with the same code
   * keep the booking as it is, and only a payable one is checked again, so a change made on the
   * opened page would stay unseen.
   */
  #showDetail<Keys extends object>(path: string, handover: Handover<Keys>, keys: Keys): void {
    this.#pageState.replace(handover, keys);
    this.#store.keepForReturn();
    void this.#goTo(path);
  }
}

/**
 * Shared by the payment details and the QR code, so that both apply the same rule about who may
 * see prices.
 */
function pricesOf({ record, booking, ticket, journeyStationDetailItem, mileageSummary }: Itinerary) {
  const allowSeePrice = allowsSeeingPrices(booking, ticket);
  return details.paymentDetailOf(record, journeyStationDetailItem, { mileageSummary, allowSeePrice });
}
