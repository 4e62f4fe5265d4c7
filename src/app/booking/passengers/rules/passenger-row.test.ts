/*
 * Checks the name and the action that a passenger's row shows, depending on which names are known
 * and whether the row is locked.
 */
import { blankEntry, type PassengerEntry } from './passenger-entry';
import { passengerRow } from './passenger-row';

const named = { FirstName: 'Eka', LastName: 'Lestari' };

it.each<[Partial<PassengerEntry>, boolean, string | undefined, string | undefined]>([
  [{}, false, undefined, 'passengers.add'],
  [{}, true, undefined, undefined],
  [{ FirstName: 'Eka' }, false, undefined, undefined],
  [{ ...named, Title: 'Ms.' }, true, 'Ms. Eka Lestari', 'passengers.view'],
  [{ ...blankEntry('INF'), ...named, Sex: 'M' }, false, 'Mr. Eka Lestari', 'passengers.edit'],
  [{ ...blankEntry('INF'), ...named, Sex: 'F' }, false, 'Eka Lestari', 'passengers.edit'],
])('the row of %j, locked: %s, reads %j and offers %j', (details, isLocked, name, action) => {
  // The details are spread last, so a row that contains a blank infant replaces the adult's type
  // and title as well.
  const row = passengerRow({ ...blankEntry('ADT'), ...details }, isLocked);
  expect([row.name, row.action]).toEqual([name, action]);
});
