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
  // Nobody is asked for an infant's title, and the "Mr." that it starts with doesn't suit a girl.
  const name = nameOf(entry.Sex === 'F' ? { ...entry, Title: '' } : entry);
  return { name, type, action: isLocked ? 'passengers.view' : 'passengers.edit' };
}
