import type { RescheduleRequest } from 'contract/sale';
import { getFlightNumberByLegs, getStopCountByLegs, showFlightTime } from '../../../core/dates/flight-times';
import { isIncluded, packageOf } from '../../../travel/bookings/sold-as';
import type { ChosenFlight } from '../../../travel/flights/flight-selection';
import type { RescheduleFlightEntry, SegmentServices } from '../../../travel/flights/reschedule-state';
import type { ChosenJourney } from './sale';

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
  added: readonly ChosenJourney[];
  services: readonly SegmentServices[];
}

export function rescheduleRequest(change: FlightChange): RescheduleRequest {
  const { pnr, signature, removed, added } = change;
  return {
    Signature: signature,
    PNR: pnr,
    JourneySellKeyRemove: removed.map(({ journey }) => journey?.journeySellKey).join('.'),
    JourneySellKeyAdd: added.map(({ key }) => key.journeykey).join('.'),
    // The fare that was listed: a flight's own record names the regular one, whatever package was chosen.
    FareSellKeyAdd: added.map(({ key }) => key.farekey).join('.'),
    ListSegments: carriedOver(change),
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

/**
 * Each segment's services move to the segment at the same place of the new journey, or else to its first. That one has
 * what comes with the package already, and nobody pays for it twice; in another package it has no place.
 */
function carriedOver({ removed, added, services }: FlightChange): RescheduleRequest['ListSegments'] {
  return services.flatMap((entry) => {
    const place = services.filter(({ journeyIndex }) => journeyIndex === entry.journeyIndex).indexOf(entry);
    const [journey, chosen] = [removed.at(entry.journeyIndex)?.journey, added.at(entry.journeyIndex)];
    if (!journey || !chosen) return [];
    const segments = chosen.flight.segment;
    const counterpart = segments.at(place);
    const keepsPackage = !!counterpart && chosen.offer.ssr === packageOf(journey);
    return entry.ssrPaxes.map(({ paxNumber, ssrChoosen }) => ({
      PaxNumber: paxNumber,
      SegmentFareKey: (counterpart ?? segments[0]).segmentSellKey,
      SSR: ssrChoosen
        .filter((code) => keepsPackage || !isIncluded(journey, code))
        .map((code) => ({ SSR: code })),
    }));
  });
}
