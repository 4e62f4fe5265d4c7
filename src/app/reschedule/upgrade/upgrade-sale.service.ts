import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { UpgradeJourneyRequest } from 'contract/sale';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { BookingService } from '../../api/booking.service';
import { isRefusal } from '../../api/failures';
import { refusalReason } from '../../core/http/api-error-body';
import { Overlays } from '../../core/overlays/overlays.service';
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

/** The upgrade to which the traveller has agreed. */
export interface Upgrade {
  trip: UpgradeHandover;
  /** The outbound one first. */
  journeys: readonly OfferedJourney[];
  lastname?: string;
  isJoinTopSpender: boolean;
}

/** Moves journeys into the premium class, and hands the booking to payment. */
@Injectable({ providedIn: 'root' })
export class UpgradeSale {
  readonly #booking = inject(BookingService);
  readonly #lookup = inject(BookingLookup);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #readBack = injectReadBack();

  /**
   * Upgrades the journeys up to the first that fails, even if the traveller leaves. Goes on to payment only
   * while `isAwaited`. After a failure, all may be sent again: an upgraded journey stays the same.
   */
  async sell(upgrade: Upgrade, isAwaited: () => boolean): Promise<void> {
    const { journeys, trip } = upgrade;
    const booking = { PNR: trip.recordLocator.toUpperCase(), Signature: trip.requestBooking.Signature };
    let [made, failure]: [number, unknown] = [0, undefined];
    while (made < journeys.length && !(failure = await this.#upgrade(journeys[made]!, booking))) made++;
    if (failure && isAwaited()) await this.#explain(journeys[made]!, failure, made > 0);
    const showBooking = async () => {
      const queryParams = { pnr: booking.PNR };
      if (isAwaited())
        await this.#navigation.navigateRoot(['/public-itinerary'], { queryParams, replaceUrl: true });
    };
    // An upgrade is final and has to be paid, even if another one has failed. The itinerary, too, leads there.
    if (made && isAwaited()) {
      const pays = await this.#goToPayment(booking.PNR, upgrade, isAwaited).catch(() => false);
      if (!pays) await showBooking();
    } else if (isRefusal(failure) && (await this.#bookings.isOver(booking.Signature))) await showBooking();
  }

  /**
   * Resolves to the failure, if any. An upgrade takes effect at once, and only its answer may have been lost,
   * so the booking is read after a failure.
   */
  async #upgrade(
    journey: OfferedJourney,
    { PNR, Signature }: Pick<UpgradeJourneyRequest, 'PNR' | 'Signature'>,
  ): Promise<unknown> {
    try {
      // Read again: an upgrade drops all services that it doesn't name, even those bought in the meantime.
      const { booking } = await firstValueFrom(this.#lookup.find(PNR, { session: 'none', paths: 'b2c' }));
      const request = upgradeRequest(journey, { PNR, Signature, passengers: booking.passengers });
      await firstValueFrom(this.#booking.upgradeCrestline(request));
      return undefined;
    } catch (failure) {
      const booking = await firstValueFrom(this.#lookup.current(PNR));
      const isMade = booking?.journeys.some(
        (one) => one.journeySellKey === journey.premium.journeySellKey && isPremium(one),
      );
      return isMade ? undefined : failure;
    }
  }

  /** Names the journey that was refused: without it, the other may still be upgraded. */
  async #explain(
    { booked: { segmentStationDetail: flights } }: OfferedJourney,
    failure: unknown,
    isOtherMade: boolean,
  ): Promise<void> {
    const header = `${flights.at(0)?.departureName} - ${flights.at(-1)?.arrivalName}`;
    const reason = refusalReason(failure);
    if (isOtherMade) await this.#overlays.inform('crestline.upgrade.refused', { header, subHeader: reason });
    else if (reason) await this.#overlays.inform(reason, { header });
    else void this.#overlays.toast('page.cargo.insurance.error.tryagainlater', { duration: 2000 });
  }

  /** Resolves to whether the payment page is open. */
  async #goToPayment(
    pnr: string,
    { trip, lastname, isJoinTopSpender }: Upgrade,
    isAwaited: () => boolean,
  ): Promise<boolean> {
    HealthDocStore.deleteAll();
    const payment = await firstValueFrom(this.#readBack(pnr, trip.requestBooking.Signature));
    const { booking } = payment.dataBooking.bookingInfo;
    noteBooking(booking);
    if (!isAwaited()) return false;
    const requestBooking = buildReqBooking(booking, payment.dataSsr.Signature);
    this.#pageState.replace(PAYMENT_HANDOVER, { ...payment, requestBooking, isJoinTopSpender });
    return this.#navigation.navigateForward(['/public-itinerary/payment'], {
      queryParams: { pnr, lastname: lastname || undefined },
      replaceUrl: true,
    });
  }
}
