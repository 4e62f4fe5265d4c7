import type {
  AvailabilityResponse,
  AvailabilitySchedule,
  AvailableFare,
  AvailableJourney,
  FlightInfo,
} from 'contract/availability';
import { getFlightNumberByLegs, getStopCountByLegs, showFlightTime } from '../../../core/dates/flight-times';
import type { Trip } from '../../../travel/search/flight-search-request';
import {
  adultPrice,
  faresOfPackage,
  journeyPrice,
  type JourneyPrice,
  premiumPackage,
  regularPackage,
} from '../../../travel/fares/fares';
import { premiumExtraOn } from '../../../travel/fares/premium-class';

/** One journey of a schedule page, with all that its card shows. Made once, when the list is built. */
export interface ScheduleJourneyItem {
  journey: AvailableJourney;
  info: FlightInfo;
  /** The fares in the selected package, in the order of their sale. Empty if the journey is fully booked. */
  fares: AvailableFare[];
  isFullyBooked: boolean;
  /** Rupiah for one adult. */
  price?: JourneyPrice;
  /** "Direct", "1 Stop" */
  stops: string;
  /** "1h 35m " */
  duration: string;
  /** "ZV680/ZV7512" */
  flightNumbers: string;
  /** Station codes. */
  from: string;
  to: string;
}

/** Where all journeys of a direction begin and end. */
type Way = Pick<AvailabilitySchedule, 'departureStation' | 'arrivalStation'>;

export interface ListedPackage {
  code: string;
  /** Rupiah that the services of the premium class cost on a flight. */
  premiumExtra?: number;
  /** The traveller pays with the airline's own miles. */
  isPaidInMiles?: boolean;
}

/** The directions in the order of travel; none when a round trip can't be flown both ways. */
export function directionsOf({ schedules }: AvailabilityResponse, trip: Trip): AvailabilitySchedule[] {
  if (trip === 'OneWay') return schedules;
  const isWhole = schedules.length > 1 && schedules.every(({ journeys }) => journeys.length);
  return isWhole ? inTravelOrder(schedules) : [];
}

/** The earlier day first, whichever way it leads. */
export function inTravelOrder(schedules: readonly AvailabilitySchedule[]): AvailabilitySchedule[] {
  return schedules.toSorted((a, b) => a.info.date.localeCompare(b.info.date));
}

/** The journeys of one direction that the package exists on: direct flights first, then by price. */
export function journeyList(schedule: AvailabilitySchedule, offer: ListedPackage): ScheduleJourneyItem[] {
  const infos = new Map(schedule.info.flightInfo.map((info) => [info.journeySellKey, info]));
  return schedule.journeys
    .map((journey) => {
      const info = infos.get(journey.journeySellKey);
      const item = info && journeyItem(schedule, journey, info, offer);
      return item && { item, rank: rankOf(item, offer) };
    })
    .filter((entry) => entry !== undefined)
    .sort((a, b) => a.rank.stops - b.rank.stops || a.rank.amount - b.rank.amount)
    .map(({ item }) => item);
}

/** Undefined when the journey isn't sold under the package. */
export function journeyItem(
  way: Way,
  journey: AvailableJourney,
  info: FlightInfo,
  { code, premiumExtra = 0 }: ListedPackage,
): ScheduleJourneyItem | undefined {
  const fares = faresOfPackage(journey, code);
  if (!fares) return undefined;
  const shown = fares.at(0);
  const extra = code === premiumPackage ? premiumExtraOn(journey, premiumExtra) : 0;
  return {
    ...factsOf(way, journey, info),
    fares,
    isFullyBooked: !shown?.seatLeft,
    price: shown && adultPrice(shown, extra),
  };
}

/** A journey at its own price, where no packages are on offer. */
export function plainJourneyItem(way: Way, journey: AvailableJourney, info: FlightInfo): ScheduleJourneyItem {
  return {
    ...factsOf(way, journey, info),
    fares: [],
    isFullyBooked: !info.fareClasses?.length,
    price: journeyPrice(info.priceWithTax, { discount: info.discountAmount }),
  };
}

function factsOf(way: Way, journey: AvailableJourney, info: FlightInfo) {
  return {
    journey,
    info,
    stops: getStopCountByLegs(journey.segments),
    duration: showFlightTime(info.std, info.sta, info.deptLTV, info.arrvLTV),
    flightNumbers: getFlightNumberByLegs(journey.segments),
    from: way.departureStation,
    to: way.arrivalStation,
  };
}

/** Puts fully booked journeys after others with as many stops, and those without a price last of all. */
function rankOf({ fares, info, price }: ScheduleJourneyItem, { code, isPaidInMiles }: ListedPackage) {
  if (!fares.length) return { stops: info.connecting.length, amount: Number.MAX_SAFE_INTEGER };
  // The airline's lists go by the second type of passenger. Without one, a fare counts as having no price.
  const fare = fares.at(0)?.paxFares.at(1);
  if (!fare || !price) return { stops: 10, amount: 0 };
  return {
    stops: info.connecting.length,
    // The price on the card: sorted by any other, such as the one before discounts, the list looks unsorted.
    amount: isPaidInMiles && code === regularPackage ? fare.mileageAmount : price.now,
  };
}
