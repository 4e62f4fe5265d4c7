import { inject, Injectable } from '@angular/core';
import type { SsrSellRequest } from 'contract/addons';
import type { BookingCommitResponse } from 'contract/commit';
import type { PaymentValidationAnswer, VoucherDetail } from 'contract/payment';
import type { Booking, BookingRecord } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { AddOnService } from '../../api/add-on.service';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { CommitService } from '../../api/commit.service';
import { isRefusal } from '../../api/failures';
import { PaymentService } from '../../api/payment.service';
import { refusal } from '../../api/refused-unless';
import { allEnded } from '../../core/all-ended';
import { injectFailureReport, unlessServerFails } from '../../core/http/failure-report';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { hasLapsed, isPaid } from '../../travel/bookings/made-booking';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import { type CommentedTrip, commentRequest, type CommentVariant } from './booking-comments';
import { heldBooking } from './held-booking';
import { rememberFlight } from './remember';
import { freeBaggageSale, freeBagsOf, isMilesVoucher, seatFeeWaivers, voucherUnavailable } from './vouchers';

const creditRefused = 'Payment using credit files cannot be used. Please contact our call center.';

/** The booking is held without its new extras: the airline keeps them for a few hours only. */
export const extrasGone = new Error('Less is held than was shown');

/** The customer number under which the free baggage of a miles voucher is sold. */
export type WaiverCustomer = 'HalcyraMiles' | 'TrailMiles' | 'account';

/**
 * What hubs and steps do around the hold of a flight booking: vouchers, the credit file, comments. Every method
 * fails with the call that failed, and may be called again for the same purchase: nothing is spent or given twice.
 */
@Injectable({ providedIn: 'root' })
export class Settlement {
  readonly #payments = inject(PaymentService);
  readonly #commit = inject(CommitService);
  readonly #addOns = inject(AddOnService);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  readonly #lookup = inject(BookingLookup);
  readonly #reportComments = injectFailureReport(unlessServerFails);

  // The state before calls that must not take effect twice. The key is the purchase's `dataSsr`, the one
  // record that every view passes on unchanged.
  readonly #fundsSent = new WeakSet<SsrSellRequest>();
  readonly #bagsBeforeWaiver = new WeakMap<SsrSellRequest, number>();
  readonly #waived = new WeakSet<SsrSellRequest>();
  /** Purchases that may have become a booking, because the answer to their hold was lost. */
  readonly #maybeHeld = new WeakSet<SsrSellRequest>();

  readonly #outdated = new WeakSet<BookingRecord>();

  /** Whether the airline may have taken a voucher or credit since the purchase's amounts were read. */
  isOutdated({ dataSummary }: PaymentHandover): boolean {
    return !!dataSummary && this.#outdated.has(dataSummary);
  }

  /** Whether a voucher or credit was sent for this purchase, and hasn't been refused. */
  hasSpent({ dataSsr }: Pick<PaymentHandover, 'dataSsr'>): boolean {
    return this.#fundsSent.has(dataSsr);
  }

  /** Whether a miles voucher has given this purchase all its free baggage and seats. */
  hasWaived({ dataSsr }: Pick<PaymentHandover, 'dataSsr'>): boolean {
    return this.#waived.has(dataSsr);
  }

  /** The purchase's booking as the airline has it now. */
  currentRecord({ dataSsr }: Pick<PaymentHandover, 'dataSsr'>): Promise<BookingRecord> {
    return firstValueFrom(this.#bookings.getBookingFromState(dataSsr.Signature));
  }

  /** Reads the booking again, and writes it into the purchase. */
  async reread(purchase: PaymentHandover): Promise<void> {
    purchase.dataBooking = purchase.dataSummary = await this.currentRecord(purchase);
  }

  /**
   * The booking that is being paid, if it accepts no payment any more: it has lapsed, or was paid elsewhere.
   * Only what `isHeld` can be paid elsewhere: extras that aren't held stay due, even on a paid booking.
   */
  async closedBooking(isHeld: boolean): Promise<Booking | undefined> {
    const pnr = heldBooking.get();
    if (!pnr) return undefined;
    const booking = await firstValueFrom(this.#lookup.current(pnr));
    return booking && (hasLapsed(booking) || (isHeld && isPaid(booking))) ? booking : undefined;
  }

  /** Whether the session can't be used any more: it is over, or another has changed its booking since. */
  async isOvertaken(purchase: Pick<PaymentHandover, 'dataSsr'>): Promise<boolean> {
    try {
      const { recordLocator, bookingInfo } = await this.#booking(purchase);
      const made = recordLocator && (await firstValueFrom(this.#lookup.current(recordLocator)));
      return !!made && made.bookingInfo.modifiedDate !== bookingInfo.modifiedDate;
    } catch (failure) {
      return isRefusal(failure);
    }
  }

  /**
   * Runs a call that makes a booking, or adds extras to one. `made` gets its code even if the answer is lost,
   * from the session. Fails with `extrasGone` if the booking costs less than the traveller was shown.
   */
  async hold(
    purchase: PaymentHandover,
    call: () => Promise<BookingCommitResponse>,
    made: (recordLocator: string) => void,
  ): Promise<BookingCommitResponse> {
    const isNew = !purchase.recordLocator && !purchase.dataBooking?.bookingInfo.booking.recordLocator;
    const note = (recordLocator: string) => {
      heldBooking.note(recordLocator);
      if (isNew) rememberFlight(recordLocator, purchase, this.#credentials);
      made(recordLocator);
    };
    const findOut = async () => {
      const { recordLocator } = await this.#booking(purchase);
      this.#maybeHeld.delete(purchase.dataSsr);
      // An earlier booking has its code anyway, so the code doesn't tell whether its new extras are held.
      if (recordLocator && isNew) note(recordLocator);
    };
    if (this.#maybeHeld.has(purchase.dataSsr)) await findOut();
    heldBooking.begin(purchase.dataSsr.Signature);
    let held: BookingCommitResponse;
    try {
      held = await call();
      note(held.bookingUpdateResponseData.success.recordLocator);
    } catch (failure) {
      if (!isRefusal(failure)) {
        this.#maybeHeld.add(purchase.dataSsr);
        await findOut().catch(() => {});
      }
      throw failure;
    }
    const shown = purchase.dataSummary?.bookingInfo.booking.bookingSum.totalCost ?? 0;
    const { totalCost } = held.bookingUpdateResponseData.success.pnrAmount;
    // After a voucher, seats may have become free.
    if (!isNew && !this.hasSpent(purchase) && totalCost < shown) throw extrasGone;
    return held;
  }

  /** Resolves to false if the voucher is refused, and tells the traveller. True without a voucher. */
  async paymentWithVoucher(voucher: VoucherDetail | undefined, purchase: PaymentHandover): Promise<boolean> {
    if (!voucher || (await this.#hasPaid(purchase))) return true;
    const { voucherReference } = voucher;
    const { dataSummary, dataSsr } = purchase;
    const { Signature } = dataSsr;
    const info = await firstValueFrom(
      this.#payments.getVoucherInfo({
        Signature,
        VoucherReference: voucherReference,
        OverrideRestrictions: false,
      }),
    );
    if (dataSummary) this.#outdated.add(dataSummary);
    this.#fundsSent.add(dataSsr);
    // An unknown voucher counts as refused: it would pay nothing, and the amount on screen would be wrong.
    const answer =
      info &&
      (await firstValueFrom(
        this.#payments.addVoucherPayment({
          State: 'New',
          AccountNumber: voucherReference,
          Amount: info.getVoucherInfoResponseData.redeemableAmount,
          CurrencyCode: 'IDR',
          PaymentMethodCode: 'VO',
          PaymentType: 'Voucher',
          Signature,
        }),
      ));
    if (answer && !refusalIn(answer)) return true;
    await this.#takeBack(purchase);
    void this.#overlays.failure(voucherUnavailable);
    return false;
  }

  /** Gives the free baggage and seats of a miles voucher, once the airline has taken it. Others give nothing. */
  async overrideSsrVoucher(
    voucher: VoucherDetail | undefined,
    purchase: PaymentHandover,
    customer: WaiverCustomer,
  ): Promise<void> {
    const { dataSsr, dataBooking } = purchase;
    const session = this.#credentials.activeCredentials;
    if (!voucher || !isMilesVoucher(voucher) || !dataBooking || !session) return;
    const { booking } = dataBooking.bookingInfo;

    const before = this.#bagsBeforeWaiver.get(dataSsr);
    if (before === undefined || freeBagsOf(await this.#booking(purchase)) <= before) {
      this.#bagsBeforeWaiver.set(dataSsr, before ?? freeBagsOf(booking));
      const own = { ...session, navitaire_token: dataSsr.Signature };
      const sale = freeBaggageSale(booking, own, this.#numberOf(customer));
      await firstValueFrom(this.#addOns.sellByOtherSsr(sale));
    }
    const waivers = seatFeeWaivers(booking, dataSsr.Signature, this.#currency.currency ?? 'IDR');
    await allEnded(waivers.map((waiver) => firstValueFrom(this.#addOns.overrideAmountSSR(waiver))));
    this.#waived.add(dataSsr);
  }

  /** Fails with a sentence for the traveller when the airline refuses. */
  async payWithCreditFile(purchase: PaymentHandover): Promise<void> {
    if (await this.#hasPaid(purchase)) return;
    const { dataSsr, dataSummary } = purchase;
    this.#fundsSent.add(dataSsr);
    if (dataSummary) this.#outdated.add(dataSummary);
    if (!refusalIn(await firstValueFrom(this.#payments.PaymentCreditFile(dataSsr.Signature)))) return;
    await this.#takeBack(purchase);
    throw refusal({ statusMessage: creditRefused });
  }

  /** Sends nothing where no tag applies. */
  async addBookingComment(
    variant: CommentVariant,
    recordLocator: string,
    trip: CommentedTrip,
  ): Promise<void> {
    const request = commentRequest(variant, recordLocator, trip, this.#credentials);
    if (request) await firstValueFrom(this.#commit.addBookingComment(request));
  }

  /** Sends the comments while the payment goes on. It doesn't need them. */
  commentMeanwhile(variant: CommentVariant, recordLocator: string, trip: CommentedTrip): void {
    void this.addBookingComment(variant, recordLocator, trip).catch(this.#reportComments);
  }

  /** Sends the comments of a booking just held, and the voucher mail if nothing of it is paid. */
  async commentAndMail(
    variant: CommentVariant,
    held: BookingCommitResponse,
    trip: CommentedTrip,
    voucher: VoucherDetail | undefined,
  ): Promise<void> {
    const { recordLocator } = held.bookingUpdateResponseData.success;
    await allEnded([
      this.mailIfUnpaid(held, trip, voucher),
      this.addBookingComment(variant, recordLocator, trip),
    ]);
  }

  async mailIfUnpaid(
    held: BookingCommitResponse,
    { dataSsr }: Pick<PaymentHandover, 'dataSsr'>,
    voucher: VoucherDetail | undefined,
  ): Promise<void> {
    const { recordLocator, pnrAmount } = held.bookingUpdateResponseData.success;
    if (pnrAmount.totalCost !== pnrAmount.balanceDue) return;
    const mail = {
      Signature: dataSsr.Signature,
      PNR: recordLocator,
      NoVoucher: voucher?.voucherReference ?? '',
    };
    await firstValueFrom(this.#commit.SendEmailVoucher(mail));
  }

  /**
   * Whether an earlier try has spent the voucher or credit. Sent again, it would be refused, and the booking could never
   * be finished, or it would pay twice.
   */
  async #hasPaid(purchase: PaymentHandover): Promise<boolean> {
    if (!this.#fundsSent.has(purchase.dataSsr)) return false;
    const before = purchase.dataSummary?.bookingInfo.booking.bookingSum.balanceDue ?? 0;
    return (await this.#booking(purchase)).bookingSum.balanceDue < before;
  }

  /** Forgets a refused voucher or credit. Throws if the booking accepts no payment at all any more. */
  async #takeBack({ dataSsr, recordLocator }: PaymentHandover): Promise<void> {
    this.#fundsSent.delete(dataSsr);
    if (await this.closedBooking(!!recordLocator)) throw new Error('The booking is closed');
  }

  #numberOf(customer: WaiverCustomer): string {
    const { loyaltyHX, loyaltyTrailMiles, activeCredentials } = this.#credentials;
    const numbers = {
      HalcyraMiles: loyaltyHX?.cardNumber,
      TrailMiles: loyaltyTrailMiles?.cardNumber,
      account: activeCredentials?.customer_number,
    };
    return numbers[customer] ?? '-';
  }

  async #booking(purchase: Pick<PaymentHandover, 'dataSsr'>): Promise<Booking> {
    return (await this.currentRecord(purchase)).bookingInfo.booking;
  }
}

function refusalIn({ bookingPaymentResponse }: PaymentValidationAnswer) {
  return bookingPaymentResponse.validationPayment.paymentValidationErrors.at(0);
}
