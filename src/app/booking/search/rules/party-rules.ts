import { isIdulAdha1442 } from '../../../core/dates/campaign-windows';
import type { FlightSearchRequest, PaxCounts } from '../../../travel/search/flight-search-request';

/** The travellers with a counter. Seniors come with some searches, and no picker changes their number. */
export type CountedTraveller = 'Adult' | 'Child' | 'Infant';

/** Adults and children that one booking holds. */
const maxParty = 9;

/** The party with one more, or unchanged if there is no room. An infant needs an adult of its own. */
export function addTraveller(party: PaxCounts, type: CountedTraveller): PaxCounts {
  const hasRoom = type === 'Infant' ? party.Infant < party.Adult : party.Adult + party.Child < maxParty;
  return hasRoom ? { ...party, [type]: party[type] + 1 } : party;
}

/** The party with one less. Without an adult of its own, an infant is removed, too. */
export function removeTraveller(party: PaxCounts, type: CountedTraveller): PaxCounts {
  if (party[type] === 0) return party;
  const smaller = { ...party, [type]: party[type] - 1 };
  return type === 'Adult' ? { ...smaller, Infant: Math.min(smaller.Infant, smaller.Adult) } : smaller;
}

/** What is wrong with a party; an empty list when it can fly. */
export function partyFaults({ Adult, Child, Infant, Elderly }: PaxCounts): string[] {
  return [
    Child > 0 && Adult === 0 && 'Adult min 1, if you have child in flight',
    Infant > 0 && Adult < Infant && 'Total infant can not greater than adult ',
    Adult + Child + Infant + Elderly === 0 && 'Min 1 Adult in this flight',
  ].filter((fault) => fault !== false);
}

/** Whether the pickers let a traveller choose the party. */
export function canBeChosen(party: PaxCounts): boolean {
  return party.Adult + party.Child <= maxParty && !partyFaults(party).length;
}

/** Whether a flight is on the holiday that was closed to minors. */
export function isClosedToMinors({
  Date,
  ReturnDate,
}: Pick<FlightSearchRequest, 'Date' | 'ReturnDate'>): boolean {
  return isIdulAdha1442(Date) || isIdulAdha1442(ReturnDate);
}
