import { isPandemicTime } from '../../../core/dates/campaign-windows';
import { type FlightSearchRequest, seatsOf } from '../../../travel/search/flight-search-request';

/** Who searches, as far as it matters to what they may ask for. */
export interface Searcher {
  isMember: boolean;
  /** "Mrs" */
  title?: string;
  /** Whether the health statement was given; see `HealthDocStore`. */
  isCovid?: boolean;
}

export interface Objections {
  /** Text keys or sentences. */
  faults: string[];
  /** The traveller has to give the health declaration first. */
  needsDeclaration: boolean;
}

/** Why a search can't be sent. Packages and their limits are for members: a guest's search has none. */
export function validation(search: FlightSearchRequest, searcher: Searcher): Objections {
  if (searcher.isMember && search.RequestType === 'Family' && seatsOf(search) < 4)
    return { faults: ['Minimum 4 passengers for Kinfolk Package'], needsDeclaration: false };
  if (!searcher.isCovid && isPandemicTime(search.Date)) return { faults: [], needsDeclaration: true };
  return { faults: searcher.isMember ? memberFaults(search, searcher) : [], needsDeclaration: false };
}

function memberFaults(search: FlightSearchRequest, { title, isCovid }: Searcher): string[] {
  const isUnderHealthRules = !!isCovid && fliesInPandemic(search);
  return [
    search.RequestType === 'Hjn' && isMaleSalutation(title) && 'page.book.error.ladies_only',
    search.RequestType === 'Mileage' && search.Adult + search.Child > 3 && 'redeem.message.paxMaxAllowed3',
    isUnderHealthRules && search.Child > 0 && 'covid19.no_child',
    isUnderHealthRules && search.Infant > 0 && 'covid19.no_infant',
  ].filter((fault) => fault !== false);
}

/** The women's package has a promotion code for each size of a party. */
export function womensPromotion(search: FlightSearchRequest): string | undefined {
  return [undefined, 'PHJZ19', 'UTQA03', 'ELHU74'][Math.min(seatsOf(search), 3)];
}

/** Whether one of the days falls under the health rules. */
export function fliesInPandemic({ Date, ReturnDate, Trip }: FlightSearchRequest): boolean {
  return isPandemicTime(Date) || (Trip === 'RoundTrip' && isPandemicTime(ReturnDate));
}

function isMaleSalutation(title = ''): boolean {
  return /^(mr|mstr)$/i.test(title);
}
