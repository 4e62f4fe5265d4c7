import { dateTostring } from '../../../core/dates/calendar';
import { getStopCountByLegs, showFlightTime } from '../../../core/dates/flight-times';
import type { ChosenFlight, FlightSelectionState } from '../../../travel/flights/flight-selection';

/** A sold journey, as the trip summary shows it. */
export interface JourneyCard extends ChosenFlight {
  bundlingName: string | undefined;
  isPremium: boolean;
  /** "Direct", "1 Stop" */
  stops: string;
  /** "4h 15m " */
  duration: string;
  /** "Fri, 16 Jan", by the calendars of the two stations. */
  leaves: string;
  arrives: string;
}

export function journeyCards({
  selectedFlight = [],
  selectedFlightPackage = [],
}: Partial<FlightSelectionState>): JourneyCard[] {
  return selectedFlight.map((flight, index) => {
    const { connecting, std, sta, deptLTV, arrvLTV } = flight.flightInfo;
    const offer = selectedFlightPackage.at(index);
    return {
      ...flight,
      bundlingName: offer?.bundlingName,
      isPremium: offer?.productClass === 'CE',
      stops: getStopCountByLegs(connecting),
      duration: showFlightTime(std, sta, deptLTV, arrvLTV),
      leaves: day(flight.segment[0].std),
      arrives: day(flight.segment.at(-1)!.sta),
    };
  });
}

function day(time: string): string {
  return dateTostring(time, 'ddd, DD MMM');
}
