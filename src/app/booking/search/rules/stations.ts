import type { RouteStation } from 'contract/routes';
import type { TripType } from 'contract/wire';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';

/** Which stations a picker lists: all with flights, or those that can be reached from one. */
export interface JourneyQuestion {
  Type: 'ORIGIN' | 'DESTINATION';
  OriginCode?: string;
}

export function lacksOrigin({ Type, OriginCode }: JourneyQuestion): boolean {
  return Type === 'DESTINATION' && !OriginCode;
}

/** The stations that have the text anywhere in their code or name, in the airline's order. */
export function stationsWith(typed: string, stations: readonly RouteStation[]): RouteStation[] {
  const text = typed.toLowerCase();
  return stations.filter(({ code, name }) => [code, name].some((word) => word.toLowerCase().includes(text)));
}

/** Whether a trip is domestic or international. If its stations aren't in the list, the search tells. */
export function tripInfoOf(
  { Departure, Arival, TripInfo }: Pick<FlightSearchRequest, 'Departure' | 'Arival' | 'TripInfo'>,
  stations: readonly RouteStation[],
): TripType {
  const ends = stations
    .filter(({ code }) => code === Departure || code === Arival)
    .map(({ productInfo }) => productInfo.tripType);
  return ends.find((end) => end === 'International') ?? ends[0] ?? TripInfo;
}
