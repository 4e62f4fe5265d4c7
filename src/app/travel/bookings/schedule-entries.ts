import type { BookedJourney, JourneyStationDetail, SegmentStationDetail } from 'contract/reservation';
import type { FlightScheduleEntry } from 'contract/trips';

/** One entry for each flight. */
export function entriesPerSegment(flights: readonly SegmentStationDetail[]): FlightScheduleEntry[] {
  return flights.map((flight) => entryOf(flight, flight, flight.flightNo));
}

/** One entry for each journey, from its first departure to its last arrival. `stations` has the names. */
export function entriesPerJourney(
  journeys: readonly BookedJourney[],
  stations: readonly JourneyStationDetail[],
): FlightScheduleEntry[] {
  return journeys.map(({ segments }, index) => {
    const flights = stations[index]!.segmentStationDetail;
    const numbers = segments.map(
      ({ flightDesignator: named }) => `${named.carrierCode} ${named.flightNumber}`,
    );
    const { departureStation: departureCode, std } = segments[0]!;
    const { arrivalStation: arrivalCode, sta } = segments.at(-1)!;
    return entryOf(
      { ...flights[0]!, departureCode, std },
      { ...flights.at(-1)!, arrivalCode, sta },
      numbers.join(' / '),
    );
  });
}

/** The times stay texts: in a `Date`, the device's summer time could shift them. */
function entryOf(
  first: SegmentStationDetail,
  last: SegmentStationDetail,
  flightNo: string,
): FlightScheduleEntry {
  return {
    depCity: first.departureName,
    depStation: first.departureCode,
    deptime: first.std,
    flightDate: first.std,
    arrCity: last.arrivalName,
    arrStation: last.arrivalCode,
    arrTime: last.sta,
    flightNo,
    checkin: false,
    onBoard: false,
  };
}
