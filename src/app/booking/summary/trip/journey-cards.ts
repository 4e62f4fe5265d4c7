/*
 * Turns a trip into the cards of the trip summary, from either of two sources: flights just sold,
 * or a booking read back from the airline. Both paths end in the same card shape and share endAt()
 * for the two ends, so the page need not know where a trip came from.
 */
import type { AvailableLeg } from 'contract/availability';
import type { BookedLeg } from 'contract/reservation';
import { dateTostring } from '../../../core/dates/calendar';
import { getStopCountByLegs, showFlightTime } from '../../../core/dates/flight-times';
import { freeBaggage } from '../../../travel/add-ons/build-segments';
import { flightOf } from '../../../travel/bookings/booked-flights';
import { isPremium } from '../../../travel/bookings/sold-as';
import type { BookedTrip, TripSummaryHandover } from '../../../travel/flights/trip-summary-handover';
import { aircraftName, type JourneyLegs } from '../../schedule/rules/legs';

/** Where and when a journey begins or ends, by the clock of that station. */
interface JourneyEnd {
  city: string;
  station: string;
  /** "Fri, 16 Jan" */
  day: string;
  /** "2027-01-16T13:40:00" */
  time: string;
}

/** A sold journey, as the trip summary shows it. */
export interface JourneyCard {
  from: JourneyEnd;
  to: JourneyEnd;
  /**
   * Undefined when no package is known for this direction; the card then has no badge.
   */
  bundlingName: string | undefined;
  isPremium: boolean;
  /** "Direct", "1 Stop" */
  stops: string;
  /** "4h 15m " */
  duration: string;
  /** "ZV683 - A320" */
  flight: string;
  journey: JourneyLegs;
}

/**
 * Selected flights take precedence over a booked trip. With neither, the list is empty.
 */
export function journeyCards({
  selectedFlight,
  selectedFlightPackage = [],
  bookedTrip,
}: Partial<TripSummaryHandover>): JourneyCard[] {
  if (!selectedFlight) return bookedTrip ? bookedCards(bookedTrip) : [];
  return selectedFlight.map(({ flightJourney, flightInfo, journey, segment }, index) => {
    const { info, departureStation, arrivalStation } = flightJourney;
    // std and sta are each told by the clock of their own station, so the duration needs both LTV
    // values besides them.
    const { connecting, std, sta, deptLTV, arrvLTV } = flightInfo;
    // Packages are matched by position. Past the end of the list at() gives undefined, which
    // leaves the card unnamed and not premium.
    const offer = selectedFlightPackage.at(index);
    return {
      from: endAt(info.cityOrigin, departureStation, segment[0].std),
      to: endAt(info.cityDestination, arrivalStation, segment.at(-1)!.sta),
      bundlingName: offer?.bundlingName,
      isPremium: offer?.productClass === 'CE',
      stops: getStopCountByLegs(connecting),
      duration: showFlightTime(std, sta, deptLTV, arrvLTV),
      flight: `${flightInfo.flightNumber} - ${flightInfo.aircraftType}`,
      journey,
    };
  });
}

function bookedCards({ record, stations }: BookedTrip): JourneyCard[] {
  return record.bookingInfo.booking.journeys.map((journey, index) => {
    // Segments are flattened into one list of legs, so that stops count across flights: two
    // segments of one leg each make two legs, hence "1 Stop".
    const legs = journey.segments.flatMap((segment) => segment.legs.map(asLeg));
    // A booked journey needs at least one leg, since both ends and the duration are read from
    // these two.
    const [first, last] = [legs[0]!, legs.at(-1)!];
    // Station names are matched by the journey's position. Where they are absent, the ends fall
    // back to station codes.
    const named = stations.at(index)?.segmentStationDetail ?? [];
    const numbers = journey.segments.map(flightOf);
    // One allowance for each passenger on each segment. If one has 20 and another 30, the card
    // says 20. At least one passenger is needed, as the minimum of an empty list is Infinity.
    const allowances = journey.segments.flatMap((segment) =>
      segment.paxSegments.map(({ passengerNumber }) => freeBaggage(segment, passengerNumber)),
    );
    return {
      from: endAt(named.at(0)?.departureName, first.departureStation, first.std),
      to: endAt(named.at(-1)?.arrivalName, last.arrivalStation, last.sta),
      bundlingName: record.priceInfoDetail.products.at(index)?.bundlingProduct,
      isPremium: isPremium(journey),
      stops: getStopCountByLegs(legs),
      duration: showFlightTime(first.std, last.sta, first.deptLTV, last.arrvLTV),
      flight: `${numbers.join(' / ')} - ${aircraftName(first.equipmentType)}`,
      // The lowest allowance, which everybody has on every flight.
      journey: { segments: [{ legs }], fba: Math.min(...allowances) },
    };
  });
}

/**
 * Lifts the two nested objects to the top level, where the legs of a search have these fields. On
 * equal names legInfo wins, then flightDesignator.
 */
function asLeg({ flightDesignator, legInfo, ...leg }: BookedLeg): AvailableLeg {
  return { ...leg, ...flightDesignator, ...legInfo };
}

/**
 * The day is written in English whatever the app's language: "2026-03-02T00:30:00" becomes "Mon,
 * 02 Mar". The time itself is passed on unchanged.
 */
function endAt(city: string | undefined, station: string, time: string): JourneyEnd {
  return { city: city ?? station, station, day: dateTostring(time, 'ddd, DD MMM', 'en'), time };
}
