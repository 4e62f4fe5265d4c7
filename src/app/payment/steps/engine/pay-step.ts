import { InjectionToken } from '@angular/core';
import type { PaymentTypeEnum } from '../../../core/constants/enums';
import type { CommentVariant } from '../../purchase/booking-comments';
import type { FromPage } from '../../purchase/payment-method-handover';
import type { PaymentEventChannel } from './payment-events';
import type { PayType } from './step-handover';

/** The calls that turn a flight purchase into a held booking. */
export interface Holding {
  /**
   * "member": always the members' call. "session": the call for guests or for members, as the traveller is,
   * or the one that sells and holds at once while add-ons are unsold.
   */
  readonly hold: 'member' | 'session';
  /** Fields to add to the hub's hold request. */
  readonly holdFields?: { HxBookCode: null };
  /** When to redeem a voucher. Absent: never. Only "after" gives the free extras of a miles voucher. */
  readonly voucher?: 'before' | 'after';
  /**
   * When to spend applied credit, which takes the voucher's place. "alone" is like "before", but without
   * voucher mail and events.
   */
  readonly credit?: 'before' | 'alone' | 'after';
  readonly comments: CommentVariant;
  /** "unawaited" comments can fail without the step failing. */
  readonly commentsAre: 'awaited' | 'awaited with voucher mail' | 'unawaited';
}

/** What the terms page says. Texts may be keys. */
export interface TermsLook {
  /** The title in the header. */
  readonly title: string;
  /** The chosen way to pay, and its logo in the asset store. Without a logo, the card icon is shown. */
  readonly name: string;
  readonly logo?: string;
  /** "Important Information" about `payment`, or about a card. */
  readonly notice?: { text: string; payment?: string };
  /** In place of the notice: "Payment with" this method, and how to pay. Without lines, that is told later. */
  readonly instructions?: { method: string; lines?: readonly string[] };
  /** Beside the guarantee that comes with instructions, in place of the shield. */
  readonly guaranteeLogo?: string;
  /** A trail of steps in place of the header with the fare. */
  readonly hasTrail?: true;
  readonly button: string;
}

/** Everything in which the ways to pay differ. */
export interface PayStep extends Holding {
  /** Where given, the button does nothing for a hand-over of another type. */
  readonly only?: PaymentTypeEnum;
  /** Where the money is paid. Absent: later, with the booking's code. */
  readonly gateway?: { wallet: (chosen?: PayType) => string | undefined } | 'bank';
  readonly fromPage: FromPage;
  readonly completion?: 'retail';
  readonly events?: { channel: PaymentEventChannel; at: 'entry' | 'outcome' };
  /** "always" shows the amounts whatever the hub does; "switched on" makes the hub show them from now on too. */
  readonly prices: 'as the hub' | 'always' | 'switched on';
  /** What the spinner replaces, if not only the content. Without the header, there is no way back. */
  readonly spinnerCovers?: 'header too' | 'nothing';
  /** What `backButton` emits. */
  readonly back: unknown;
  look(chosen: PayType | undefined): TermsLook;
}

export const PAY_STEP = new InjectionToken<PayStep>('payment step');
