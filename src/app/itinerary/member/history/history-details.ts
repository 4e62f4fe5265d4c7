import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { JourneyHistory, SegmentHistory } from 'contract/trips';
import { Handover } from '../../../core/page-state/handover';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { tripLists } from '../../../travel/bookings/trip-lists';

export type JourneyRecord = Pick<
  JourneyHistory,
  'depStation' | 'arrStation' | 'flightNo' | 'segmentHistories'
>;

export const HISTORY_FLIGHTS_HANDOVER = new Handover<JourneyRecord>(['segmentHistories']);
export const HISTORY_PASSENGERS_HANDOVER = new Handover<Pick<SegmentHistory, 'passenggers'>>(['passenggers']);

export const historyAddress = tripLists.member.past;
const flightsAddress = `${historyAddress}/flights`;

/** Opens the pages that show who was on a journey. */
@Injectable({ providedIn: 'root' })
export class HistoryDetails {
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);

  /** Opens the list of flights or, if there is only one, its passengers. */
  async details(journey: JourneyRecord | undefined): Promise<void> {
    if (!journey?.segmentHistories.length) return;
    const { depStation: departure, arrStation: arrival, flightNo, segmentHistories: flights } = journey;
    if (flights.length === 1) return this.detailsPax({ ...flights[0]!, departure, arrival, flightNo });
    this.#pageState.replace(HISTORY_FLIGHTS_HANDOVER, journey);
    await this.#navigation.navigateForward(flightsAddress);
  }

  async detailsPax({ departure: d, arrival: a, flightNo: f, passenggers }: SegmentHistory): Promise<void> {
    this.#pageState.replace(HISTORY_PASSENGERS_HANDOVER, { passenggers });
    await this.#navigation.navigateForward(`${historyAddress}/passengers`, {
      queryParams: { d, a, f },
    });
  }
}
