/*
 * Puts the typed passengers into the booking and takes the traveller on to the extras, or goes
 * back to the search. `next` takes selection and passengers from the store, checks them, sends
 * them, reads the booking back and only then navigates. The injected step decides which checks,
 * stored data and promotion apply, and the injected road decides the pages and the buyer. Sending
 * and going back have separate guards, and going back silences the outcome of a sending that is
 * still under way.
 */
import { computed, inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import type { AddPassengerRequest } from 'contract/passengers';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { CommitService } from '../../api/commit.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectStillHere } from '../../core/routing/still-here';
import { endForwardOnChange } from '../../core/routing/way-forward';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import type { FlightSelectionState } from '../../travel/flights/flight-selection';
import { BOOKING_ROAD } from '../road';
import { guestPromoCode } from '../search/rules/search-start';
import { BlackListPaxListService } from './black-list-pax-list.service';
import { formAlert } from './form-alert';
import { passengerFailure } from './passenger-failure';
import { PASSENGER_STEP } from './passenger-step';
import { PassengersStore } from './passengers.store';
import { addPassengerRequest, lastTripText } from './rules/add-passenger-request';
import { firstRefusal, overgrownInfant } from './rules/passenger-checks';

/**
 * Must stay in capitals, because `#congratulate` compares it with the booking's code after turning
 * that to upper case.
 */
const youthPromotion = 'YOUNGRAS';

/** The two ways out of the passenger step: on to the extras with the passengers in the booking, or back. */
@Injectable()
export class PassengerSubmission {
  readonly #road = inject(BOOKING_ROAD);
  readonly #step = inject(PASSENGER_STEP);
  readonly #store = inject(PassengersStore);
  readonly #blackList = inject(BlackListPaxListService);
  readonly #addOns = inject(AddOnService);
  readonly #commit = inject(CommitService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #navigation = inject(NavController);
  readonly #watchPage = injectStillHere();
  readonly #handleError = injectFailureReport(passengerFailure);
  readonly #submitting = new OneAtATime();
  /** Separate from submitting, so that the traveller can go back even if the airline doesn't answer. */
  readonly #goingBack = new OneAtATime();

  readonly isLoading = computed(() => this.#submitting.isRunning() || this.#goingBack.isRunning());

  constructor() {
    // The watched value is built by the same `#requestFor` that `#send` uses, so what counts as a
    // change is what would be sent: flights, passengers, contact and consent to news. Without a
    // selection it is undefined.
    endForwardOnChange(() => {
      const selection = this.#store.selection();
      return selection && this.#requestFor(selection);
    });
  }

  async next(): Promise<void> {
    const selection = this.#store.selection();
    if (!selection) return;
    this.#step.countdown?.stop();
    this.#store.closeSheet();
    await this.#submitting.run(async () => {
      // Taken before the first await, so that it stands for the page on which the sending began.
      const isStillHere = this.#watchPage();
      // Stored ahead of the checks, so the choice is remembered even if they refuse the
      // passengers.
      if (this.#step.sending.remembersConsent) this.#credentials.setIsSpamPromo(this.#store.isSpamPromo());
      if (!this.#passesChecks(selection)) return;
      // A traveller who has left must neither be taken to the extras nor get a message.
      const hasLeft = () => !isStillHere() || this.#goingBack.isRunning();
      let booking: Booking;
      // Covers the sending alone: an error from `#goToExtras` isn't reported as a failure to add
      // passengers.
      try {
        booking = await this.#send(selection);
      } catch (failure) {
        if (!hasLeft()) this.#handleError(failure);
        return;
      }
      // By now the passengers are in the booking, even for a traveller who has left. Just the
      // message and the way forward are dropped.
      if (hasLeft()) return;
      this.#congratulate(booking);
      await this.#goToExtras(selection);
    });
  }

  /**
   * As long as this runs, `hasLeft` in `next` is true, so a sending that ends meanwhile can't
   * navigate forward against it.
   */
  async handleBackButton(): Promise<void> {
    await this.#goingBack.run(() =>
      this.#navigation.navigateBack(this.#road.pages.search, { replaceUrl: true }),
    );
  }

  /**
   * Gives false after reporting the first fault. A refusal by the rules goes before a blacklisted
   * name, and that before a fault of the contact. The infant's age is looked at last, when nothing
   * else was refused.
   */
  #passesChecks({ requestBooking }: FlightSelectionState): boolean {
    const { checks } = this.#step;
    const text = (key: string) => this.#translate.instant(key) as string;
    const alert = (message = '', options = { ...formAlert, header: 'passengers.attention' }) =>
      void this.#overlays.inform(message, options);

    // A tap beside a sheet, or the phone's "back", keeps what the sheet hasn't checked.
    const paxes = this.#store.paxes();
    const isRefused = paxes.some((pax) => this.#blackList.isBlackListed(pax.FirstName, pax.LastName));
    const contactFault = checks.contactFault?.(this.#store.paxContact());
    const refusal =
      firstRefusal(paxes, requestBooking, checks, text) ||
      (isRefused && text('page.book.label.pax_error_add')) ||
      (contactFault && text(contactFault));
    if (refusal) {
      if (checks.refusal === 'error') alert(refusal, formAlert);
      else alert(`${text('passengers.error')}: ${refusal}`);
      return false;
    }
    // If the step sets no `infantAge`, this is undefined and the passengers pass.
    const infant = checks.infantAge && overgrownInfant(paxes);
    if (!infant) return true;
    void this.#overlays.failure(
      `${infant.FirstName ?? ''} ${infant.LastName ?? ''} - ${text('passengers.check.infant_age')}`,
    );
    if (checks.infantAge === 'toastAndAlert') alert();
    return false;
  }

  /** Each of these calls replaces what it did before, so after a failure all may be sent again. */
  async #send(selection: FlightSelectionState): Promise<Booking> {
    const { requestBooking, keySelected } = selection;
    const { sending } = this.#step;
    const { Signature } = requestBooking;
    // Read before the first await, like the request, so that the last trips stored at the end
    // belong to the passengers that were sent, even if the store changes meanwhile.
    const entries = this.#store.paxes();
    const request = this.#requestFor(selection);

    // Must come before `setLastDayTrip` below, which writes the trips of this booking.
    if (sending.clearsHealthDocuments) {
      HealthDocStore.deleteDataFileUpload();
      HealthDocStore.deleteLastDayTrip();
    }
    // It would replace a code that the traveller has entered, and take the discount away.
    const hasOwnCode = !!requestBooking.PromoCode && requestBooking.PromoCode !== guestPromoCode;
    // One journey without `isYoungra` is enough to send no code, as on a return trip with the mark
    // on the way out alone. If this call fails, the passengers aren't sent.
    if (sending.appliesYouthPromotion && !hasOwnCode && keySelected.every(({ isYoungra }) => isYoungra))
      await firstValueFrom(this.#commit.setPromotionCode({ PromotionCode: youthPromotion, Signature }));
    await firstValueFrom(this.#addOns.addPassenger(request));
    // Read after the passengers were added, because `lastTripText` looks the entries up among the
    // booking's passengers.
    const { booking } = (await firstValueFrom(this.#bookings.getBookingFromState(Signature))).bookingInfo;
    HealthDocStore.setLastDayTrip(lastTripText(booking.passengers, entries));
    return booking;
  }

  /**
   * Reads the store afresh at each call. Without a `hashCode` the username is the buyer's, and
   * undefined if the road knows no buyer.
   */
  #requestFor({ requestBooking, keySelected }: FlightSelectionState): AddPassengerRequest {
    const { hashCode, passportFirst } = this.#step.sending;
    return addPassengerRequest({
      search: requestBooking,
      journeys: keySelected,
      entries: this.#store.paxes(),
      contact: this.#store.paxContact(),
      username: hashCode ?? this.#road.buyer(this.#credentials)?.username,
      wantsNews: this.#store.isSpamPromo(),
      passportFirst,
    });
  }

  /**
   * Goes by the code in the booking that was read back, not by whether `#send` set one, so a youth
   * code that the traveller entered counts too.
   */
  #congratulate({ typeOfSale }: Booking): void {
    if (typeOfSale.promotionCode.toUpperCase() === youthPromotion)
      void this.#overlays.inform('dialog.youngras.congrat', { subHeader: 'dialog.youngras.message' });
  }

  async #goToExtras(selection: FlightSelectionState): Promise<void> {
    const { requestBooking, keySelected, selectedBundles, mileageSummary, trailMilesSummary } = selection;
    const { extras } = this.#step;
    // True means that the booking is already made, so there is nothing to hand over and no page to
    // open here. False, or a step without `bookWithout`, goes on to the extras.
    if (await extras.bookWithout?.(selection)) return;
    extras.handOver?.(this.#pageState, {
      requestBooking,
      keySelected,
      selectedBundles,
      mileageSummary,
      trailMilesSummary,
      isJoinTopSpender: this.#store.isJoinTopSpender(),
    });
    // Comes after the hand-over, so that the page state is filled when the next page starts.
    await this.#navigation.navigateForward(this.#road.pages.extras);
  }
}
