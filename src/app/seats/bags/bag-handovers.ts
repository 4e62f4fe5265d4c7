import type { SsrAvailabilityResponse } from 'contract/addons';
import { Handover } from '../../core/page-state/handover';
import type { BagSsr } from '../../travel/add-ons/add-on-segment';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';

export interface BagPassenger {
  passenggerNumber: number;
  firstName: string;
  lastName: string;
  bagSsrs: BagSsr[];
}

export interface BagListHandover {
  /** A hub's own record, which the page writes into. */
  segment: { passenggers: BagPassenger[] };
  xtrabag: SsrAvailabilityResponse;
  paxChoosen: BagPassenger;
  requestBooking?: FlightSearchRequest;
}

export const BAG_LIST_HANDOVER = new Handover<BagListHandover>(['segment', 'xtrabag', 'paxChoosen']);

/** All that the page leaves behind for the list of passengers. */
export type BagChoiceHandover = Pick<BagListHandover, 'segment' | 'requestBooking'>;

export const BAG_CHOICE_HANDOVER = new Handover<BagChoiceHandover>(['segment']);
