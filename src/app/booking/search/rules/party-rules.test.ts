/*
 * Checks the limits on a party: what the counters may add or remove, and how many faults a
 * finished party has.
 */
import { addTraveller, partyFaults, removeTraveller } from './party-rules';

const party = (Adult: number, Child: number, Infant: number, Elderly = 0) => ({
  Adult,
  Child,
  Infant,
  Elderly,
});

// Five adults and four children fill the nine places. Infants don't use these up; their limit is
// the number of adults, so a fifth infant fits and a sixth doesn't.
it.each([
  { before: party(5, 4, 0), type: 'Adult', after: party(5, 4, 0) },
  { before: party(5, 4, 0), type: 'Child', after: party(5, 4, 0) },
  { before: party(5, 4, 4), type: 'Infant', after: party(5, 4, 5) },
  { before: party(5, 4, 5), type: 'Infant', after: party(5, 4, 5) },
] as const)('adds one $type to $before', ({ before, type, after }) => {
  expect(addTraveller(before, type)).toEqual(after);
});

// Going from three adults to two also cuts the infants to two. Only the removal of an adult does
// this: taking the child from a party without adults leaves its infant there.
it.each([
  { before: party(3, 0, 3), type: 'Adult', after: party(2, 0, 2) },
  { before: party(1, 0, 0), type: 'Infant', after: party(1, 0, 0) },
  { before: party(0, 1, 1), type: 'Child', after: party(0, 0, 1) },
] as const)('takes one $type from $before', ({ before, type, after }) => {
  expect(removeTraveller(before, type)).toEqual(after);
});

// The rules are counted separately, so a child and an infant without an adult break two at once. A
// senior alone is enough to make a party that isn't empty.
it.each([
  { who: party(0, 1, 1), faults: 2 },
  { who: party(0, 0, 0), faults: 1 },
  { who: party(0, 0, 0, 1), faults: 0 },
  { who: party(1, 0, 1), faults: 0 },
])('finds $faults faults in $who', ({ who, faults }) => {
  expect(partyFaults(who)).toHaveLength(faults);
});
