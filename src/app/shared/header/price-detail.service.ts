import { DestroyRef, inject, Injectable, Injector } from '@angular/core';
import type { MilesSummary } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { injectFailureReport } from '../../core/http/failure-report';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { Handover } from '../../core/page-state/handover';
import { injectSheets } from '../../core/overlays/sheets';
import { OneAtATime } from '../../core/one-at-a-time';
import { PRICE_DETAIL, type PriceDetailSource } from './price-detail-source';

/** What is read here from the hand-over of a payment page, or of one of its steps. */
interface Paying {
  requestBooking?: { Signature: string };
  dataSsr?: { Signature: string };
  paymentStorage?: Omit<Paying, 'paymentStorage'>;
  trailMilesSummary?: MilesSummary;
}

const PAYING = new Handover<Paying>([]);

/** Opens the price details of the booking that is being paid. Each header has its own instance. */
@Injectable()
export class PriceDetail {
  readonly #source = inject(PRICE_DETAIL, { optional: true });
  readonly #injector = inject(Injector);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #header = inject(DestroyRef);
  // The request chain has already told the traveller of an ended session.
  readonly #report = injectFailureReport({ silent: [401], text: () => 'header.price_detail.failed' });
  readonly #once = new OneAtATime();

  /** Further taps are ignored until the sheet has closed. */
  open(): Promise<void> {
    return this.#once.run(() => this.#show());
  }

  async #show(): Promise<void> {
    if (!this.#source) return;
    const uncover = this.#overlays.cover('Please wait...', 500);
    // Before the cover appears, the traveller can leave. Then neither it nor the sheet may open.
    const forget = this.#header.onDestroy(uncover);
    try {
      const { client, sheet } = await this.#source();
      const inputs = await this.#load(this.#injector.get(client));
      uncover();
      if (!this.#header.destroyed) await this.#sheets.open(sheet, inputs, { backdropDismiss: false });
    } catch (failure) {
      uncover();
      if (!this.#header.destroyed) this.#report(failure);
    } finally {
      forget();
    }
  }

  /** Loads the sheet's inputs. The calls follow each other, since both read the same session. */
  async #load(client: InstanceType<PriceDetailSource['client']>): Promise<Record<string, unknown>> {
    const paying = this.#pageState.peek(PAYING);
    const { requestBooking, dataSsr, trailMilesSummary } = paying.paymentStorage ?? paying;
    const signature = (dataSsr ?? requestBooking)?.Signature ?? this.#credentials.signature;
    const getBooking = await firstValueFrom(client.getBookingFromState(signature));
    const stations = await firstValueFrom(client.getstationdetailfromstate(signature));
    const { journeys, passengers, bookingSum } = getBooking.bookingInfo.booking;
    return {
      journeysItem: journeys,
      passengersItem: passengers,
      bookingSum,
      journeyStationDetailItem: stations.at(0)?.journeyStationDetail,
      getBooking,
      mileageSum: trailMilesSummary,
    };
  }
}
