/*
 * Carries one checkout from a chosen offer to the payment page: book sells the flights, then goes
 * back and forth between the passenger sheet and the sending of its answers. The state lives in
 * the Checkout object handed from step to step, not in the service, so a second call with the same
 * object resumes where the first stopped. Its two session marks are compared with the search's
 * current signature to decide whether a sale is still due. Backend calls go through visit.ask and
 * the sheets get visit.signal, which ties both to the visit.
 */
import { inject, Injectable, type WritableSignal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { AddOnService } from '../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { BookingService } from '../../api/booking.service';
import { formAlert } from '../../booking/passengers/form-alert';
import { passengerFailure } from '../../booking/passengers/passenger-failure';
import { addPassengerRequest, lastTripText } from '../../booking/passengers/rules/add-passenger-request';
import {
  type CheckManner,
  firstRefusal,
  isInternationalTrip,
} from '../../booking/passengers/rules/passenger-checks';
import { guestRoad } from '../../booking/road';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import type { ThisVisit } from '../../core/visit';
import type { Country } from '../../shared/countries/country-list';
import { servicesSale } from '../../travel/payment/services-sale';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import type { QuickbookSelection } from '../selection';
import { isCrestline, type Offer } from './rules/offer';
import type { QuickbookContact, QuickbookPaxEntry } from './rules/party';
import { crestlineSale, flightsSale, hasEveryDirection, holdsCrestline, type Order } from './rules/sale';
import type { CountryWanted, PartyConfirmed } from './sheet/answers';

const log = new Logger('BookingSteps');

export const plainToast = { duration: 5000 };

/**
 * Used by firstRefusal before anything is sent. The passport entry is a translation key, not a
 * finished text.
 */
const checks: CheckManner = {
  needsBirthday: 'always',
  passportExpiring: 'page.book.label.pax_passport_expired',
};

/** An offer, and the state of its booking. */
export interface Checkout {
  readonly visit: ThisVisit;
  readonly selection: QuickbookSelection;
  readonly offer: Offer;
  /** Has the signature of the latest booking session. */
  search: FlightSearchRequest;
  /**
   * One signal per passenger. The order matters: a CountryWanted names its passenger by the index
   * in this array.
   */
  readonly paxes: readonly WritableSignal<QuickbookPaxEntry>[];
  readonly paxContact: WritableSignal<QuickbookContact>;
  /**
   * Taken over from each confirmed sheet, so that the sheet shows the same choice when it opens
   * again.
   */
  isSpamPromo: boolean;
  /** The session that holds the flights. A later one begins empty. */
  flightsSoldIn?: string;
  /** The session in which the premium class's services were last sent, successfully or not. */
  crestlineSentIn?: string;
}

/** Books an offer: sells the flights, asks for the passengers, and sells the premium class's services. */
@Injectable()
export class BookingSteps {
  readonly #booking = inject(BookingService);
  readonly #addOns = inject(AddOnService);
  readonly #records = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #router = inject(Router);
  readonly #sheets = injectSheets();
  readonly #handleError = injectFailureReport(passengerFailure);

  /** Ends on another page, or when the traveller goes back to the offer. */
  async book(checkout: Checkout): Promise<void> {
    if (!(await this.#sell(checkout))) return;
    // A refusal or a failed request leads to another lap with the same passenger signals. The
    // flight sale stands outside the loop and is not repeated.
    for (;;) {
      const party = await this.#editPax(checkout);
      if (!party) return;
      if (await this.#gotoPayment(checkout, party)) return;
    }
  }

  /** Sells the flights unless the session has them. Resolves to whether it has them now. */
  async #sell(checkout: Checkout): Promise<boolean> {
    const { visit, search, offer } = checkout;
    // After a dismissed sheet, a second tap finds its own signature here and goes straight to the
    // passengers. A new session has another signature, so its flights are sold.
    if (checkout.flightsSoldIn === search.Signature) return true;
    const order = this.#orderOf(checkout);
    if (!hasEveryDirection(order)) {
      void this.#overlays.toast('page.book.label.sched_flight', plainToast);
      return false;
    }
    try {
      // The answer replaces the signature. The mark below must therefore be set after this line,
      // or it would hold the old value and the next tap would sell again.
      search.Signature = await visit.ask(this.#booking.SellFlights(flightsSale(order)));
    } catch (failure) {
      // The traveller has already left, so neither a toast nor a navigation may follow.
      if (visit.isOver) return false;
      log.error(failure);
      void this.#overlays.toast('checkout.not_sold', plainToast);
      await this.#router.navigateByUrl(RoutePaths.HOME_PUBLIC_PATH);
      return false;
    }
    checkout.flightsSoldIn = search.Signature;
    // Members' flights are on the guests' list, too.
    guestRoad.sale.recentFlights.add({
      requestBooking: search,
      keySelected: offer.keyChoosen,
      flightData: offer.objFlightData,
    });
    return true;
  }

  /** Opens the passenger sheet. It closes for the choice of a country, and opens again at the same field. */
  async #editPax(checkout: Checkout, startsAt?: CountryWanted): Promise<PartyConfirmed | undefined> {
    const { visit, search, paxes } = checkout;
    const { role, data } = await this.#sheets.open(
      import('./sheet/quickbook-pax-modal.component').then((sheet) => sheet.QuickbookPaxModalComponent),
      {
        Datapax: paxes,
        PaxContact: checkout.paxContact,
        IsInter: isInternationalTrip(search),
        isSpamPromo: checkout.isSpamPromo,
        isShowVaccineStatus: true,
        requestBooking: search,
        startsAt,
      },
      { signal: visit.signal },
    );
    // The role tells the type of data, so each cast is valid only behind its own role check.
    if (role === 'confirm') return data as PartyConfirmed;
    // Dismissals such as 'cancel' and 'backdrop' end here, and undefined makes book return.
    if (role !== 'showcountry' && role !== 'showcountryTypeP') return undefined;

    const wanted = data as CountryWanted;
    const country = await this.#sheets.ask<Country>(
      import('../../shared/countries/country-list.component').then((sheet) => sheet.CountryListComponent),
      {},
      { signal: visit.signal },
    );
    // wanted.code names the field to fill. With { paxIndex: 1, code: 'DocIssue' } and the country
    // 'SG', the second passenger's DocIssue becomes 'SG'. Without a choice the entry stays as it
    // was.
    if (country) paxes[wanted.paxIndex]?.update((entry) => ({ ...entry, [wanted.code]: country.code }));
    // Runs whether or not a country was chosen. The inner call's answer becomes this one's, so
    // book gets a single result after any number of countries.
    return this.#editPax(checkout, wanted);
  }

  /** Resolves to whether the page is left. If not, the traveller was told why, and can try again. */
  async #gotoPayment(checkout: Checkout, party: PartyConfirmed): Promise<boolean> {
    // Stored before the checks, so that the choice also survives a refused attempt.
    checkout.isSpamPromo = party.isSpamPromo;
    if (this.#credentials.isAuthenticated()) this.#credentials.setIsSpamPromo(party.isSpamPromo);
    const textOf = (key: string) => this.#translate.instant(key) as string;
    const refusal = firstRefusal(party.pax, checkout.search, checks, textOf);
    if (refusal) {
      await this.#overlays.inform(refusal, formAlert);
      return false;
    }
    try {
      await this.#send(checkout, party);
    } catch (failure) {
      // Counts as having left: false would start another lap and open the sheet for someone who is
      // gone.
      if (checkout.visit.isOver) return true;
      this.#handleError(failure);
      return false;
    }
    // The payment page takes the offer's place in the browser history, so Back does not lead to an
    // offer that is already booked.
    await this.#router.navigateByUrl('/quickbook/payment', { replaceUrl: true });
    return true;
  }

  /** Completes the booking, and makes the hand-over to payment. Can be repeated after any failure. */
  async #send(checkout: Checkout, party: PartyConfirmed): Promise<void> {
    const { visit, search } = checkout;
    const order = this.#orderOf(checkout);
    const passengers = addPassengerRequest({
      search,
      journeys: order.keys,
      entries: party.pax,
      contact: party.contact,
      username: this.#credentials.activeCredentials?.username,
      wantsNews: party.isSpamPromo,
    });
    await visit.ask(this.#addOns.addPassenger(passengers));
    const [stations] = await visit.ask(this.#records.getstationdetailfromstate(search.Signature));
    // Must come before the booking is read, so that the record handed to payment includes these
    // services and their price.
    if (isCrestline(search)) await this.#crestlineSell(checkout, order);
    const record = await visit.ask(this.#records.getBookingFromState(search.Signature));

    // Written after all the requests have succeeded, so a failed attempt hands nothing over. The
    // summary is a deep copy, and changes to it do not reach dataBooking.
    this.#pageState.replace(PAYMENT_HANDOVER, {
      requestBooking: search,
      dataSsr: servicesSale(search.Signature, order.buyer),
      dataBooking: record,
      dataSummary: structuredClone(record),
      journeyStationDetailItem: stations?.journeyStationDetail ?? [],
      recordLocator: null,
      keySelected: order.keys,
      isFromMyBooking: false,
      allowSeePrice: true,
      isJoinTopSpender: party.isJoinTopSpender,
    });
    HealthDocStore.setLastDayTrip(lastTripText(record.bookingInfo.booking.passengers, party.pax));
    HealthDocStore.setCovid(false);
  }

  /** A second sale is charged, too. Before another try, checks whether the first has succeeded. */
  async #crestlineSell(checkout: Checkout, order: Order): Promise<void> {
    const { visit, search } = checkout;
    // If the first sale was carried out but its answer was lost, the booking already holds the
    // services and nothing is sent. If it had no effect, the sale goes out again. A first attempt
    // skips this extra read.
    if (checkout.crestlineSentIn === search.Signature) {
      const { bookingInfo } = await visit.ask(this.#records.getBookingFromState(search.Signature));
      if (holdsCrestline(bookingInfo.booking)) return;
    }
    // Set before the request, because a call that fails may still have been carried out. Set
    // afterwards, the mark would be missing in just that case.
    checkout.crestlineSentIn = search.Signature;
    await visit.ask(this.#addOns.sellByOtherSsr(crestlineSale(order)));
  }

  /**
   * Holds the search object itself, not a copy, so a signature renewed by the flight sale is seen
   * through the order too.
   */
  #orderOf({ search, offer }: Checkout): Order {
    return { search, keys: offer.keyChoosen, buyer: this.#credentials.activeCredentials };
  }
}
