import type { RouteStation } from 'contract/routes';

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
