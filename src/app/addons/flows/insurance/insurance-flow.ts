import { Handover } from '../../../core/page-state/handover';
import { endsOf } from '../../../travel/add-ons/add-on-segment';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { AddOnFlow } from '../frame/add-on-flow';
import type { InsuranceProduct } from '../frame/add-on-trip';

export interface InsuranceHandover {
  /** The products on offer. */
  ssrInsListData: InsuranceProduct[];
  /** The products in the booking, and those chosen on earlier visits. */
  insDataSelectedStored: InsuranceProduct[];
  /** Those among them that this flow can't take back. */
  held: InsuranceProduct[];
  allowToInsurance: boolean;
  /** The first journey and its stations represent the whole trip. */
  selectedJourney: PaidJourneyKey;
  dep: string;
  arr: string;
  classFlight: string;
  /** For the page that sells one insurance: whether there is one already, and its premium in rupiah. */
  isInsurance: boolean;
  price: number;
}

/** A policy covers the whole trip, so the flow never asks the hub for the return. */
export const insuranceFlow: AddOnFlow<InsuranceHandover> = {
  handover: new Handover<InsuranceHandover>(['ssrInsListData', 'insDataSelectedStored']),
  keys({ journeys, insurance: { products, chosen, held = chosen, allowToInsurance } }) {
    const { segments, key, classFlight } = journeys[0]!;
    const { departure: dep, arrival: arr } = endsOf(segments);
    return {
      ssrInsListData: products,
      insDataSelectedStored: chosen,
      held,
      allowToInsurance,
      selectedJourney: key,
      dep,
      arr,
      classFlight,
      isInsurance: chosen.length > 0,
      price: products[0]?.price ?? 0,
    };
  },
};
