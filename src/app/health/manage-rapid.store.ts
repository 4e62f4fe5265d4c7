import { inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import type { AvailableSsr } from 'contract/addons';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import { injectHealthSheets } from '../addons/flows/health/health-sheets';
import { RAPID_TEST_HANDOVER, type RapidTestHandover } from '../addons/flows/rapid/rapid-tests';
import { OwnSales, staysBooked } from '../addons/hubs/engine/own-sales';
import { AddOnService } from '../api/add-on.service';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { isRefusal } from '../api/failures';
import { refusalReason } from '../core/http/api-error-body';
import { Logger } from '../core/log/logger';
import { OneAtATime } from '../core/one-at-a-time';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import { type ThisVisit, Visit } from '../core/visit';
import { listedIn, offerRequest } from '../travel/add-ons/offers';
import { isOpen } from '../travel/bookings/allowance';
import { BookingLookup } from '../travel/bookings/booking-lookup';
import { nextTwo } from '../travel/bookings/booked-flights';
import { servicesSale } from '../travel/payment/services-sale';
import { PAYMENT_HANDOVER } from '../travel/payment/payment-handover';
import { RAPID_TEST_LOOKUP, rapidTestStart, type RapidTestLookupHandover } from './rapid-lookup';
import { contactAndPax, markBought, rapidSegments, rapidTestsToSell } from './rapid-requests';

const log = new Logger('ManageRapidComponent');

/** The booking as it was found, with the choices and sales so far. */
interface Purchase extends RapidTestLookupHandover {
  readonly visit: ThisVisit;
  /** The records that the section shows, and into which it writes the choices. */
  readonly section: RapidTestHandover;
  readonly stations: readonly JourneyStationDetail[];
  readonly sales: OwnSales;
}

/** The purchases by the flights of their booking. A return from the payment may create a new page. */
const purchases = new WeakMap<RapidTestLookupHandover['keySelected'], Purchase>();

const segmentsOf = ({ segmentDepart, segmentReturn }: RapidTestHandover) => [
  ...segmentDepart,
  ...segmentReturn,
];

/** Sells rapid tests to the passengers of a made booking, and hands it to payment. */
@Injectable()
export class ManageRapidStore {
  readonly #addOns = inject(AddOnService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #bookingLookup = inject(BookingLookup);
  readonly #credentials = inject(CredentialsService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #sheets = injectHealthSheets();
  readonly #translate = inject(TranslateService);
  readonly #saving = new OneAtATime();
  readonly #visit = new Visit();
  readonly #lookup = this.#pageState.read(RAPID_TEST_LOOKUP);
  #purchase?: Purchase;

  readonly #state = signal<'loading' | 'failed' | 'offered' | 'unavailable'>('loading');
  readonly state = this.#state.asReadonly();

  async load(): Promise<void> {
    if (!this.#lookup) return;
    const visit = this.#visit.begin();
    // After a return from the payment, the traveller can change the choice.
    const earlier = purchases.get(this.#lookup.keySelected);
    if (earlier) return this.#begin({ ...earlier, visit });
    this.#state.set('loading');
    try {
      const ssrRapids = await this.#offers(this.#lookup, visit);
      const { Signature } = this.#lookup.requestBooking;
      const [details] = await visit.ask(this.#bookings.getstationdetailfromstate(Signature));
      const { getBooking } = this.#lookup;
      const [segmentDepart = [], segmentReturn = []] = nextTwo(getBooking.journeys).map((journey, index) =>
        rapidSegments(getBooking, getBooking.journeys.indexOf(journey), ssrRapids[index]!),
      );
      this.#begin({
        ...this.#lookup,
        visit,
        section: {
          segmentDepart,
          segmentReturn,
          segmentDepartTemp: structuredClone(segmentDepart),
          segmentReturnTemp: structuredClone(segmentReturn),
          ssrRapids,
        },
        stations: details?.journeyStationDetail ?? [],
        sales: new OwnSales(),
      });
    } catch (failure) {
      if (visit.isOver) return;
      log.error(failure);
      this.#state.set('failed');
    }
  }

  leave(): void {
    this.#visit.end();
  }

  async saveRapid(): Promise<void> {
    const purchase = this.#purchase;
    if (!purchase) return;
    await this.#saving.run(async () => {
      this.#state.set('loading');
      try {
        if (await this.#save(purchase)) return;
      } catch (failure) {
        if (purchase.visit.isOver) return;
        log.error(failure);
        void this.#overlays.failure(refusalReason(failure) ?? 'Something went wrong.');
        // In a session that is over, every try would be refused: the booking has to be looked up again.
        const { Signature } = purchase.requestBooking;
        if (isRefusal(failure) && (await this.#bookings.isOver(Signature)) && !purchase.visit.isOver)
          return this.closeRapid();
      }
      if (!purchase.visit.isOver) this.#showSection(purchase);
    });
  }

  closeRapid(): void {
    this.#pageState.clear(RAPID_TEST_LOOKUP);
    void this.#navigation.navigateBack(rapidTestStart, { replaceUrl: true });
  }

  #begin(purchase: Purchase): void {
    this.#purchase = purchase;
    purchases.set(purchase.keySelected, purchase);
    this.#showSection(purchase);
  }

  #showSection({ section }: Purchase): void {
    this.#pageState.replace(RAPID_TEST_HANDOVER, section);
    this.#state.set(section.ssrRapids.some(Boolean) ? 'offered' : 'unavailable');
  }

  /** Resolves to whether the traveller goes on to payment. Can be repeated after any failure. */
  async #save(purchase: Purchase): Promise<boolean> {
    const { visit, section, requestBooking, sales } = purchase;
    const { Signature } = requestBooking;
    // A test that is sold twice is charged twice. If the last sale is uncertain, read the booking first.
    if (sales.isOutdated && !(await this.#readBooking(purchase))) return false;
    const tests = () => rapidTestsToSell([section.segmentDepart, section.segmentReturn]);
    if (!tests().length) {
      void this.#overlays.toast('page.rapid.label.manage.error.no.pick', { color: 'dark' });
      return false;
    }

    const canGoOn = await sales.takeBack(tests, {
      lookup: this.#bookingLookup,
      cancel: (test) => visit.ask(this.#addOns.CancelSsr({ Signature, ...test })),
      reread: async (failure) => !!(await this.#readBooking(purchase, failure)),
    });
    if (!canGoOn) return false;
    if (!(await this.#hasAddress(purchase))) return false;
    const sale = servicesSale(Signature, this.#credentials.guestFirstCredentials, tests());
    await sales.sell(sale, (request) => visit.ask(this.#addOns.sellByOtherSsr(request)));
    const record = await this.#readBooking(purchase);
    return !!record && this.#goToPayment(purchase, record);
  }

  /** Asks for the e-mail address for the tests. Resolves to false if the traveller doesn't settle on one. */
  async #hasAddress(purchase: Purchase): Promise<boolean> {
    // After a step back from the payment, the address can be corrected.
    const earlier = purchase.sales.pieces.length && purchase.getBooking.bookingContacts[0]!.emailAddress;
    const { role, data } = await this.#sheets.ask('RAPID_EMAIL', earlier || undefined);
    if (role !== 'confirm' || purchase.visit.isOver) return false;
    if (!data?.emailRapid) {
      void this.#overlays.toast('page.rapid.label.manage.error.email.empty', { color: 'danger' });
      return false;
    }
    const email = await this.#newAddress(purchase, data.emailRapid);
    if (email === 'undecided') return false;
    if (email) await this.#updateContact(purchase, email);
    return true;
  }

  /** Resolves to the new address, to undefined to keep the old one, or to "undecided" after "back". */
  async #newAddress({ section, getBooking, sales }: Purchase, typed: string): Promise<string | undefined> {
    const email = getBooking.bookingContacts[0]!.emailAddress;
    // This visit's sale has sent it already.
    if (typed === email && sales.pieces.length) return undefined;
    const isHaveRapidBefore = segmentsOf(section).some(({ passenggers }) =>
      passenggers.some((one) => one.rapidBought),
    );
    if (!isHaveRapidBefore) return typed;
    if (typed === email) return undefined;
    const role = await this.#overlays.alert({
      header: 'page.rapid.label.manage.confirmation',
      message: this.#translate.instant('page.rapid.label.manage.popup.email.confirmation', {
        value: email,
      }) as string,
      buttons: [
        { text: 'Update', role: 'confirm' },
        { text: 'page.rapid.label.alert.close.no', role: 'cancel' },
      ],
    });
    if (role === 'confirm') return typed;
    return role === 'cancel' ? undefined : 'undecided';
  }

  async #updateContact(purchase: Purchase, Email: string): Promise<void> {
    const request = contactAndPax(purchase, this.#credentials.guestFirstCredentials?.user_id ?? '');
    request.PaxContact.Email = Email;
    await purchase.visit.ask(this.#addOns.addPassenger(request));
  }

  /** Reads the booking. If it has gained tests for good, tells the traveller and resolves to undefined. */
  async #readBooking(purchase: Purchase, failure?: unknown): Promise<BookingRecord | undefined> {
    const { visit, section, requestBooking, sales } = purchase;
    const record = await visit.ask(this.#bookings.getBookingFromState(requestBooking.Signature));
    const { rest, gained } = sales.without(record.bookingInfo.booking, purchase.getBooking);
    purchase.getBooking = rest;
    markBought(segmentsOf(section), rest);
    if (!gained.length) return record;
    void this.#overlays.toast(...staysBooked(failure));
    return undefined;
  }

  async #goToPayment(
    { requestBooking, keySelected, stations, getBooking }: Purchase,
    record: BookingRecord,
  ): Promise<boolean> {
    this.#pageState.replace(PAYMENT_HANDOVER, {
      requestBooking,
      dataSsr: servicesSale(requestBooking.Signature, this.#credentials.guestFirstCredentials),
      dataBooking: record,
      dataSummary: structuredClone(record),
      journeyStationDetailItem: stations,
      recordLocator: null,
      keySelected,
      isFromMyBooking: false,
      allowSeePrice: true,
    });
    // This page needs it when the traveller comes back.
    this.#pageState.merge(RAPID_TEST_LOOKUP, { getBooking });
    return this.#navigation.navigateForward('/public/rapidtest/payment');
  }

  /** Fetches the offers for both journeys. Null for a journey without tests. */
  async #offers({ getBooking, requestBooking }: RapidTestLookupHandover, visit: ThisVisit) {
    const offers: (AvailableSsr | null)[] = [];
    for (const journey of nextTwo(getBooking.journeys)) {
      const request = offerRequest(requestBooking, journey.segments);
      const answer = isOpen(journey) ? await visit.ask(this.#addOns.ssrAvailability(request)) : null;
      offers.push(listedIn(answer).find(({ ssrCode }) => ssrCode === 'RPD') ?? null);
    }
    return offers;
  }
}
