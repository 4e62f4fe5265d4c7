import { inject, Injectable, InjectionToken, Injector, type Type } from '@angular/core';
import type { BookingRecord, MilesSummary, StationDetailsResponse } from 'contract/reservation';
import { firstValueFrom, type Observable } from 'rxjs';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { Handover } from '../../core/page-state/handover';
import { injectSheets } from '../../core/overlays/sheets';

/** What a header needs to show the prices behind its total. Shared widgets know no feature: booking provides it. */
export interface PriceDetailSource {
  client: Type<{
    getBookingFromState(signature: string): Observable<BookingRecord>;
    getstationdetailfromstate(signature: string): Observable<StationDetailsResponse>;
  }>;
  sheet: Type<unknown>;
}

/** `{ provide: PRICE_DETAIL, useValue: () => import('…') }`, so that it loads with the first tap. */
export const PRICE_DETAIL = new InjectionToken<() => Promise<PriceDetailSource>>('price detail');

const MILES_PAID = new Handover<{ trailMilesSummary?: MilesSummary }>([]);

/** Opens the prices of the booking that the reservation session holds. */
@Injectable({ providedIn: 'root' })
export class PriceDetail {
  readonly #source = inject(PRICE_DETAIL, { optional: true });
  readonly #injector = inject(Injector);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();

  async open(): Promise<void> {
    if (!this.#source) return;
    const uncover = this.#overlays.cover('Please wait...', 500);
    try {
      const { client, sheet } = await this.#source();
      const inputs = await this.#load(this.#injector.get(client));
      uncover();
      await this.#sheets.open(sheet, inputs, { backdropDismiss: false });
    } catch {
      uncover();
      await this.#overlays.failure('header.price_detail.failed');
    }
  }

  /** The sheet's inputs. The stations are asked for once the booking is there: both read the same session. */
  async #load(client: InstanceType<PriceDetailSource['client']>): Promise<Record<string, unknown>> {
    const signature = this.#credentials.activeCredentials?.navitaire_token ?? '';
    const getBooking = await firstValueFrom(client.getBookingFromState(signature));
    const stations = await firstValueFrom(client.getstationdetailfromstate(signature));
    const { journeys, passengers, bookingSum } = getBooking.bookingInfo.booking;
    return {
      journeysItem: journeys,
      passengersItem: passengers,
      bookingSum,
      journeyStationDetailItem: stations.at(0)?.journeyStationDetail,
      getBooking,
      mileageSum: this.#pageState.peek(MILES_PAID).trailMilesSummary,
    };
  }
}
