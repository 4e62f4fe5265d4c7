/*
 * Turns what a payment step or the hub knows into tracked analytics events. The public methods end
 * in #send, which runs a callback inside a try, so that data missing while an event is built is
 * logged instead of stopping the payment. Starts and successes are brought to one shape, Facts,
 * and pass through eventOf, which yields nothing for other trips or without a contact. Errors
 * don't go through that check and carry only a status and the cause.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Analytics } from '../../../core/analytics/analytics.service';
import { dateTostring, getNow, getNowTime } from '../../../core/dates/calendar';
import { Logger } from '../../../core/log/logger';
import type { PaymentHandover } from '../../../travel/payment/payment-handover';
import type { StepHandover } from './step-handover';

const log = new Logger('PaymentEvents');

/** The end of a channel's event names, and the payment method in its start event. */
const channels = {
  virtualAccount: { name: 'BCA VA', method: 'BCA VA' },
  atm: { name: 'ATM', method: 'ATM' },
  card: { name: 'CC', method: 'CC' },
  wallet: { name: 'Wallet', method: 'Wallet' },
  // The airline's reports count online debits with the transfers.
  onlineDebit: { name: 'Online Payment', method: 'ATM' },
  store: { name: 'Convenience Store', method: 'Convenience Store' },
  voucher: { name: 'Voucher', method: 'Voucher' },
};

export type PaymentEventChannel = keyof typeof channels;

/**
 * The hub's record and a step's hand-over keep the passengers and the total in different places,
 * so both are reduced to this shape before an event is built.
 */
interface Facts extends Pick<PaymentHandover, 'requestBooking' | 'keySelected' | 'dataBooking'> {
  passengers?: number;
  total?: number;
}

/** Reports how far payments get in each channel, for one-way and return trips only. Never throws. */
@Injectable({ providedIn: 'root' })
export class PaymentEvents {
  readonly #analytics = inject(Analytics);

  start(channel: PaymentEventChannel, handover: StepHandover): void {
    this.#start(channel, () => factsOf(handover));
  }

  /** For a sheet over the hub, where no step has a hand-over yet. */
  startOverHub(channel: PaymentEventChannel, purchase: Partial<PaymentHandover>): void {
    this.#start(channel, () => {
      const booking = purchase.dataBooking?.bookingInfo.booking;
      return { ...purchase, passengers: booking?.paxCount, total: booking?.bookingSum.totalCost };
    });
  }

  success(channel: PaymentEventChannel, handover: StepHandover): void {
    // Unlike the start event, this one names the chosen pay type as payment method: an online
    // debit starts as `ATM` and succeeds under the selected type's name. Without a selected type
    // nothing is sent.
    this.#send(`Payment Successful-${channels[channel].name}`, () => {
      const attributes =
        handover.selectedPayType && eventOf(factsOf(handover), handover.selectedPayType.name);
      return attributes && { ...attributes, booking_code: handover.recordLocator };
    });
  }

  error(channel: PaymentEventChannel, failure: unknown): void {
    this.#send(`Error ${channels[channel].name}`, () => ({ status: false, msg: wordsOf(failure) }));
  }

  #start(channel: PaymentEventChannel, facts: () => Facts): void {
    const { name, method } = channels[channel];
    this.#send(`Payment Start-${name}`, () => eventOf(facts(), method));
  }

  #send(name: string, build: () => Record<string, unknown> | undefined): void {
    try {
      const attributes = build();
      if (attributes) this.#analytics.track(name, attributes);
      else log.debug(`Nothing to report as "${name}"`);
    } catch (failure) {
      log.error(`"${name}" is not reported`, failure);
    }
  }
}

function factsOf({ paymentStorage, keySelected, holdBookingRequest, bookingSum }: StepHandover): Facts {
  // The step's keySelected comes after the spread, so it replaces the hub's, even with undefined.
  // Without paymentStorage there is no requestBooking, and eventOf reports nothing.
  return {
    ...paymentStorage,
    keySelected,
    passengers: holdBookingRequest?.PaxCount,
    total: bookingSum?.totalCost,
  };
}

function eventOf({ requestBooking, keySelected, dataBooking, passengers, total }: Facts, method: string) {
  const trip = requestBooking?.Trip;
  const contact = dataBooking?.bookingInfo.booking.bookingContacts[0];
  if ((trip !== 'OneWay' && trip !== 'RoundTrip') || !contact) return undefined;
  const [there, back] = keySelected ?? [];
  // A one-way trip spreads `false`, which adds no keys, so its event lacks return_departure and
  // return_arrival altogether.
  return {
    booking_date: dateTostring(getNow()),
    booking_time: getNowTime(),
    departure: there?.departure,
    arrival: there?.arrival,
    ...(trip === 'RoundTrip' && { return_departure: back?.departure, return_arrival: back?.arrival }),
    total_passengers: passengers,
    booking_type: trip,
    user_phone: contact.homePhone,
    user_email: contact.emailAddress,
    payment_method: method,
    payment_type: '',
    total_payment: total,
  };
}

/** The body of the airline's error, or our own message. */
function wordsOf(failure: unknown): unknown {
  // Angular's HttpErrorResponse isn't an instance of Error, so without this line the whole
  // response would be reported.
  if (failure instanceof HttpErrorResponse) return failure.error;
  return failure instanceof Error ? failure.message : failure;
}
