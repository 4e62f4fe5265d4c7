import { nameOf, type PassengerEntry, paxTypeDesc } from './passenger-entry';

export interface PassengerRow {
  /** Once both names are there. */
  name?: string;
  /** Keys of texts. Half a name gets no word for what a tap does. */
  type: string;
  action?: string;
}

export function passengerRow(entry: PassengerEntry, isLocked: boolean): PassengerRow {
  const { FirstName, LastName, PaxType } = entry;
  const type = paxTypeDesc[PaxType];
  if (!FirstName || !LastName)
    return { type, action: FirstName || LastName || isLocked ? undefined : 'passengers.add' };
  // Nobody is asked for an infant's title, so the one that it starts with may well be wrong.
  const name = nameOf(PaxType === 'INF' ? { ...entry, Title: '' } : entry);
  return { name, type, action: isLocked ? 'passengers.view' : 'passengers.edit' };
}
