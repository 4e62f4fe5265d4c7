import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { UpgradeJourneyRequest } from 'contract/sale';
import { firstValueFrom } from 'rxjs';
import { BookingService } from '../../api/booking.service';
import { nullOnFailure } from '../../api/failures';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { failureToast, Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { buildReqBooking } from '../../travel/bookings/booked-search';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { isPremium } from '../../travel/bookings/sold-as';
import { noteBooking } from '../../travel/bookings/stored-booking';
import type { UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { injectReadBack } from '../../travel/bookings/read-back';
import type { OfferedJourney } from './upgrade-offers';
import { upgradeRequest } from './upgrade-requests';

const log = new Logger('UpgradeSale');

/** What the traveller has agreed to. */
export interface Upgrade {
  trip: UpgradeHandover;
  /** The way there first. */
  journeys: readonly OfferedJourney[];
  lastname?: string;
  isJoinTopSpender: boolean;
}

/** Moves journeys into the premium class, and hands the booking to payment. */
@Injectable({ providedIn: 'root' })
export class UpgradeSale {
  readonly #booking = inject(BookingService);
  readonly #lookup = inject(BookingLookup);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #readBack = injectReadBack();
  readonly #report = injectFailureReport({
    silent: [504],
    text: () => 'Cant Reschedule',
    toast: { ...failureToast, duration: 5000 },
  });

  /**
   * Upgrades every journey up to the first that is refused, also for a traveller who leaves meanwhile; only one who
   * `isAwaited` goes on to pay. After a failure all of it may be sent again: a journey that is upgraded stays as it is.
   */
  async sell(upgrade: Upgrade, isAwaited: () => boolean): Promise<void> {
    const { recordLocator, requestBooking, dataSummary } = upgrade.trip;
    const booking = {
      PNR: recordLocator.toUpperCase(),
      Signature: requestBooking.Signature,
      passengers: dataSummary.bookingInfo.booking.passengers,
    };
    const requests = upgrade.journeys.map((journey) => upgradeRequest(journey, booking));
    let made = 0;
    while (made < requests.length && (await this.#upgrade(requests[made]!))) made++;
    if (!made)
      return void this.#overlays.toast('page.cargo.insurance.error.tryagainlater', { duration: 2000 });
    // What was upgraded is for good, and has to be paid, whatever became of the rest.
    if (made < requests.length && isAwaited()) await this.#explain(upgrade.journeys[made]!);
    if (isAwaited())
      await this.#goToPayment(booking.PNR, upgrade, isAwaited).catch((failure: unknown) =>
        this.#handleError(failure),
      );
  }

  /** An upgrade is for good at once, and only its answer may have been lost: the booking tells. */
  async #upgrade(request: UpgradeJourneyRequest): Promise<boolean> {
    if (await firstValueFrom(this.#booking.upgradeCrestline(request))) return true;
    const asking = this.#lookup.find(request.PNR, { session: 'none', paths: 'b2c' }).pipe(nullOnFailure());
    const journeys = (await firstValueFrom(asking))?.booking.journeys ?? [];
    return journeys.some((one) => one.journeySellKey === request.JourneySellKeyAdd && isPremium(one));
  }

  #explain({ booked: { segmentStationDetail: flights } }: OfferedJourney): Promise<void> {
    const header = `${flights.at(0)?.departureName} - ${flights.at(-1)?.arrivalName}`;
    return this.#overlays.inform('crestline.upgrade.refused', { header });
  }

  #handleError(failure: unknown): void {
    if (failure instanceof HttpErrorResponse) this.#report(failure);
    else log.error(failure);
  }

  async #goToPayment(pnr: string, { trip, lastname, isJoinTopSpender }: Upgrade, isAwaited: () => boolean) {
    HealthDocStore.deleteAll();
    const payment = await firstValueFrom(this.#readBack(pnr, trip.requestBooking.Signature));
    const { booking } = payment.dataBooking.bookingInfo;
    noteBooking(booking);
    if (!isAwaited()) return;
    const requestBooking = buildReqBooking(booking, payment.dataSsr.Signature);
    this.#pageState.replace(PAYMENT_HANDOVER, { ...payment, requestBooking, isJoinTopSpender });
    await this.#navigation.navigateForward(['/public-itinerary/payment'], {
      queryParams: { pnr, lastname: lastname || undefined },
      replaceUrl: true,
    });
  }
}
