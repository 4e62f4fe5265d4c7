import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { take } from 'rxjs';
import { RoutePaths } from '../core/constants/route-paths';
import { EventBus } from '../core/page-state/event-bus';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import type { WayOut } from '../shared/empty/empty-screens';
import { PAYMENT_HANDOVER } from './payment/payment-handover';
import { saleOfUnpaidBooking } from './payment/unpaid-booking';

/** Where the button of an empty screen leads: `<app-comps-empty-screen (wayOut)="ways.follow($event)" />`. */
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

  #goToPayment({ bc, booking, stations }: WayOut): void {
    this.#pageState.getSignature.pipe(take(1)).subscribe((signature) => {
      this.#pageState.replace(PAYMENT_HANDOVER, {
        dataSsr: saleOfUnpaidBooking(this.#credentials, signature, bc),
        dataBooking: booking,
        dataSummary: booking,
        journeyStationDetailItem: stations,
        recordLocator: bc,
      });
      this.#leave(RoutePaths.PAYMENT_MEMBER_PATH);
    });
  }

  #leave(address: string, queryParams?: Record<string, unknown>): void {
    void this.#navigation.navigateRoot(address, { queryParams, replaceUrl: true });
  }
}
