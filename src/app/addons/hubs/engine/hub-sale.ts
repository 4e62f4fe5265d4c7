import { inject } from '@angular/core';
import type { SsrSellRequest } from 'contract/addons';
import type { BookingRecord } from 'contract/reservation';
import { StorageKeys } from '../../../core/constants/storage-keys';
import { injectFailureReport } from '../../../core/http/failure-report';
import { Logger } from '../../../core/log/logger';
import { CredentialsService } from '../../../core/session/credentials.service';
import { storedJson } from '../../../core/storage/stored';
import type { PaymentHandover } from '../../../travel/payment/payment-handover';
import { injectAncillaryReport } from './ancillary-event';
import { HUB, type HubQuery, type PaymentKey } from './hub';
import type { HubDesk } from './hub-desk';
import { hasBxvFlight } from './hub-handover';
import { bookingSummary } from './sync/summary';
import type { Sync } from './sync/sync';
import type { HubVisit } from './hub-visit';

const log = new Logger('MmbComponent');
const hideDetailFare = storedJson<boolean>(StorageKeys.hideDetailFareKey);

/** Sells what a sync has come to, and makes the hand-over to payment. It is made in an injection context. */
export class HubSale {
  readonly #hub = inject(HUB);
  readonly #credentials = inject(CredentialsService);
  readonly #handleError = injectFailureReport({ toast: {} });
  readonly #reportStep = injectAncillaryReport();

  constructor(private readonly desk: HubDesk) {}

  /** Answers with nothing when the traveller has to stay. */
  async sell(visit: HubVisit, sync: Sync, query: HubQuery): Promise<PaymentHandover | undefined> {
    const { reports, goesOnUnread } = this.#hub.sale;
    const sale = this.#request(visit, sync);
    if (sale.ssrSegments.length) {
      visit.isOutdated = visit.isChanged = true;
      try {
        await this.desk.sell(sale);
      } catch (failure) {
        this.#handleError(failure);
        return undefined;
      }
      if (reports?.alsoAfterSale) this.#report(visit);
    }

    let summary: BookingRecord | undefined;
    try {
      const booking = await this.desk.booking(visit.handover);
      // The meal of a BXV flight is sold at its price, and then given away.
      visit.reread({
        booking: hasBxvFlight(visit.handover)
          ? await this.desk.waive(visit.handover, 'NGRS', booking)
          : booking,
      });
    } catch (failure) {
      if (!goesOnUnread) {
        this.#handleError(failure);
        return undefined;
      }
      log.error('The booking was not read back', failure);
      summary = bookingSummary(visit.trip.booking, sync);
    }
    this.#report(visit);
    return this.#handover(visit, { ...sale, ssrSegments: [] }, summary, query);
  }

  #request(visit: HubVisit, { ssrSegments }: Sync): SsrSellRequest {
    const buyer = this.#hub.buyer(this.#credentials);
    return {
      customerNumber: buyer?.customer_number ?? '',
      Signature: visit.handover.requestBooking.Signature,
      IsHxfrPromo: false,
      OrgCode: buyer?.org_code ?? '',
      RecordLocator: null,
      IsPackageInc: false,
      ...this.#hub.sale.fields?.(this.#credentials),
      ...visit.saleFields,
      ssrSegments,
    };
  }

  #handover(
    { trip, handover, stations }: HubVisit,
    dataSsr: SsrSellRequest,
    summary: BookingRecord | undefined,
    { promo }: HubQuery,
  ): PaymentHandover {
    const { handsOver } = this.#hub.sale;
    const { isFromMyBooking, allowSeePrice, isJoinTopSpender, mileageSummary, trailMilesSummary } = handover;
    const known: Record<PaymentKey, unknown> = {
      ...{ isFromMyBooking, isJoinTopSpender, mileageSummary, trailMilesSummary },
      allowSeePrice: allowSeePrice ?? true,
      selectedBundles: [trip.journeys[0]?.bundle ?? null, trip.journeys[1]?.bundle ?? null],
      hideDetailFare: false,
      promo,
    };
    if (handsOver.includes('hideDetailFare') && this.#credentials.credentials?.is_corporate)
      hideDetailFare.set(false, sessionStorage);
    return {
      // What the steps before have left, for whoever goes back to one of them.
      ...Object.fromEntries(Object.entries(handover).filter(([key]) => !(key in known))),
      dataSsr,
      // Copies, since payment writes into what it is given.
      dataBooking: structuredClone(trip.booking),
      dataSummary: summary ?? structuredClone(trip.booking),
      journeyStationDetailItem: stations,
      recordLocator: null,
      ...Object.fromEntries(handsOver.map((key) => [key, known[key]])),
    };
  }

  #report({ trip, stations }: HubVisit): void {
    const { reports } = this.#hub.sale;
    const { booking } = trip.booking.bookingInfo;
    if (reports) this.#reportStep({ trip: trip.requestBooking.Trip, stations, booking }, reports.contact);
  }
}
