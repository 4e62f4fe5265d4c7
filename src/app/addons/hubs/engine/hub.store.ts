import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { isRefusal } from '../../../api/failures';
import { injectFailureReport, unlessServerFails } from '../../../core/http/failure-report';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { injectSheets } from '../../../core/overlays/sheets';
import { type AddOnUpdateEvent, PageStateService } from '../../../core/page-state/page-state.service';
import { InnerPages } from '../../../core/routing/inner-pages';
import { BrowserHistory } from '../../../platform/browser-history';
import { CredentialsService } from '../../../core/session/credentials.service';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { isOfCompany } from '../../../travel/bookings/made-booking';
import { PAYMENT_HANDOVER } from '../../../travel/payment/payment-handover';
import { DINING_PRICE } from '../../flows/dining/dining-price';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';
import { HUB, type HubQuery, itineraryOf } from './hub';
import { HubCalls } from './hub-calls';
import { HUB_HANDOVER, type HubHandover, readHubHandover } from './hub-handover';
import { HubSale } from './hub-sale';
import { insurancePriceTotal, newInsurance } from './insurance';
import { staysBooked } from './own-sales';
import { type Sync, tileTotals } from './sync/sync';
import { HubVisit } from './hub-visit';

/**
 * The visits by their flights, and for as long as those are in use. A visit must outlive its page, which is
 * destroyed when the traveller goes back to the passengers.
 */
const visits = new WeakMap<HubHandover['keySelected'], HubVisit>();

/**
 * The engine of every add-ons hub: reads the session's booking, follows the flows' reports without asking the
 * airline again, sells with one request and hands over to payment. Amounts are rupiah.
 */
@Injectable()
export class HubStore {
  readonly #hub = inject(HUB);
  readonly #sheets = injectSheets();
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  readonly #page = inject(DestroyRef);
  readonly #report = injectFailureReport({ toast: {} });
  readonly #reportUnloaded = injectFailureReport({ ...unlessServerFails, toast: {} });
  readonly #calls = new HubCalls();
  readonly #sale = new HubSale(this.#calls);
  readonly #innerPages = inject(InnerPages);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #lookup = inject(BookingLookup);
  readonly #paying = new OneAtATime();

  readonly #history = inject(BrowserHistory);
  #visit?: HubVisit;
  #entries = 0;

  readonly #state = signal<{ visit: HubVisit; trip: AddOnTrip; sync: Sync } | undefined>(undefined);
  readonly #stage = signal<'booking' | 'catalogues' | 'ready' | 'failed'>('booking');

  /** A new object after every sync, around the same records that the flows write into. */
  readonly trip = computed(() => this.#state()?.trip);
  readonly bookedTrip = computed(() => {
    const state = this.#state();
    return state && { record: state.trip.booking, stations: state.visit.stations };
  });
  readonly isLoading = computed(() => this.#stage() === 'booking');
  /** Whether the menus and the insurance aren't loaded yet. The tiles may already be shown. */
  readonly isLoadingCatalogues = computed(() => this.isLoading() || this.#stage() === 'catalogues');
  /** `enter` tries again. */
  readonly hasFailed = computed(() => this.#stage() === 'failed');
  readonly isPaying = this.#paying.isRunning;

  readonly tiles = computed(() => this.#state()?.sync.tiles ?? tileTotals([]));
  readonly tilesByJourney = computed(() => this.#state()?.sync.tilesByJourney ?? []);
  readonly booked = computed(() => this.#state()?.sync.booked ?? tileTotals([]));
  readonly isReseated = computed(() => !!this.#state()?.visit.isReseated);
  /** The booking's total, with all that "Payment" will sell. */
  readonly total = computed(() => this.#state()?.sync.total ?? 0);
  /** Whether insurance is chosen that can still be removed. */
  readonly isInsurance = computed(() => {
    const trip = this.trip();
    return !!trip && newInsurance(trip).length > 0;
  });
  readonly insurancePriceTotal = computed(() => {
    const trip = this.trip();
    return trip ? insurancePriceTotal(trip.booking.bookingInfo.booking, newInsurance(trip)) : 0;
  });
  readonly allowSeePrice = computed(() => this.#state()?.visit.handover.allowSeePrice ?? true);

  /** Passed on in the next page's address, so that a reload there finds a made booking again. */
  get query(): HubQuery {
    const { pnr, lastname, promo } = this.#route.snapshot.queryParams as HubQuery;
    return { pnr, lastname, promo };
  }

  constructor() {
    this.#pageState.onDataChange$.pipe(takeUntilDestroyed()).subscribe((event) => this.#take(event));
  }

  /** Call it whenever the page is about to be shown. Resolves when the catalogues are loaded, too. */
  async enter(): Promise<void> {
    const entry = ++this.#entries;
    const found = readHubHandover(this.#pageState);
    const earlier = this.#resume(found);
    const handover = earlier?.handover ?? (found && { ...found });
    if (!handover) return this.back();
    this.#stage.set('booking');
    // Waits for a running payment, in the middle of which the booking would be incomplete.
    await Promise.allSettled([earlier?.payment]);

    const loaded = await this.#calls.load(handover);
    const { answers, stations, failure } = loaded;
    if (entry !== this.#entries) return;
    if (failure) this.#reportUnloaded(failure);
    if (!answers) {
      const hasLeft = isRefusal(failure) && (await this.#leaveIfOver(handover));
      if (!hasLeft && entry === this.#entries) this.#stage.set('failed');
      return;
    }
    // Without names, this is another booking: the traveller has chosen other flights since.
    const { passengers } = answers.booking.bookingInfo.booking;
    if (!passengers.some(({ names: [name] }) => name?.firstName || name?.lastName)) return this.back();

    earlier?.reread(answers.booking);
    const visit = (this.#visit = earlier ?? new HubVisit(this.#hub, handover, answers));
    visits.set(handover.keySelected, visit);
    visit.stations = stations ?? visit.stations;
    this.sync();
    this.#stage.set('catalogues');

    const catalogues = await this.#calls.catalogues(handover, answers, loaded);
    if (entry !== this.#entries) return;
    visit.addCatalogues(catalogues);
    this.sync();
    this.#stage.set('ready');
  }

  /** Recalculates the totals. Call it after any change of the records that no flow reports. */
  sync(): void {
    const visit = this.#visit;
    if (!visit) return;
    const { credentials, familyCorpMember } = this.#credentials;
    const isPaidByCompany = isOfCompany(visit.trip.booking.bookingInfo.booking, credentials);
    const company = isPaidByCompany ? familyCorpMember?.items.AccountRequestor : undefined;
    const sync = visit.sync(company?.PartnerCorpBaggage);
    this.#state.set({ visit, trip: { ...visit.trip }, sync });
    if (visit.hasIncludedLounge && this.#hub.includedLounge === 'dropped') void this.#announce();
  }

  removeIns(): void {
    this.change(() => this.#visit?.take({ status: 'insurance', data: [] }));
  }

  /** For a choice without a flow. Drops the history's pages ahead, whose payment doesn't include it. */
  change(write: (trip: AddOnTrip) => void): void {
    const trip = this.trip();
    if (!trip) return;
    this.#history.endHere();
    write(trip);
    this.sync();
  }

  async goToPayment(): Promise<void> {
    const visit = this.#visit;
    if (!visit || this.isLoading() || this.hasFailed() || this.isPaying()) return;
    await (visit.payment = this.#paying.run(() => this.#pay(visit)));
  }

  async back({ path, queryParams } = this.#hub.back(this.query)): Promise<void> {
    // In an array, since beside a plain path Ionic would write a missing parameter as "undefined".
    await this.#navigation.navigateBack([path], { queryParams, replaceUrl: true });
  }

  async #pay(visit: HubVisit): Promise<void> {
    const address = this.#router.url;
    const query = this.query;
    if ((visit.sales.isOutdated || visit.hasClosed) && !(await this.#reread(visit))) return;
    if (!visit.trip.journeys.length) {
      void this.#overlays.failure('itin.label.no.extras');
      return this.back();
    }

    const objection = this.#hub.sale.checks
      .map((check) => check(visit.trip, this.#state()!.sync))
      .find(Boolean);
    if (objection) return void this.#overlays.toast(objection, { color: 'dark' });
    if (!(await this.#takeBack(visit))) return;
    const { sync } = this.#state()!;
    if (visit.isSettled(sync)) return void this.#overlays.toast('page.manage.label.nothing_due');
    const isTold =
      (visit.hasIncludedLounge && this.#hub.includedLounge === 'setAside') ||
      this.#hub.sale.announces?.(visit.trip.requestBooking);
    const letter = isTold && this.#announce();

    const handover = await this.#sale.sell(visit, sync, query);
    this.sync();
    if (!handover) {
      await this.#leaveIfOver(visit.handover);
      return;
    }
    // Over the payment page, the letter would stay open when "back" leaves that page. If the letter can't be
    // loaded, payment opens all the same.
    await Promise.allSettled([letter]);
    // A traveller who has left the hub must not be taken to payment.
    if (this.#page.destroyed || this.#router.url !== address) return;
    this.#pageState.replace(PAYMENT_HANDOVER, handover);
    await this.#navigation.navigateForward([this.#hub.payment], { queryParams: query });
  }

  async #takeBack(visit: HubVisit): Promise<boolean> {
    const { Signature } = visit.handover.requestBooking;
    try {
      return await visit.sales.takeBack(() => this.#state()!.sync.ssrSegments, {
        lookup: this.#lookup,
        cancel: (piece) => this.#calls.cancel({ Signature, ...piece }),
        reread: (failure) => this.#reread(visit, failure),
      });
    } catch (failure) {
      this.#report(failure);
      return false;
    }
  }

  /** Resolves to false, and tells why, if the booking can't be read or has extras that weren't shown. */
  async #reread(visit: HubVisit, failure?: unknown): Promise<boolean> {
    try {
      const hasGained = visit.reread(await this.#calls.booking(visit.handover));
      this.sync();
      if (hasGained) void this.#overlays.toast(...staysBooked(failure));
      return !hasGained;
    } catch (reason) {
      this.#report(reason);
      await this.#leaveIfOver(visit.handover);
      return false;
    }
  }

  #take(event: AddOnUpdateEvent): void {
    const visit = this.#visit;
    if (!event.status || !visit) return;
    if (event.status === 'refused') {
      if (event.data === visit.handover.requestBooking.Signature) void this.#leaveIfOver(visit.handover);
      return;
    }
    visit.priceDex = this.#pageState.peek(DINING_PRICE).priceDex ?? visit.priceDex;
    visit.take(event);
    this.sync();
  }

  /** Leaves the hub and resolves to true if its session is over. The traveller has already been told. */
  async #leaveIfOver({ requestBooking }: HubHandover): Promise<boolean> {
    const address = this.#router.url;
    const isOver = await this.#bookings.isOver(requestBooking.Signature);
    if (!isOver || this.#page.destroyed || this.#router.url !== address) return false;
    void this.#overlays.closeAll();
    await this.#innerPages.leave();
    await this.back(itineraryOf(this.query));
    return true;
  }

  /** The earlier visit for these flights. Restores its hand-over, of which payment leaves only a part. */
  #resume(found: HubHandover | undefined): HubVisit | undefined {
    const visit = found ? visits.get(found.keySelected) : this.#visit;
    if (visit?.hub !== this.#hub) return undefined;
    // A member can go back to the passengers, and decide otherwise there.
    visit.handover.isJoinTopSpender = found?.isJoinTopSpender ?? visit.handover.isJoinTopSpender;
    this.#pageState.mergeUnder(HUB_HANDOVER, visit.handover);
    return visit;
  }

  /** Opens the letter about the lounge. Resolves when it is closed. */
  #announce(): Promise<unknown> {
    const letter = import('../announcement/announcement-modal.component');
    return this.#sheets.open(
      letter.then((file) => file.AnnouncementModalComponent),
      {},
      { backdropDismiss: false },
    );
  }
}
