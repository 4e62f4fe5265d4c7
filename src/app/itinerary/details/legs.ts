import type { BookedLeg } from 'contract/reservation';
import type { RouteStation } from 'contract/routes';
import { dateTostring } from '../../core/dates/calendar';
import { getDiffTime, getFlightMinutes } from '../../core/dates/flight-times';

/** Where and when a leg begins or ends, in the station's local time. */
interface LegEnd {
  code: string;
  /** Empty for a station that the list lacks. */
  name: string;
  date: string;
  /** "2027-03-01T13:40:00" */
  time: string;
}

export interface LegCard {
  /** "A 320 - ZV 683" */
  flight: string;
  /** "0h 50m " */
  duration: string;
  from: LegEnd;
  to: LegEnd;
  /** The time on the ground before the next leg. The last leg has none. */
  transit?: string;
}

export function legCards(legs: readonly BookedLeg[], stations: readonly RouteStation[] = []): LegCard[] {
  const end = (code: string, time: string): LegEnd => ({
    code,
    name: stations.find((station) => station.code === code)?.name ?? '',
    date: dateTostring(time, 'DD MMM YYYY', 'en'),
    time,
  });
  return legs.map(({ departureStation, arrivalStation, std, sta, flightDesignator, legInfo }, place) => {
    const { equipmentType, deptLTV, arrvLTV } = legInfo;
    const aircraft = ['320', '330'].includes(equipmentType) ? `A ${equipmentType}` : equipmentType;
    const next = legs.at(place + 1);
    return {
      flight: `${aircraft} - ${flightDesignator.carrierCode} ${flightDesignator.flightNumber}`,
      duration: span(std, sta, deptLTV, arrvLTV),
      from: end(departureStation, std),
      to: end(arrivalStation, sta),
      transit: next && span(sta, next.std, arrvLTV, arrvLTV),
    };
  });
}

/** Adds the days, which `getDiffTime` leaves out: a wait of 25 hours must not read "1h". */
function span(...times: Parameters<typeof getDiffTime>): string {
  const days = Math.floor(getFlightMinutes(...times) / (24 * 60));
  return (days ? `${days}d ` : '') + getDiffTime(...times);
}
