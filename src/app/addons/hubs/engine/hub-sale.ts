/*
 * Turns a finished sync into a sale and then into the data that payment starts from. One request
 * is built from the hub's settings, the visit's choices and the sync, and goes out through the
 * visit's own sales. The booking is then read back into the visit, so the closing report and the
 * hand-over see its new state. A failed sale ends with a message and undefined, and so does a
 * failed read, unless the hub goes on unread.
 */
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
import type { HubCalls } from './hub-calls';
import { hasBxvFlight } from './hub-handover';
import { bookingSummary } from './sync/summary';
import type { Sync } from './sync/sync';
import type { HubVisit } from './hub-visit';

const log = new Logger('MmbComponent');
const hideDetailFare = storedJson<boolean>(StorageKeys.hideDetailFareKey);

/** Sells the result of a sync, and makes the hand-over to payment. Create it in an injection context. */
export class HubSale {
  readonly #hub = inject(HUB);
  readonly #credentials = inject(CredentialsService);
  readonly #handleError = injectFailureReport({ toast: {} });
  readonly #reportStep = injectAncillaryReport();

  constructor(private readonly calls: HubCalls) {}

  /** Resolves to undefined when the traveller has to stay. */
  async sell(visit: HubVisit, sync: Sync, query: HubQuery): Promise<PaymentHandover | undefined> {
    const { reports, goesOnUnread } = this.#hub.sale;
    const { handover } = visit;
    const sale = this.#request(visit, sync);
    // Asked before the sale, so that it tells what this tap adds to earlier ones. A second tap
    // after a failed read then doesn't repeat the report that follows the sale.
    const isNew = visit.sales.lacking(sale.ssrSegments).length > 0;
    try {
      await visit.sales.sell(sale, (request) => this.calls.sell(request));
    } catch (failure) {
      this.#handleError(failure);
      return undefined;
    }
    if (reports?.alsoAfterSale && isNew) this.#report(visit);

    let record: BookingRecord;
    try {
      record = await this.calls.booking(handover);
      // The meal of a BXV flight is sold at its price. Then its fee is waived.
      if (hasBxvFlight(handover)) record = await this.calls.waive(handover, 'NGRS', record);
      // Has to run before the report and the hand-over below, as both read the trip that it
      // rebuilds.
      visit.reread(record);
    } catch (failure) {
      if (!goesOnUnread) {
        this.#handleError(failure);
        return undefined;
      }
      log.error('The booking was not read back', failure);
      record = bookingSummary(visit.trip.booking, sync);
    }
    this.#report(visit);
    // The segments are emptied because they are sold by now. Payment gets the other fields of the
    // sale only.
    return this.#handover(visit, { ...sale, ssrSegments: [] }, record, query);
  }

  /**
   * Later spreads win: the hub's fields replace the defaults, the visit's choices replace those,
   * and the marks of the sync replace all before them.
   */
  #request(visit: HubVisit, { marks, ssrSegments }: Sync): SsrSellRequest {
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
      ...marks,
      ssrSegments,
    };
  }

  #handover(
    { trip, handover, stations }: HubVisit,
    dataSsr: SsrSellRequest,
    record: BookingRecord,
    { promo }: HubQuery,
  ): PaymentHandover {
    const { handsOver } = this.#hub.sale;
    const { isFromMyBooking, allowSeePrice, isJoinTopSpender, mileageSummary, trailMilesSummary } = handover;
    // Holds a value for each key that a hub may list in handsOver. A key that isn't listed is also
    // dropped from the earlier hand-over: with an old promo of X and a hub that doesn't list
    // promo, payment gets no promo at all.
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
      // Keeps the hand-overs of earlier steps, for a traveller who goes back to one.
      ...Object.fromEntries(Object.entries(handover).filter(([key]) => !(key in known))),
      dataSsr,
      // Two copies, since payment writes into what it is given.
      dataBooking: structuredClone(record),
      dataSummary: record,
      journeyStationDetailItem: stations,
      recordLocator: null,
      ...Object.fromEntries(handsOver.map((key) => [key, known[key]])),
    };
  }

  /**
   * Does nothing in a hub without reports. The trip is taken from the visit at each call, so the
   * report after the sale still shows the old booking, and the last one the booking as reread.
   */
  #report({ trip, stations }: HubVisit): void {
    const { reports } = this.#hub.sale;
    const { booking } = trip.booking.bookingInfo;
    if (reports) this.#reportStep({ trip: trip.requestBooking.Trip, stations, booking }, reports.contact);
  }
}
