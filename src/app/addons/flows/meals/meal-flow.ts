import type { TierBenefits } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { flightOf } from '../../../travel/bookings/booked-flights';
import type { AddOnFlow } from '../frame/add-on-flow';

export interface MealHandover {
  /** The segments of all journeys that are to be served. */
  segments: AddOnSegment[];
  /** Number, aircraft and fare product of each. */
  flights: { flightNo: string; aircraftType: string; classFlight: string }[];
  /** The segment to edit. If it isn't the first, no other segment is served. */
  selectedSegment: number | undefined;
  /** Codes that the airline lists among the meals, and that belong to other menus. */
  takeOutMeals: string[];
  benefitByTier: TierBenefits | undefined;
}

/** Serves all journeys by itself, without going back to the hub. */
export const mealFlow: AddOnFlow<MealHandover> = {
  handover: new Handover<MealHandover>(['segments', 'flights']),
  keys({ journeys, booking, takeOutMeals, benefitByTier }, segmentIndex) {
    return {
      segments: journeys.flatMap(({ segments }) => segments),
      flights: journeys.flatMap(({ index, classFlight }) =>
        booking.bookingInfo.booking.journeys[index]!.segments.map((segment) => ({
          flightNo: flightOf(segment),
          aircraftType: segment.legs[0].legInfo.equipmentType,
          classFlight,
        })),
      ),
      selectedSegment: segmentIndex,
      takeOutMeals,
      benefitByTier,
    };
  },
};
