/*
 * Finds the lowest fare for the trip in the page state and keeps it as a checkout, which the
 * traveller books or swaps for all flights. Loading runs in a fixed order: flights are given back,
 * a new session is opened, the premium class's services are priced, and the best price is asked
 * for. The requests belong to a visit, and a failure is ignored once that visit is over. If no
 * offer comes of it, the traveller gets a message and is taken to the home page.
 */
import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY } from 'rxjs';
import { BookingService } from '../../api/booking.service';
import { scheduleHandover, SearchPreparation } from '../../booking/prepare-search';
import { guestRoad, roadOf } from '../../booking/road';
import { fliesInPandemic } from '../../booking/search/rules/search-rules';
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { isPandemicTime } from '../../core/dates/campaign-windows';
import { errorBody, refusedWithReason } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { CurrencyService } from '../../core/money/currency.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { type ThisVisit, Visit } from '../../core/visit';
import { premiumCodes, premiumExtra } from '../../travel/fares/premium-class';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER, type ScheduleHandover } from '../../travel/search/search-handover';
import { QUICKBOOK_HANDOVER, type QuickbookSelection } from '../selection';
import { BookingSteps, type Checkout, plainToast } from './booking-steps.service';
import { bestPriceSearch, buildContent, isCrestline, normalSearch, type Offer } from './rules/offer';
import { startingParty } from './rules/party';

const log = new Logger('PublicBestPriceQuickbookComponent');
const tryLater = 'page.cargo.insurance.error.tryagainlater';

/** Loads the offer for a trip. The traveller books it, or asks for all flights. */
@Injectable()
export class BestPriceStore {
  readonly #booking = inject(BookingService);
  readonly #preparation = inject(SearchPreparation);
  readonly #steps = inject(BookingSteps);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #router = inject(Router);
  readonly #config = inject(APP_CONFIG);
  readonly #answering = new OneAtATime();
  readonly #checkout = signal<Checkout | undefined>(undefined);
  readonly #visit = new Visit();

  /** Undefined while the offer is loading. */
  readonly checkout = this.#checkout.asReadonly();
  /**
   * True while an answer of the traveller is carried out, not while the offer loads; then the
   * checkout is undefined.
   */
  readonly isLoading = this.#answering.isRunning;

  /** Loads the offer at every entry: Ionic may have kept the page from another trip or traveller. */
  async enter(): Promise<void> {
    const selection = this.#pageState.read(QUICKBOOK_HANDOVER)?.quickbookData;
    if (!selection) return;
    // Ends the former visit and removes its offer first, so nothing old is shown or booked while
    // the new one loads.
    this.leave();
    const visit = this.#visit.begin();
    this.#currency.refreshRate();
    try {
      // The empty search is made only to learn the promo code that this traveller's searches start
      // with.
      const { PromoCode } = roadOf(this.#credentials).newSearch({}, this.#credentials);
      await visit.ask(this.#booking.giveBackFlights());
      const search = await this.#inNewSession(bestPriceSearch(selection, PromoCode), visit);
      const extra = await this.#getCrestlineSsr(search, visit);
      // Leaves the two descriptions out of the request. The search itself keeps them for the
      // checkout.
      const { DepartDesc: _, ArrDesc: __, ...byCodes } = search;
      const offer = buildContent(await visit.ask(this.#booking.getBestPrice(byCodes)), extra);
      if (offer) this.#show(offer, search, selection, visit);
      else await this.#giveUp({ nothingFlies: true });
    } catch (failure) {
      // The traveller has left or entered anew, so neither a message nor a change of page may
      // disturb them.
      if (visit.isOver) return;
      log.error(failure);
      // Only this status means that there are no flights. Any other failure, such as a missing
      // premium price, asks the traveller to try later.
      await this.#giveUp({ nothingFlies: errorBody(failure).statusMessage === 'NAV_SCHEDULE_NOT_FOUND' });
    }
  }

  leave(): void {
    this.#visit.end();
    this.#checkout.set(undefined);
  }

  confirmBestPrice(): Promise<void> {
    return this.#answer((checkout) => this.#steps.book(checkout));
  }

  /** Shows all flights of the trip in place of the offer. */
  goToNormalSchedule(): Promise<void> {
    return this.#answer(async (checkout) => {
      const { visit } = checkout;
      this.#currency.refreshRate();
      try {
        // Changes the checkout object in place, without setting the signal, so the card isn't
        // worked out again. If the traveller stays after a refusal, booking goes on with the new
        // session.
        checkout.search = await this.#inNewSession(checkout.search, visit);
      } catch (failure) {
        if (visit.isOver) return;
        log.error(failure);
        // The offer stays on the page, so the traveller can still book it or ask again.
        return this.#overlays.toast(tryLater, plainToast);
      }
      await this.#showAllFlights(checkout);
    });
  }

  async #answer(action: (checkout: Checkout) => Promise<unknown>): Promise<void> {
    const checkout = this.#checkout();
    // Does nothing while the offer is loading. Booking and showing all flights share one
    // OneAtATime.
    if (checkout) await this.#answering.run(() => action(checkout));
  }

  async #inNewSession(search: FlightSearchRequest, visit: ThisVisit): Promise<FlightSearchRequest> {
    // The session's id goes into a copy as Signature; the search that was passed in stays
    // unchanged.
    const { sessionId } = await visit.ask(this.#booking.getSessionBooking());
    return { ...search, Signature: sessionId };
  }

  /**
   * Resolves to the price of the premium class's services on a flight, in rupiah. The lounge and the menu may
   * be missing; without the others, there is no offer.
   */
  async #getCrestlineSsr(search: FlightSearchRequest, visit: ThisVisit): Promise<number> {
    // Other classes have no extra to add and need no request.
    if (!isCrestline(search)) return 0;
    // A copy, so the promo code is missing only here and still counts when the best price is asked
    // for.
    const request = { ...search, PromoCode: '', SsrCode: premiumCodes() };
    const prices = await visit.ask(this.#booking.GetAvailabilityWithSsr(request));
    // One price in the list ends the offer; two or more go on to premiumExtra.
    if (prices.tripAvailabilityWithSSRResponse.ssrPriceList.length < 2)
      throw new Error('The premium class has no price');
    return premiumExtra(prices);
  }

  #show(offer: Offer, search: FlightSearchRequest, selection: QuickbookSelection, visit: ThisVisit): void {
    // A guest's party starts without any personal data from the session.
    const member = this.#credentials.isAuthenticated() ? this.#credentials : undefined;
    const { entries, contact } = startingParty(search, member, this.#config.production);
    HealthDocStore.setCovid(fliesInPandemic(search));
    // Makes the offer visible, so it comes last. Each traveller and the contact have a signal of
    // their own, which a form can change without replacing the checkout.
    this.#checkout.set({
      ...{ visit, selection, search, offer },
      paxes: entries.map((entry) => signal(entry)),
      paxContact: signal(contact),
      isSpamPromo: false,
    });
  }

  async #giveUp({ nothingFlies }: { nothingFlies: boolean }): Promise<void> {
    const reason = nothingFlies ? 'page.home.quickbook.error.flightNotFound' : tryLater;
    // Not awaited, so that the message shows while the page changes.
    void this.#overlays.toast(reason, plainToast);
    await this.#router.navigateByUrl(RoutePaths.HOME_MEMBER_PATH, { replaceUrl: true });
  }

  async #showAllFlights({ search, selection, visit }: Checkout): Promise<void> {
    const handover = { ...scheduleHandover(normalSearch(search, selection)), quickbookData: selection };
    // Tells an answer without flights from a failed request, which matters for the history below.
    let isAnswered = false;
    try {
      const answer = await visit.ask(this.#booking.GetAvailabilityWithBundling(handover.requestBooking));
      isAnswered = true;
      const [there, back] = answer.schedules;
      // A round trip needs flights both ways: with 3 there and 0 back, the answer isn't handed
      // over. A one-way trip is handed over even if its list is empty.
      const lacksDirection =
        search.Trip === 'RoundTrip' && !(there?.journeys.length && back?.journeys.length);
      if (!lacksDirection) handover.scheduleBooking = answer;
      HealthDocStore.setCovid(lacksDirection ? fliesInPandemic(search) : isPandemicTime(search.Date));
      this.#flightBundleCheck(search, handover.ssrList);
    } catch (failure) {
      if (visit.isOver) return;
      const { statusCode, statusMessage = '' } = errorBody(failure);
      // The server gave a reason, so the traveller stays with the offer and reads it. After other
      // failures the schedule page opens without flights.
      if (statusCode === refusedWithReason) return this.#overlays.toast(statusMessage, plainToast);
      // The schedule page asks once more by itself.
      log.error(failure);
    }
    // Stored before the navigation, so that the schedule page finds it on arrival.
    this.#pageState.replace(SCHEDULE_HANDOVER, handover);
    const road = roadOf(this.#credentials);
    // Members never come back to the offer. For guests it stays in the history, except after an
    // answered one-way search: a round trip or a failed request keeps it.
    const replaceUrl = road !== guestRoad || (isAnswered && search.Trip === 'OneWay');
    await this.#router.navigateByUrl(road.pages.schedule, { replaceUrl });
  }

  /** Loads the bundles' prices into the lists of the schedule page, even after this page is gone. */
  #flightBundleCheck(search: FlightSearchRequest, ssrList: ScheduleHandover['ssrList']): void {
    // Runs outside the visit, so leaving doesn't stop it. Object.assign fills the list object that
    // was passed in instead of replacing it, and after a failure that object stays as it was.
    this.#preparation
      .prepareInSession(search.Signature, search)
      .pipe(catchError(() => EMPTY))
      .subscribe((prepared) => Object.assign(ssrList, prepared.ssrList));
  }
}
