import type { VoucherDetail } from '../../contract/payment.ts';
import { minute } from '../frame/clock.ts';
import { instantText } from '../frame/days.ts';
import { rupiah } from '../frame/money.ts';
import { Random } from '../frame/random.ts';
import { refuse } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import type { Mailbox } from '../identity/mailbox.ts';
import type { Booking } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import { redeemable } from './funds.ts';

export interface Voucher {
  reference: string;
  basisCode?: string;
  /** Rupiah. What one booking doesn't need stays on the voucher. */
  value: number;
  /** Absent for a voucher that never expires. */
  expires?: number;
  /** The refunded booking, and the e-mail address of its owner. */
  refundOf?: { bookingCode: string; email: string };
}

interface OneTimeCode {
  code: string;
  until: number;
  triesLeft: number;
}

/** Refunds of these kinds are personal: to spend one takes a code that is mailed to its owner. */
const personalKinds = ['2COGRP', '2COTKT', '2COTRV', '2COV19', '2COVMY', '2COVUS', '2COV21'];
const codeMinutes = 5;
/** Limits the guesses, since a code has only six digits. */
const tries = 5;

/** The vouchers that the airline has issued, and the one-time codes that guard some. */
export class Vouchers {
  readonly #reservations: Reservations;
  readonly #mailbox: Mailbox;
  readonly #issued = new Map<string, Voucher>();
  readonly #codes = new Map<Voucher, OneTimeCode>();
  readonly #verified = new Set<Voucher>();

  constructor(reservations: Reservations, mailbox: Mailbox) {
    this.#reservations = reservations;
    this.#mailbox = mailbox;
  }

  issue(voucher: Voucher): void {
    this.#issued.set(voucher.reference, voucher);
  }

  detail(reference: string): VoucherDetail {
    const voucher = this.#find(reference);
    const left = this.#left(voucher);
    return {
      status: this.#hasExpired(voucher) ? 'Expired' : left > 0 ? 'Available' : 'Redeemed',
      voucherReference: voucher.reference,
      voucherBasisCode: voucher.basisCode,
      voucherAvailable: left,
      ...voucher.refundOf,
      expiration: voucher.expires ? instantText(voucher.expires) : undefined,
    };
  }

  redeemable(reference: string, booking: Booking): number {
    const voucher = this.#find(reference);
    return this.#hasExpired(voucher) ? 0 : redeemable(booking, this.#left(voucher));
  }

  /** Pays a part of a booking, or returns why it can't. */
  pay(reference: string, booking: Booking, amount: number): string | undefined {
    const voucher = this.#find(reference);
    const most = this.redeemable(reference, booking);
    if (this.#hasExpired(voucher)) return 'The voucher has expired.';
    if (isPersonal(voucher) && !this.#verified.has(voucher)) return 'The voucher needs its one-time code.';
    if (!most || !amount) return 'The voucher has nothing to pay here.';
    if (amount > most) return `The voucher can pay ${rupiah(most)} at most.`;
    booking.payments.push({ fund: fundOf(voucher), method: 'Voucher', amount, at: this.#reservations.now() });
    return undefined;
  }

  /** Mails a new code. The one before is no longer valid. */
  sendCode(reference: string): void {
    const voucher = this.#find(reference);
    const { email } = voucher.refundOf ?? refuse(400, 'This voucher needs no one-time code.');
    const code = new Random(newToken()).code(6, '0123456789');
    this.#codes.set(voucher, {
      code,
      until: this.#reservations.now() + codeMinutes * minute,
      triesLeft: tries,
    });
    this.#mailbox.send({
      to: email,
      subject: `Your one-time code: ${code}`,
      text: `Please enter ${code} within ${codeMinutes} minutes to pay with your voucher.\n\nSkyvale`,
      link: '',
    });
  }

  /** Checks a code. The right one can be repeated until it expires, in case the first answer was lost. */
  checkCode(reference: string, typed: string): boolean {
    const voucher = this.#find(reference);
    const sent = this.#codes.get(voucher);
    if (!sent?.triesLeft || sent.until < this.#reservations.now()) return false;
    const isRight = typed.trim() === sent.code;
    if (isRight) this.#verified.add(voucher);
    else sent.triesLeft--;
    return isRight;
  }

  #find(reference: string): Voucher {
    return this.#issued.get(reference.trim().toUpperCase()) ?? refuse(400, 'There is no such voucher.');
  }

  #left(voucher: Voucher): number {
    return voucher.value - this.#reservations.drawnFrom(fundOf(voucher));
  }

  #hasExpired({ expires = Infinity }: Voucher): boolean {
    return expires < this.#reservations.now();
  }
}

function fundOf({ reference }: Voucher): string {
  return `voucher ${reference}`;
}

function isPersonal({ basisCode = '', refundOf }: Voucher): boolean {
  return !!refundOf && personalKinds.includes(basisCode.toUpperCase());
}
