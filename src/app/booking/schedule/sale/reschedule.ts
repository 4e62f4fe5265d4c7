import type { BookedPassenger } from 'contract/reservation';
import type { RescheduleRequest } from 'contract/sale';
import { getFlightNumberByLegs, getStopCountByLegs, showFlightTime } from '../../../core/dates/flight-times';
import { hasPaidFor, isIncluded, packageOf } from '../../../travel/bookings/sold-as';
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

/** The journeys after a change, in which new ones replace those ticked. A new booking has only new ones. */
export function tripAfter(
  added: readonly Times[],
  journeys: readonly RescheduleFlightEntry[] = [],
): readonly Times[] {
  if (!journeys.length) return added;
  const waiting = [...added];
  // Leaves out a ticked journey whose replacement isn't chosen yet.
  return journeys.flatMap((journey) => (journey.isChecked ? waiting.splice(0, 1) : [journey]));
}

/** Whether a booking would keep all its flights. Of two journeys that move together, one may stay as it is. */
export function changesNothing(
  added: readonly ChosenJourney[],
  removed: readonly RescheduleFlightEntry[],
): boolean {
  return (
    added.length === removed.length &&
    added.every(({ key }, place) => key.journeykey === removed[place]!.journey?.journeySellKey)
  );
}

export interface FlightChange {
  pnr: string;
  signature: string;
  removed: readonly RescheduleFlightEntry[];
  /** One for each that is removed, in the same order. */
  added: readonly ChosenJourney[];
  services: readonly SegmentServices[];
  passengers: readonly BookedPassenger[];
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

/** Whether a booking with these journeys contains all that the change adds. */
export function isChanged(
  journeys: readonly { journeySellKey: string }[],
  { JourneySellKeyAdd }: RescheduleRequest,
): boolean {
  const held = new Set(journeys.map(({ journeySellKey }) => journeySellKey));
  return JourneySellKeyAdd.split('.').every((key) => held.has(key));
}

/**
 * Moves each segment's services to the new journey's segment at the same position, or else to its first.
 * Services that came with a package move only to the same position in the same package, and those that came
 * free with a flight aren't moved twice to the first segment.
 */
function carriedOver(change: FlightChange): RescheduleRequest['ListSegments'] {
  const { removed, added, services, passengers } = change;
  return services.flatMap((entry) => {
    const ofJourney = services.filter(({ journeyIndex }) => journeyIndex === entry.journeyIndex);
    const place = ofJourney.indexOf(entry);
    const [journey, chosen] = [removed.at(entry.journeyIndex)?.journey, added.at(entry.journeyIndex)];
    if (!journey || !chosen) return [];
    const segments = chosen.flight.segment;
    const counterpart = segments.at(place);
    const keepsPackage = !!counterpart && chosen.offer.ssr === packageOf(journey);
    const joined = counterpart ? [] : ofJourney.slice(0, place).flatMap(({ ssrPaxes }) => ssrPaxes);
    const isThere = (paxNumber: number, code: string) =>
      joined.some((one) => one.paxNumber === paxNumber && one.ssrChoosen.includes(code)) &&
      !hasPaidFor(passengers[paxNumber]!, code, journey.segments[place]!);
    return entry.ssrPaxes.map(({ paxNumber, ssrChoosen }) => ({
      PaxNumber: paxNumber,
      SegmentFareKey: (counterpart ?? segments[0]).segmentSellKey,
      SSR: ssrChoosen
        .filter((code) => (keepsPackage || !isIncluded(journey, code)) && !isThere(paxNumber, code))
        .map((code) => ({ SSR: code })),
    }));
  });
}
