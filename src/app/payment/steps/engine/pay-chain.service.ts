import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { SsrSellRequest } from 'contract/addons';
import type { BookingCommitResponse } from 'contract/commit';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { CommitService } from '../../../api/commit.service';
import { refusedUnless } from '../../../api/refused-unless';
import { HotelService } from '../../../api/hotel.service';
import { ValeSportService } from '../../../api/vale-sport.service';
import { StorageKeys } from '../../../core/constants/storage-keys';
import { OneAtATime } from '../../../core/one-at-a-time';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { PaymentAtWork } from '../../../core/payment-at-work';
import { CredentialsService } from '../../../core/session/credentials.service';
import { sessionStore } from '../../../core/session/session-storage';
import { storedJson } from '../../../core/storage/stored';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import type { PaymentHandover } from '../../../travel/payment/payment-handover';
import { heldBooking } from '../../purchase/held-booking';
import { rememberHotel } from '../../purchase/remember';
import { Settlement } from '../../purchase/settlement.service';
import { isMilesVoucher } from '../../purchase/vouchers';
import { amountToPay, spendsCredit } from './amount';
import type { Holding } from './pay-step';
import { checkoutRequest } from './payment-requests';
import { STEP_HANDOVER, type StepHandover } from './step-handover';

/** The airline has refused the voucher. The traveller has already been told. */
export const voucherRefused = new Error('Error add voucher');

/** A voucher or credit has paid less than was shown. The step now shows what is due. */
export const moreDue = new Error('More is due than was shown');

/** Starts no payment while its page is being left, and ends none before the page has read the outcome. */
class Turn extends OneAtATime {
  readonly #router = inject(Router);
  readonly #payment = inject(PaymentAtWork);

  override async run<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    if (this.#router.currentNavigation()) return undefined;
    return super.run(async () => {
      const work = this.#payment.during(action());
      const { ended } = this.#payment;
      return work.finally(() => ended);
    });
  }
}

/**
 * Gives a purchase its booking at the airline: a flight, a membership or a hotel. Each method fails with the call
 * that failed, keeps what it has learnt in the record that it was given, and may be called again with it.
 */
@Injectable({ providedIn: 'root' })
export class PayChain {
  readonly #settlement = inject(Settlement);
  readonly #commit = inject(CommitService);
  readonly #addOns = inject(AddOnService);
  readonly #hotels = inject(HotelService);
  readonly #memberships = inject(ValeSportService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);

  /** Shared by all steps: a chain outlives its page, and that of the next page must not run beside it. */
  readonly turn = new Turn();
  /** The add-ons that a booking had before a sale was first sent for it. */
  readonly #servicesBefore = new WeakMap<SsrSellRequest, string>();

  async book(step: Holding, handover: StepHandover): Promise<void> {
    return handover.isValeSportPayment ? this.#bookMembership(handover) : this.#bookFlight(step, handover);
  }

  async checkoutHotel(hotel: HotelPayment): Promise<string> {
    if (hotel.recordLocator) return hotel.recordLocator;
    const checkout = await firstValueFrom(
      this.#hotels
        .checkoutHotel(checkoutRequest(hotel, this.#credentials))
        .pipe(refusedUnless((answer) => answer?.bookingCode)),
    );
    const code = checkout.bookingCode;
    Object.assign(hotel, { DataCheckout: checkout, recordLocator: code });
    storedJson(StorageKeys.hotelCheckoutPrefix + code.toUpperCase()).set(hotel, sessionStorage);
    heldBooking.note(code);
    rememberHotel(code, hotel, this.#credentials);
    return code;
  }

  async #bookFlight(step: Holding, handover: StepHandover): Promise<void> {
    const purchase = handover.paymentStorage;
    if (!purchase) throw new Error('There is no purchase to hold');
    const withCredit = spendsCredit(step, handover);
    const settlesFirst = withCredit ? step.credit !== 'after' : step.voucher === 'before';

    if (settlesFirst) await this.#settle(step, handover, purchase);

    if (step.hold === 'member' && !handover.holdBookingRequest)
      throw new Error('Add-ons are still to be sold');
    const held = await this.#hold(step, handover, purchase);
    const { recordLocator } = held.bookingUpdateResponseData.success;

    const { keySelected, selectedBundles, dataVoucher } = handover;
    const trip = { ...purchase, keySelected, selectedBundles };
    if (step.commentsAre === 'unawaited')
      this.#settlement.commentMeanwhile(step.comments, recordLocator, trip);
    else if (step.commentsAre === 'awaited with voucher mail' && !withCredit)
      await this.#settlement.commentAndMail(step.comments, held, trip, dataVoucher);
    else await this.#settlement.addBookingComment(step.comments, recordLocator, trip);

    if (step.voucher === 'after') {
      const shown = amountToPay(step, handover);
      await this.#settle(step, handover, purchase);
      // Its free bags and seats are only in the session, and would be lost if the gateway's call fails.
      if (dataVoucher && isMilesVoucher(dataVoucher)) await this.#hold(step, handover, purchase);
      purchase.dataBooking = await this.#settlement.currentRecord(purchase);
      const { bookingSum } = purchase.dataBooking.bookingInfo.booking;
      if ((dataVoucher || withCredit) && bookingSum.balanceDue > shown) {
        Object.assign(handover, { bookingSum, dataVoucher: undefined, isCreditFile: false });
        throw moreDue;
      }
    }
  }

  async #settle(step: Holding, handover: StepHandover, purchase: PaymentHandover): Promise<void> {
    if (spendsCredit(step, handover)) return this.#settlement.payWithCreditFile(purchase);
    const voucher = handover.dataVoucher;
    if (!(await this.#settlement.paymentWithVoucher(voucher, purchase))) throw voucherRefused;
    if (step.voucher === 'after')
      await this.#settlement.overrideSsrVoucher(voucher, purchase, 'HalcyraMiles');
  }

  #hold(step: Holding, handover: StepHandover, purchase: PaymentHandover): Promise<BookingCommitResponse> {
    return this.#settlement.hold(
      purchase,
      () => this.#sendHold(step, handover, purchase),
      (code) => {
        // Also in the hub's record: a traveller who goes back there must be led to the booking.
        handover.recordLocator = purchase.recordLocator = code;
        // If the request is sent again, it must name this booking.
        if (handover.holdBookingRequest) handover.holdBookingRequest.RecordLocator = code;
      },
    );
  }

  async #sendHold(
    step: Holding,
    handover: StepHandover,
    purchase: PaymentHandover,
  ): Promise<BookingCommitResponse> {
    const request = handover.holdBookingRequest;
    if (!request) return this.#sellAndHold(handover.dataSsr ?? purchase.dataSsr, purchase);
    Object.assign(request, step.holdFields);
    if (step.hold === 'member' || !handover.isB2C) return firstValueFrom(this.#commit.holdBooking(request));
    request.IsSkipWriteToDb = true;
    return firstValueFrom(this.#commit.holdBookingB2c(request));
  }

  /** A hold can be repeated, a sale can't: before a second try, the booking tells whether the first one arrived. */
  async #sellAndHold(sale: SsrSellRequest, purchase: PaymentHandover): Promise<BookingCommitResponse> {
    const before = this.#servicesBefore.get(sale);
    if (before === undefined) {
      this.#servicesBefore.set(sale, servicesOf(purchase.dataBooking?.bookingInfo.booking));
    } else {
      const { booking } = (await this.#settlement.currentRecord(purchase)).bookingInfo;
      const { recordLocator, bookingSum } = booking;
      if (recordLocator && servicesOf(booking) !== before)
        return { bookingUpdateResponseData: { success: { recordLocator, pnrAmount: bookingSum } } };
    }
    return firstValueFrom(this.#addOns.sellByOtherSsrAndHold(sale));
  }

  async #bookMembership(handover: StepHandover): Promise<void> {
    // The hub copies the record at every choice, so the codes must also go into the newest copy.
    const current = () => this.#pageState.peek(STEP_HANDOVER);
    const { pnr, numericLocator } = await this.#postPayValeSport(handover);
    const codes = { recordLocator: pnr, numericRecordLocator: numericLocator };
    Object.assign(handover, codes);
    if (current().dataSummary === handover.dataSummary) Object.assign(current(), codes);
    sessionStore.communityBooking.set(pnr);
    heldBooking.note(pnr);
  }

  async #postPayValeSport(handover: StepHandover) {
    const { recordLocator, numericRecordLocator, setMembershipParam, extendMembershipParam } = handover;
    if (recordLocator) return { pnr: recordLocator, numericLocator: numericRecordLocator };
    if (setMembershipParam)
      return firstValueFrom(this.#memberships.valeSportSetMembership(setMembershipParam));
    if (!extendMembershipParam) throw new Error('There is no membership to book');
    return firstValueFrom(this.#memberships.valeSportExtendMembership(extendMembershipParam));
  }
}

function servicesOf(booking: Booking | undefined): string {
  return JSON.stringify(booking?.journeys.flatMap(({ segments }) => segments.map(({ paxSSRs }) => paxSSRs)));
}
