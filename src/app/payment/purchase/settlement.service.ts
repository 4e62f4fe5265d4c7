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

/** Under whose number the free baggage of a miles voucher is sold. */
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

  // How things stood before a call that must not take effect twice. A purchase is known by its sale, the one
  // record that every view hands on as it is.
  readonly #fundsSent = new WeakSet<SsrSellRequest>();
  readonly #bagsBeforeWaiver = new WeakMap<SsrSellRequest, number>();
  /** Purchases of which nobody knows whether they have become a booking. */
  readonly #maybeHeld = new WeakSet<SsrSellRequest>();

  readonly #outdated = new WeakSet<BookingRecord>();

  /** Whether the airline may have taken a voucher or credit since the purchase's amounts were read. */
  isOutdated({ dataSummary }: PaymentHandover): boolean {
    return !!dataSummary && this.#outdated.has(dataSummary);
  }

  /** Whether the airline has taken a voucher or credit for this purchase, as far as anybody knows. */
  hasSpent({ dataSsr }: Pick<PaymentHandover, 'dataSsr'>): boolean {
    return this.#fundsSent.has(dataSsr);
  }

  /** The purchase's booking as the airline has it now. */
  currentRecord({ dataSsr }: Pick<PaymentHandover, 'dataSsr'>): Promise<BookingRecord> {
    return firstValueFrom(this.#bookings.getBookingFromState(dataSsr.Signature));
  }

  /** Writes that record into the purchase. */
  async reread(purchase: PaymentHandover): Promise<void> {
    purchase.dataBooking = purchase.dataSummary = await this.currentRecord(purchase);
  }

  /**
   * The booking that is being paid, if it takes no money any more: it was paid elsewhere meanwhile, or has lapsed. What is
   * new on a booking is still to be paid, however paid the rest is: only what `isHeld` can be paid elsewhere.
   */
  async closedBooking(isHeld: boolean): Promise<Booking | undefined> {
    const pnr = heldBooking.get();
    if (!pnr) return undefined;
    const booking = await firstValueFrom(this.#lookup.current(pnr));
    return booking && (hasLapsed(booking) || (isHeld && isPaid(booking))) ? booking : undefined;
  }

  /** Whether the airline takes nothing from this session any more: it is over, or another has changed its booking since. */
  async isOvertaken(purchase: Pick<PaymentHandover, 'dataSsr'>): Promise<boolean> {
    try {
      const { recordLocator, bookingInfo } = await this.#booking(purchase);
      const made = recordLocator && (await firstValueFrom(this.#lookup.current(recordLocator)));
      return !!made && made.bookingInfo.modifiedDate !== bookingInfo.modifiedDate;
    } catch (failure) {
      return isRefusal(failure);
    }
  }

  /** Runs a call that makes a booking. `made` hears its code also when the answer is lost: the session knows it. */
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
      // A booking that was made earlier has its code anyway, which says nothing of what is new on it.
      if (recordLocator && isNew) note(recordLocator);
    };
    if (this.#maybeHeld.has(purchase.dataSsr)) await findOut();
    heldBooking.begin(purchase.dataSsr.Signature);
    try {
      const held = await call();
      note(held.bookingUpdateResponseData.success.recordLocator);
      return held;
    } catch (failure) {
      if (!isRefusal(failure)) {
        this.#maybeHeld.add(purchase.dataSsr);
        await findOut().catch(() => {});
      }
      throw failure;
    }
  }

  /** False when the airline refuses the voucher; the traveller has then been told. Without a voucher, true. */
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
    // A voucher of which the airline says nothing pays nothing, and the amount on the screen would be wrong.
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

  /** The comments of a booking just held, and with them the voucher mail if nothing of it is paid. */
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

  /** For a voucher or credit that is refused. Fails where that says nothing of it: the booking takes no money at all. */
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
