/*
 * Carries out the way out that an empty screen offers. `follow` chooses by the action: booking,
 * itinerary and payment end in `#leave`, which navigates, while home and status only publish an
 * event and leave the rest to its subscribers. Payment takes one more step, since its hand-over
 * must be in the page state before the navigation begins.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../core/constants/route-paths';
import { EventBus } from '../core/page-state/event-bus';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import type { WayOut } from '../shared/empty/empty-screens';
import { buildKey, buildReqBooking } from './bookings/booked-search';
import { PAYMENT_HANDOVER } from './payment/payment-handover';
import { saleOfUnpaidBooking } from './payment/unpaid-booking';

/** Handles the button of an empty screen: `<app-comps-empty-screen (wayOut)="ways.follow($event)" />`. */
@Injectable({ providedIn: 'root' })
export class EmptyScreenWays {
  readonly #navigation = inject(NavController);
  readonly #events = inject(EventBus);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);

  follow(way: WayOut): void {
    switch (way.action) {
      case 'book':
        return this.#leave(RoutePaths.HOME_MEMBER_PATH);
      case 'pay':
        return this.#goToPayment(way);
      case 'itinerary':
        return this.#leave('/public-itinerary', { pnr: way.bc });
      case 'home':
        return this.#events.publish('gohome:clicked');
      case 'status':
        return this.#events.publish('goItinerary:clicked');
    }
  }

  /** Uses the session that has read the booking: a member who hasn't searched for flights has no other. */
  #goToPayment({ bc, booking: record, stations }: WayOut): void {
    const { signature } = this.#credentials;
    // Undefined without a record. The test for zero journeys is then false, so the traveller still
    // goes on to the payment.
    const booking = record?.bookingInfo.booking;
    // Hotels and memberships have their own payment, which starts on their itinerary.
    if (booking?.journeys.length === 0) return this.#leave('/public-itinerary', { pnr: bc });
    // Spreading an undefined booking adds nothing, so without a record `requestBooking` and
    // `keySelected` are absent from the hand-over.
    this.#pageState.replace(PAYMENT_HANDOVER, {
      dataSsr: saleOfUnpaidBooking(this.#credentials, signature, bc),
      dataBooking: record,
      dataSummary: record,
      journeyStationDetailItem: stations,
      recordLocator: bc,
      ...(booking && { requestBooking: buildReqBooking(booking, signature), keySelected: buildKey(booking) }),
    });
    this.#leave('/public-itinerary/payment');
  }

  #leave(address: string, queryParams?: Record<string, unknown>): void {
    // The promise is dropped, so callers can't wait for the new page. `replaceUrl` overwrites the
    // current history entry, which keeps Back from returning to the empty screen.
    void this.#navigation.navigateRoot(address, { queryParams, replaceUrl: true });
  }
}
