/*
 * Checks why a search is held back, and which promotion code a party of women gets. `validation`
 * works in a fixed order: the size of a family, then the health declaration, then the remaining
 * limits for members. The first two return at once, so a search can show fewer objections than it
 * has.
 */
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { validation, womensPromotion } from './search-rules';

const search = (values: Partial<FlightSearchRequest>) => ({ ...emptySearch(), ...values });

// Two adults and a child are three seats, one short of the family package, but a guest isn't held
// to that. The award limit counts adults and children only: three and one are too many, while two
// seniors beside three adults pass.
it.each([
  { who: 'member', values: { RequestType: 'Family', Adult: 2, Child: 1 }, faults: 1 },
  { who: 'guest', values: { RequestType: 'Family' }, faults: 0 },
  { who: 'member', values: { RequestType: 'Mileage', Adult: 3, Child: 1 }, faults: 1 },
  { who: 'member', values: { RequestType: 'Mileage', Adult: 3, Elderly: 2 }, faults: 0 },
  { who: 'member', values: { RequestType: 'Hjn' }, faults: 0 },
  { who: 'Mstr', values: { RequestType: 'Hjn' }, faults: 1 },
] as const)('finds $faults faults in the search of a $who for $values', ({ who, values, faults }) => {
  const title = who === 'Mstr' ? 'Mstr' : 'Mrs';
  expect(validation(search(values), { isMember: who !== 'guest', title }).faults).toHaveLength(faults);
});

it('lets no children fly under the health rules', () => {
  // Only the return lies in the pandemic period, so the same family passes below once the trip is
  // one way.
  const family = search({ Child: 1, Infant: 1, ReturnDate: '2021-08-01' });
  expect(validation(family, { isMember: true, isCovid: true }).faults).toEqual([
    'covid19.no_child',
    'covid19.no_infant',
  ]);
  expect(validation({ ...family, Trip: 'OneWay' }, { isMember: true, isCovid: true }).faults).toEqual([]);
});

// A declaration already given skips that step. Four adults on an award would be a fault, but the
// declaration is asked for first and the list stays empty.
it.each([
  { values: { Date: '2021-08-01' }, isCovid: false, needsDeclaration: true },
  { values: { Date: '2021-08-01' }, isCovid: true, needsDeclaration: false },
  // The declaration comes before the limits of an award, and after the size of a family.
  {
    values: { Date: '2021-08-01', RequestType: 'Mileage', Adult: 4 },
    isCovid: false,
    needsDeclaration: true,
  },
  { values: { Date: '2021-08-01', RequestType: 'Family' }, isCovid: false, needsDeclaration: false },
] as const)(
  'asks for the health declaration for $values: $needsDeclaration',
  ({ values, isCovid, needsDeclaration }) => {
    expect(validation(search(values), { isMember: true, isCovid })).toMatchObject({ needsDeclaration });
  },
);

// The number of seats picks the code, capped at three, so larger parties share the last one.
it('has a promotion for each size of a party of women', () => {
  expect(womensPromotion(search({ Adult: 2 }))).toBe('UTQA03');
  expect(womensPromotion(search({ Child: 1, Elderly: 1, Infant: 1 }))).toBe('ELHU74');
});
