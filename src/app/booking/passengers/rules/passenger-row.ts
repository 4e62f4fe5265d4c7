import { nameOf, type PassengerEntry, paxTypeDesc } from './passenger-entry';

export interface PassengerRow {
  /** Undefined until both names are known. */
  name?: string;
  /** Keys of texts. There is no action while only one of the names is known. */
  type: string;
  action?: string;
}

export function passengerRow(entry: PassengerEntry, isLocked: boolean): PassengerRow {
  const { FirstName, LastName, PaxType } = entry;
  const type = paxTypeDesc[PaxType];
  if (!FirstName || !LastName)
    return { type, action: FirstName || LastName || isLocked ? undefined : 'passengers.add' };
  return { name: nameOf(entry), type, action: isLocked ? 'passengers.view' : 'passengers.edit' };
}
