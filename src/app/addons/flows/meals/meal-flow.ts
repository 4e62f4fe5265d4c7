import type { TierBenefits } from 'contract/addons';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import { flightOf } from '../../../travel/bookings/booked-flights';
import type { AddOnFlow } from '../frame/add-on-flow';

export interface MealHandover {
  /** The departure's, and those of the way back with any journey after it. */
  segments: AddOnSegment[];
  segmentReturn: AddOnSegment[];
  /** Number and aircraft of each segment in the two lists. */
  flights: { flightNo: string; aircraftType: string }[][];
  /** Where the walk begins, counted through both journeys. */
  startingSegmentIndex: number;
  /** The segment to edit, within its journey. A later one than the first is then the only one that is served. */
  selectedSegment: number | undefined;
  liftStatusCheckReturn: boolean;
  /** Codes that the airline lists among the meals, and that belong to other menus. */
  takeOutMeals: string[];
  classFlight: string;
  benefitByTier: TierBenefits | undefined;
}

/** Where the hub would open the return next, the flow walks on to it by itself. */
export const mealFlow: AddOnFlow<MealHandover> = {
  handover: new Handover<MealHandover>(['segments', 'segmentReturn', 'flights']),
  keys(
    { journeys, booking, takeOutMeals, classFlight, benefitByTier },
    { journeyIndex, segmentIndex, hasNext },
  ) {
    const [segments = [], ...later] = journeys.map((journey) => journey.segments);
    const [flights = [], ...laterFlights] = booking.bookingInfo.booking.journeys.map((journey) =>
      journey.segments.map((segment) => ({
        flightNo: flightOf(segment),
        aircraftType: segment.legs[0]!.legInfo.equipmentType,
      })),
    );
    return {
      segments,
      segmentReturn: journeyIndex || hasNext ? later.flat() : [],
      flights: [flights, laterFlights.flat()],
      startingSegmentIndex:
        journeys.slice(0, journeyIndex).flatMap((journey) => journey.segments).length + (segmentIndex ?? 0),
      selectedSegment: segmentIndex,
      liftStatusCheckReturn: journeys[journeyIndex || 1]?.isClosed ?? false,
      takeOutMeals,
      classFlight,
      benefitByTier,
    };
  },
};
