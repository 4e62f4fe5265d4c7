import { isPandemicTime } from '../../../core/dates/campaign-windows';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';

/** Who searches, as far as it matters to what they may ask for. */
export interface Searcher {
  isMember: boolean;
  /** "Mrs" */
  title?: string;
  /** Whether the health statement was given; see `HealthDocStore`. */
  isCovid?: boolean;
}

/**
 * Why a search can't be sent, as text keys or sentences; an empty list when nothing speaks against it. Packages
 * and their limits are for members: a guest's search has none.
 */
export function searchFaults(search: FlightSearchRequest, { isMember, title, isCovid }: Searcher): string[] {
  if (!isMember) return [];
  if (search.RequestType === 'Family' && travellers(search) < 4)
    return ['Minimum 4 passengger for Kinfolk Package'];
  const isUnderHealthRules = !!isCovid && fliesInPandemic(search);
  return [
    search.RequestType === 'Hjn' && /^(mr|mstr)$/i.test(title ?? '') && 'page.book.error.ladies_only',
    search.RequestType === 'Mileage' && search.Adult + search.Child > 3 && 'redeem.message.paxMaxAllowed3',
    isUnderHealthRules && search.Child > 0 && 'covid19.no_child',
    isUnderHealthRules && search.Infant > 0 && 'covid19.no_infant',
  ].filter((fault) => fault !== false);
}

/** The women's package has a promotion code for each size of a party. */
export function womensPromotion(search: FlightSearchRequest): string | undefined {
  return [undefined, 'PHJZ19', 'UTQA03', 'ELHU74'][Math.min(travellers(search), 3)];
}

/** Whether one of the days falls under the health rules. */
export function fliesInPandemic({ Date, ReturnDate, Trip }: FlightSearchRequest): boolean {
  return isPandemicTime(Date) || (Trip === 'RoundTrip' && isPandemicTime(ReturnDate));
}

/** Infants ride along. */
function travellers({ Adult, Child, Elderly }: FlightSearchRequest): number {
  return Adult + Child + Elderly;
}
