import { InjectionToken } from '@angular/core';
import type { PaymentTypeEnum } from '../../../core/constants/enums';
import type { CommentVariant } from '../../purchase/booking-comments';
import type { FromPage } from '../../purchase/payment-method-handover';
import type { PaymentEventChannel } from './payment-events';
import type { PayType } from './step-handover';

/** The calls that turn a flight purchase into a held booking. */
export interface Holding {
  /**
   * "member": the members' call, for guests too. "session": the call of whoever is booking, and the one that
   * sells and holds at once where add-ons are still unsold.
   */
  readonly hold: 'member' | 'session';
  /** What the hold request says on top of the hub's. */
  readonly holdFields?: { HxBookCode: null };
  /** Before or after the hold; absent, the step settles none. Only "after" gives what a miles voucher promises. */
  readonly voucher?: 'before' | 'after';
  /**
   * Likewise; applied credit takes the voucher's place. "alone" is "before" on a chain of its own, without voucher
   * mail, events, or a word about failures other than a refusal.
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
  /** The chosen way to pay, by name, and by its logo in the asset store or else the card icon. */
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
  /** "general": one sentence for all failures. "none": no word. Else the airline's own, except for these statuses. */
  readonly failures: 'general' | 'none' | { silent: readonly number[] };
  readonly events?: { channel: PaymentEventChannel; at: 'entry' | 'outcome' };
  /** "always" shows the amounts whatever the hub does; "switched on" makes the hub show them from now on too. */
  readonly prices: 'as the hub' | 'always' | 'switched on';
  /** What the spinner of its calls replaces, if not the content alone. With the header goes the way back. */
  readonly spinnerCovers?: 'header too' | 'nothing';
  /** What `backButton` emits. */
  readonly back: unknown;
  look(chosen: PayType | undefined): TermsLook;
}

export const PAY_STEP = new InjectionToken<PayStep>('payment step');
