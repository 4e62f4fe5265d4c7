/*
 * Makes a hub's requests to the airline, from loading the booking to selling, cancelling and
 * waiving services. `load` comes first: it fills one `Loaded` object, which may carry promises for
 * menus and products that are still under way. `catalogues` then awaits those promises or sends
 * the requests itself. The settings of the injected hub decide what is requested, in which order
 * and how often. Results pass between these methods as arguments, and no booking is kept in the
 * class.
 */
import { inject } from '@angular/core';
import type { DiningMenu, SsrAvailabilityResponse, SsrCancelRequest, SsrSellRequest } from 'contract/addons';
import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { nullOnFailure } from '../../../api/failures';
import { allEnded } from '../../../core/all-ended';
import { CurrencyService } from '../../../core/money/currency.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { getSsrDetail, offerRequest } from '../../../travel/add-ons/offers';
import type { InsuranceProduct } from '../../flows/frame/add-on-trip';
import type { Answers } from './build-trip';
import { HUB } from './hub';
import type { HubHandover } from './hub-handover';
import { premiumRequest, productsOf, singleProduct } from './insurance';

/** What could be loaded for a hub, which also works without the station details. */
export interface Loaded {
  /**
   * Can be set together with `failure`, when the booking and offers arrived but the station
   * details did not.
   */
  answers?: Answers;
  stations?: JourneyStationDetail[];
  failure?: unknown;
  /** Requested early, and perhaps still loading. */
  menus?: Promise<Menus>;
  /**
   * Filled only for a hub that sells 'products', as soon as its booking has been read.
   */
  products?: Promise<InsuranceProduct[]>;
}

type Menus = Pick<Answers, 'souvraMenu' | 'diningMenus'>;

/** A hub's calls to the airline, in the session of its booking. Create it in an injection context. */
export class HubCalls {
  readonly #hub = inject(HUB);
  readonly #addOns = inject(AddOnService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);

  /** Loads the booking and its offers. After a failure, starts again, as often as the hub allows. */
  async load(handover: HubHandover): Promise<Loaded> {
    const { attempts, sideBySide } = this.#hub.loads;
    const { Signature } = handover.requestBooking;
    // Requested once, outside the loop, so that a new attempt doesn't ask for the menus again.
    const loaded: Loaded = { menus: sideBySide ? this.#menus(handover) : undefined };
    for (let attempt = 0; attempt < attempts; attempt++) {
      try {
        // `#answer` writes its results into `loaded`; the promise itself only tells when it is
        // done or has failed.
        const answers = this.#answer(handover, loaded);
        // Without `sideBySide`, the station details are requested only after the booking and the
        // offers have arrived.
        if (!sideBySide) await answers;
        const stations = firstValueFrom(this.#bookings.getstationdetailfromstate(Signature));
        // `#answer` has to be finished before `loaded` is copied below, or the copy would lack the
        // answers.
        const [, [details]] = await allEnded([answers, stations]);
        // Clears the failure that an earlier attempt may have left.
        return { ...loaded, stations: details?.journeyStationDetail, failure: undefined };
      } catch (failure) {
        loaded.failure = failure;
      }
    }
    // Reached when no attempt was complete. It holds the last failure, and the answers if any
    // attempt got that far.
    return loaded;
  }

  booking({ requestBooking }: HubHandover): Promise<BookingRecord> {
    return firstValueFrom(this.#bookings.getBookingFromState(requestBooking.Signature));
  }

  /** The menus and insurance, unless `load` has already requested them. If they fail, they aren't offered. */
  async catalogues(handover: HubHandover, answers: Answers, begun: Loaded) {
    const [insurance, menus] = await Promise.all([
      begun.products ?? this.#premium(handover, answers),
      begun.menus ?? this.#menus(handover),
    ]);
    // The keys are those of `Answers`, so the result can be merged into the answers that `load`
    // gave.
    return { insurance, ...menus } satisfies Partial<Answers>;
  }

  async sell(sale: SsrSellRequest): Promise<void> {
    await firstValueFrom(this.#addOns.sellByOtherSsr(sale));
  }

  async cancel(service: SsrCancelRequest): Promise<void> {
    await firstValueFrom(this.#addOns.CancelSsr(service));
  }

  /** Sets all fees for a code to zero. Resolves to the new booking, or to `record` if it can't be read. */
  async waive(handover: HubHandover, code: string, record: BookingRecord): Promise<BookingRecord> {
    const signature = handover.requestBooking.Signature;
    const waiver = { signature, netAmount: 0, currencyCode: this.#currency.shownCurrency };
    // Makes one call per fee, not per passenger: somebody with two fees for the code causes two
    // calls. All of them start at once.
    const calls = record.bookingInfo.booking.passengers.flatMap(({ passengerNumber, passengerFees }) =>
      passengerFees
        .filter(({ ssrCode }) => ssrCode === code)
        .map(({ feeNumber }) => ({ ...waiver, passengerNo: passengerNumber, feeNo: feeNumber }))
        .map((fee) => firstValueFrom(this.#addOns.overrideAmountSSR(fee))),
    );
    // With nothing to waive, the record is still current, and reading it again is spared.
    if (!calls.length) return record;
    // One refused call must not hide the others' success, so all are awaited and the booking read
    // next shows what was really waived.
    await Promise.allSettled(calls);
    return this.booking(handover).catch(() => record);
  }

  async #answer(handover: HubHandover, loaded: Loaded): Promise<void> {
    const booking = await this.booking(handover);
    // Not awaited, so that the tier benefits and offers needn't wait for the prices. A new attempt
    // replaces the promise.
    if (this.#hub.insurance.sells === 'products') loaded.products = this.#products(handover, booking);
    const benefitByTier = await this.#tierBenefits();
    // Assigned only when the offers are complete, so a failure on the way leaves the answers of an
    // earlier attempt untouched.
    loaded.answers = { booking, benefitByTier, offers: await this.#offers(booking, handover) };
  }

  async #tierBenefits() {
    if (!this.#hub.loads.tierBenefits) return undefined;
    return firstValueFrom(this.#addOns.getBenefitByTier(this.#credentials.loyaltyTrailMiles?.tierId ?? ''));
  }

  /**
   * Asks for one journey after the other, which keeps the offers in the order of the journeys, as
   * `buildTrip` finds them by index. A hub that loads no offers gets an empty list without a
   * request.
   */
  async #offers({ bookingInfo }: BookingRecord, { requestBooking }: HubHandover) {
    const offers: SsrAvailabilityResponse[] = [];
    for (const { segments } of this.#hub.loads.offers ? bookingInfo.booking.journeys : []) {
      const request = offerRequest(requestBooking, segments);
      offers.push(await firstValueFrom(this.#addOns.ssrAvailability(request)));
    }
    return offers;
  }

  /**
   * The first place belongs to the souvenirs and is filled with null if the hub has none.
   * Otherwise the first dining menu would be taken for the souvenir menu. The dining menus follow
   * the order of `keySelected`.
   */
  async #menus(handover: HubHandover): Promise<Menus> {
    const [souvraMenu, ...diningMenus] = await Promise.all([
      this.#hub.loads.souvenirs ? this.#menu('SOUVRA', handover, 0) : null,
      ...handover.keySelected.map((_, journeyIndex) => this.#menu('DEX', handover, journeyIndex)),
    ]);
    return { souvraMenu, diningMenus };
  }

  async #menu(
    product: 'DEX' | 'SOUVRA',
    handover: HubHandover,
    journeyIndex: number,
  ): Promise<DiningMenu | null> {
    const { Date: dayThere, ReturnDate, Departure, Arival } = handover.requestBooking;
    // The query takes the flight number without its carrier code: 'ZV123' becomes '123'.
    const flightNo = handover.keySelected[journeyIndex]!.flightNo.replace('ZV', '');
    // The airline counts the trays of a flight by the day.
    const [departure, arrival, flightDate] = journeyIndex
      ? [Arival ?? '', Departure, ReturnDate]
      : [Departure, Arival ?? '', dayThere];
    const query = { flightNo, flightDate, departure, arrival, product };
    const menus = await firstValueFrom(this.#addOns.getDiningExperienceMenu(query).pipe(nullOnFailure()));
    // An empty or missing answer becomes null, which `buildTrip` takes for no menu.
    return menus?.[0] ?? null;
  }

  async #products(
    { requestBooking }: HubHandover,
    { bookingInfo }: BookingRecord,
  ): Promise<InsuranceProduct[]> {
    const prices = await firstValueFrom(this.#addOns.getInsurancePrice(requestBooking.Signature));
    return prices ? productsOf(prices, bookingInfo.booking) : [];
  }

  async #premium({ requestBooking }: HubHandover, { booking, offers }: Answers): Promise<InsuranceProduct[]> {
    // An offer without segments doesn't exclude insurance.
    const isOffered = offers.some((offer) => offer?.ssrSegments.length === 0 || getSsrDetail(offer, 'INS'));
    // One journey whose offer allows insurance is enough. Without any offers, `some` gives false,
    // and a 'premiumIfOffered' hub sells none and sends no request.
    if (this.#hub.insurance.sells === 'premiumIfOffered' && !isOffered) return [];
    const request = premiumRequest(booking.bookingInfo.booking, requestBooking.Signature);
    const premium = (await firstValueFrom(this.#addOns.getPremiInsuranceInfo(request)))?.premiPriceInfo;
    // The airline gives a single price here, which is wrapped as a list of one so that hubs of
    // both kinds can be treated alike.
    return premium ? [singleProduct(premium.priceAmount)] : [];
  }
}
