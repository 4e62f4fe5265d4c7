/*
 * Checks how the counters move and which parties are refused, with rooms before guests in each
 * row. In `[2, 2, 'Guest', -1, [2, 2]]` nothing changes, since two rooms need two guests.
 */
import { changeParty, hotelPartyFault } from './party-rules';

it.each([
  [1, 2, 'Guest', 1, [1, 3]],
  [2, 2, 'Guest', -1, [2, 2]],
  [2, 2, 'Room', 1, [2, 2]],
  [1, 2, 'Room', -1, [1, 2]],
  [8, 16, 'Room', 1, [8, 16]],
  [2, 3, 'Room', 1, [3, 3]],
  [1, 50, 'Guest', 1, [1, 50]],
] as const)('with %i rooms and %i guests, %s by %i leads to %j', (Room, Guest, what, by, after) => {
  const party = changeParty({ Room, Guest }, what, by);
  expect([party.Room, party.Guest]).toEqual(after);
});

it.each([
  [0, 0, 'Minimal 1 Guest and 1 Room'],
  [1, 3, '1 Room Maximal 2 Adult'],
  [9, 9, 'Max Room is 8'],
  [8, 16, undefined],
])('says of %i rooms with %i guests: %s', (Room, Guest, fault) => {
  expect(hotelPartyFault({ Room, Guest })).toBe(fault);
});
