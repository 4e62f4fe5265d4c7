import type { SsrAvailabilityResponse } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { buildSsr } from '../../../travel/add-ons/build-segments';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { AddOnFlow } from '../frame/add-on-flow';

/** Every list has one entry for each journey that is to be served. */
export interface WrappingHandover {
  journeySegments: AddOnSegment[][];
  selectedJourneys: PaidJourneyKey[];
  ssrAvail: (SsrAvailabilityResponse | null)[];
  /** The pieces that each passenger has in the booking. The records lose them once new ones are chosen. */
  wrapsBought: number[][];
  classFlights: string[];
}

/** Serves all journeys by itself, without going back to the hub. */
export const wrappingFlow: AddOnFlow<WrappingHandover> = {
  handover: new Handover<WrappingHandover>(['journeySegments', 'wrapsBought']),
  keys: ({ journeys, booking }) => ({
    journeySegments: journeys.map(({ segments }) => segments),
    selectedJourneys: journeys.map(({ key }) => key),
    ssrAvail: journeys.map(({ offer }) => offer),
    wrapsBought: journeys.map(({ index }) =>
      buildSsr(booking.bookingInfo.booking, index, null)[0]!.passenggers.map(
        ({ valewrapSsr }) => valewrapSsr[0]?.wrapBought ?? 0,
      ),
    ),
    classFlights: journeys.map(({ classFlight }) => classFlight),
  }),
};
