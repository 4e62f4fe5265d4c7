import type { AvailableLeg } from 'contract/availability';
import { getDiffTime, getTransitTime } from '../../../core/dates/flight-times';

/** As much of a journey, offered or booked, as its details show. */
export interface JourneyLegs {
  segments: readonly { legs: readonly AvailableLeg[] }[];
  /** Free baggage, in kilograms. */
  fba: number;
}

/** One leg of a journey, as flight details show it. */
export interface LegView {
  leg: AvailableLeg;
  /** "2h 0m " */
  duration: string;
  /** "A320", "ATR" */
  aircraft: string;
  /** "0 h 45 m ": the time on the ground before the next leg. The last leg has none. */
  transit?: string;
}

export function legViews(segments: JourneyLegs['segments']): LegView[] {
  const legs = segments.flatMap((segment) => segment.legs);
  return legs.map((leg, index) => {
    const next = legs.at(index + 1);
    return {
      leg,
      duration: getDiffTime(leg.std, leg.sta, leg.deptLTV, leg.arrvLTV),
      aircraft: aircraftName(leg.equipmentType),
      ...(next && { transit: getTransitTime(next.std, leg.sta, next.deptLTV, leg.arrvLTV) }),
    };
  });
}

export function aircraftName(equipmentType: string): string {
  return /^3[23]0$/.test(equipmentType) ? `A${equipmentType}` : equipmentType;
}
