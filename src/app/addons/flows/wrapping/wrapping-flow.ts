import type { SsrAvailabilityResponse } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { buildSsr } from '../../../travel/add-ons/build-segments';
import { getSsrDetail, priceOf } from '../../../travel/add-ons/offers';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { AddOnFlow } from '../frame/add-on-flow';

/** Every list has one entry for each journey of the booking. */
export interface WrappingHandover {
  /** The journey to begin with. */
  journeyIndex: number;
  journeySegments: AddOnSegment[][];
  keySelected: PaidJourneyKey[];
  ssrAvail: (SsrAvailabilityResponse | null)[];
  /** The pieces that each passenger has in the booking. The records forget them as soon as new ones are chosen. */
  wrapsBought: number[][];
  classFlight: string;
  /** Rupiah for one piece, on either journey. */
  wrpzPrice: number;
}

/** It walks through the journeys by itself. */
export const wrappingFlow: AddOnFlow<WrappingHandover> = {
  handover: new Handover<WrappingHandover>(['journeySegments', 'wrapsBought', 'wrpzPrice']),
  keys: ({ journeys, booking, classFlight }, { journeyIndex }) => ({
    journeyIndex,
    journeySegments: journeys.map(({ segments }) => segments),
    keySelected: journeys.map(({ key }) => key),
    ssrAvail: journeys.map(({ offer }) => offer),
    wrapsBought: journeys.map((_, index) =>
      buildSsr(booking.bookingInfo.booking, index, null)[0]!.passenggers.map(
        ({ valewrapSsr }) => valewrapSsr[0]?.wrapBought ?? 0,
      ),
    ),
    classFlight,
    wrpzPrice: priceOf(getSsrDetail(journeys[0]!.offer, 'WRPZ')) ?? 0,
  }),
};
