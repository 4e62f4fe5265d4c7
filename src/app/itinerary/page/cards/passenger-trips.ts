/*
 * Turns a booking into the nested lists that the passenger rows show: passengers, then their
 * journeys, then the flights of each journey. For each flight, onBoard filters the segment's bags,
 * seats and services by the passenger's number, and written joins the parts of a name.
 */
import type { BookedSegment, Booking, JourneyStationDetail, PassengerName } from 'contract/reservation';

export interface PassengerTripDetail {
  name: string;
  /** The name of the infant on this passenger's lap. */
  infant?: string;
  detailPaxShowed: JourneyPassengerDetail[];
}

export interface JourneyPassengerDetail {
  keyJourney: string;
  paxDetailShowed: SegmentPassengerDetail[];
}

export interface SegmentPassengerDetail {
  deparCity: string;
  arrivalCity: string;
  /** As they are shown: "20Kg", "21A", how many meals. A dash for none. */
  dataPax: { bag: string; seat: string; ssr: string };
}

const none = '-';

/** What each passenger has on each flight. */
export function getPaxDetail(
  { passengers, journeys }: Booking,
  stations: readonly JourneyStationDetail[],
): PassengerTripDetail[] {
  return passengers.map(({ names, infant, passengerNumber }) => ({
    name: written(names, 'title', 'firstName', 'lastName'),
    infant: infant && written(infant.names, 'title', 'firstName', 'middleName', 'lastName'),
    detailPaxShowed: journeys.map(({ journeySellKey, segments }, journey) => ({
      keyJourney: journeySellKey,
      paxDetailShowed: segments.map((segment, index) => {
        // Stations are matched by position alone, so they must have the same order and length as
        // the journeys and their segments. A missing entry throws here.
        const { departureName, arrivalName } = stations[journey]!.segmentStationDetail[index]!;
        return {
          deparCity: departureName,
          arrivalCity: arrivalName,
          dataPax: onBoard(segment, passengerNumber),
        };
      }),
    })),
  }));
}

function onBoard(
  { paxSegments, paxSeats, paxSSRs }: BookedSegment,
  passenger: number,
): SegmentPassengerDetail['dataPax'] {
  const isOwn = ({ passengerNumber }: { passengerNumber: number }) => passengerNumber === passenger;
  // Several allowances add up: 20 and 5 give "25Kg". Without an entry the sum is 0, which becomes
  // a dash.
  const kilos = paxSegments.filter(isOwn).reduce((sum, one) => sum + one.baggageAllowanceWeight, 0);
  const meals = paxSSRs
    .filter(isOwn)
    .filter(({ ssrCode, feeCode }) => !ssrCode.includes('XB') && feeCode.includes('HM'));
  return {
    bag: kilos > 0 ? `${kilos}Kg` : none,
    seat: paxSeats.find(isOwn)?.unitDesignator || none,
    ssr: `${meals.length || none}`,
  };
}

/**
 * Uses the first name of the list only. Absent or empty parts are dropped, so no double spaces
 * appear, and an empty list gives an empty string.
 */
function written([name]: PassengerName[], ...parts: (keyof PassengerName)[]): string {
  return parts
    .map((part) => name?.[part])
    .filter(Boolean)
    .join(' ');
}
