import type { RescheduleRequest } from 'contract/sale';
import { getFlightNumberByLegs, getStopCountByLegs, showFlightTime } from '../../../core/dates/flight-times';
import type { ChosenFlight } from '../../../travel/flights/flight-selection';
import type { RescheduleFlightEntry, SegmentServices } from '../../../travel/flights/reschedule-state';

export function rescheduleEntry({ flightJourney, flightInfo, segment }: ChosenFlight): RescheduleFlightEntry {
  const { std, sta, deptLTV, arrvLTV } = flightInfo;
  return {
    depart: flightJourney.departureStation,
    departName: flightJourney.info.cityOrigin,
    arrival: flightJourney.arrivalStation,
    arrivalName: flightJourney.info.cityDestination,
    fligtNumber: getFlightNumberByLegs(segment),
    flyTime: showFlightTime(std, sta, deptLTV, arrvLTV),
    stopCount: getStopCountByLegs(segment),
    std,
    sta,
    isChecked: true,
    journey: null,
  };
}

type Times = Pick<RescheduleFlightEntry, 'std' | 'sta'>;

/** The journeys that a booking has once the new ones have taken the places of those that go. A new one has only these. */
export function tripAfter(
  added: readonly Times[],
  journeys: readonly RescheduleFlightEntry[] = [],
): readonly Times[] {
  if (!journeys.length) return added;
  const waiting = [...added];
  // What still has to be chosen is in nobody's way.
  return journeys.flatMap((journey) => (journey.isChecked ? waiting.splice(0, 1) : [journey]));
}

export interface FlightChange {
  pnr: string;
  signature: string;
  removed: readonly RescheduleFlightEntry[];
  /** One for each that is removed, in the same order. */
  added: readonly ChosenFlight[];
  services: readonly SegmentServices[];
}

export function rescheduleRequest({
  pnr,
  signature,
  removed,
  added,
  services,
}: FlightChange): RescheduleRequest {
  return {
    Signature: signature,
    PNR: pnr,
    JourneySellKeyRemove: removed.map(({ journey }) => journey?.journeySellKey).join('.'),
    JourneySellKeyAdd: added.map(({ flightInfo }) => flightInfo.journeySellKey).join('.'),
    FareSellKeyAdd: added.map(({ flightInfo }) => flightInfo.fareSellKey).join('.'),
    ListSegments: carriedOver(services, added),
  };
}

/** Whether a booking with these journeys has the change behind it. */
export function isChanged(
  journeys: readonly { journeySellKey: string }[],
  { JourneySellKeyAdd, JourneySellKeyRemove }: RescheduleRequest,
): boolean {
  const held = new Set(journeys.map(({ journeySellKey }) => journeySellKey));
  // A flight that takes its own place was there before.
  return (
    JourneySellKeyAdd !== JourneySellKeyRemove && JourneySellKeyAdd.split('.').every((key) => held.has(key))
  );
}

/** Each segment's services move to the segment at the same place of the new journey, or else to its first. */
function carriedOver(
  services: readonly SegmentServices[],
  added: readonly ChosenFlight[],
): RescheduleRequest['ListSegments'] {
  return services.flatMap((entry) => {
    const place = services.filter(({ journeyIndex }) => journeyIndex === entry.journeyIndex).indexOf(entry);
    const segments = added.at(entry.journeyIndex)?.segment;
    if (!segments) return [];
    const { segmentSellKey } = segments.at(place) ?? segments[0];
    return entry.ssrPaxes.map(({ paxNumber, ssrChoosen }) => ({
      PaxNumber: paxNumber,
      SegmentFareKey: segmentSellKey,
      SSR: ssrChoosen.map((code) => ({ SSR: code })),
    }));
  });
}
