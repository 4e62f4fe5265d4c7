/*
 * Copies the answers of the flight search and the low-fare search, with empty lists where one is
 * null or absent. Both entry points pass their journeys through the same helpers, so segments have
 * one shape whichever search they come from. The answers themselves aren't changed.
 */
import type {
  AvailabilityResponse,
  AvailableJourney,
  AvailableSegment,
  LowFareResponse,
} from 'contract/availability';
import type { Sent } from 'contract/sent';

/** Fills in the lists that an answer lacks, as for a day without flights. */
export function wholeAvailability(answer: Sent<AvailabilityResponse>): AvailabilityResponse {
  return {
    schedules: answer.schedules.map((schedule) => ({
      ...schedule,
      info: {
        ...schedule.info,
        flightInfo: schedule.info.flightInfo.map((info) => ({ ...info, connecting: info.connecting ?? [] })),
      },
      journeys: (schedule.journeys ?? []).map(wholeJourney),
    })),
  };
}

export function wholeLowFares({ journeyDateMarkets }: Sent<LowFareResponse>): LowFareResponse {
  // The markets and their journeys must be present, as `map` is called on them directly.
  return {
    journeyDateMarkets: journeyDateMarkets.map((market) => ({
      ...market,
      journeys: market.journeys.map(wholeJourney),
    })),
  };
}

function wholeJourney(journey: Sent<AvailableJourney, 'journeys'>): AvailableJourney {
  // The cast isn't checked at run time: `map` keeps the number of segments, so an empty list stays
  // empty.
  return { ...journey, segments: journey.segments.map(wholeSegment) as AvailableJourney['segments'] };
}

function wholeSegment(segment: Sent<AvailableSegment, 'segments'>): AvailableSegment {
  return {
    ...segment,
    fares: segment.fares.map((fare) => ({ ...fare, paxFares: fare.paxFares ?? [] })),
    legs: segment.legs ?? [],
  };
}
