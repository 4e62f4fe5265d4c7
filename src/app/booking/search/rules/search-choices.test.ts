/*
 * Checks how each choice on the search form turns one search into the next. The functions hand
 * back a new search and build on each other: the calendar's answer goes through the change of
 * trip, which in turn can end a pilgrimage. The cases therefore look at fields that a choice
 * changes besides its own, such as the destination, the purpose and the number of children.
 */
import type { RouteStation } from 'contract/routes';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { CalendarFlightData } from './date-choice';
import {
  isPilgrimage,
  reversed,
  withDates,
  withDestination,
  withOrigin,
  withPossibleReturn,
  withPurpose,
  withTrip,
} from './search-choices';

type Values = Partial<FlightSearchRequest>;

/** Frozen, because a sheet that is closed without a search must find its record as it was. */
const search = (values: Values = {}) => Object.freeze({ ...emptySearch(), ...values });
const jeddah: RouteStation = { code: 'JED', name: 'Jeddah', productInfo: { tripType: 'International' } };
/**
 * All three values are needed for a pilgrimage; the tests below change one at a time.
 */
const pilgrims: Values = { Arival: 'JED', Trip: 'RoundTrip', FlightPurpose: 'Umroh' };

describe('The route', () => {
  const toBali = search({ Departure: 'CGK', DepartDesc: 'Jakarta', Arival: 'DPS', ArrDesc: 'Denpasar' });

  // The description goes along with the code, so no name is left behind for a station that is no
  // longer chosen.
  it('loses its destination with a new origin', () => {
    expect(withOrigin(toBali, jeddah)).toMatchObject({ Departure: 'JED', Arival: null, ArrDesc: null });
  });

  // The kind of trip comes from the new destination alone; the origin isn't consulted here.
  it('is as international as its destination', () => {
    expect(withDestination(toBali, jeddah)).toMatchObject({ ArrDesc: 'Jeddah', TripInfo: 'International' });
  });

  it('turns round once it has two ends', () => {
    const back = { Departure: 'DPS', DepartDesc: 'Denpasar', Arival: 'CGK', ArrDesc: 'Jakarta' };
    expect(reversed(toBali)).toMatchObject(back);
    // A new origin has just cleared the destination, so there is nothing to turn round.
    expect(reversed(withOrigin(toBali, jeddah))).toBeUndefined();
  });
});

describe('The dates', () => {
  // A one-way answer stores the departure as the return date too, so the old return of 1 May gives
  // way to 1 March. It also ends a pilgrimage, since the purpose falls back to "Traveling", while
  // a round-trip answer keeps the purpose.
  it.each<{ before: Values; answer: CalendarFlightData; after: Values }>([
    {
      before: { Trip: 'OneWay' },
      answer: { Type: 'RoundTrip', DepartureDate: '2027-03-01', ReturnDate: '2027-03-08' },
      after: { Trip: 'RoundTrip', Date: '2027-03-01', ReturnDate: '2027-03-08' },
    },
    {
      before: { Trip: 'RoundTrip', ReturnDate: '2027-05-01' },
      answer: { Type: 'OneWay', DepartureDate: '2027-03-01', DepartureDateLabel: 'label' },
      after: { Trip: 'OneWay', Date: '2027-03-01', ReturnDate: '2027-03-01', DateLabel: 'label' },
    },
    {
      before: pilgrims,
      answer: { Type: 'OneWay', DepartureDate: '2027-03-01' },
      after: { FlightPurpose: 'Traveling' },
    },
    {
      before: pilgrims,
      answer: { Type: 'RoundTrip', DepartureDate: '2027-03-01', ReturnDate: '2027-03-08' },
      after: { FlightPurpose: 'Umroh' },
    },
  ])('become $after when the calendar answers $answer', ({ before, answer, after }) => {
    expect(withDates(search(before), answer)).toMatchObject(after);
  });

  // Days are compared as text, which works because year, month and day stand in that order with
  // leading zeros. A return on the day of departure is allowed and stays.
  it.each([
    { ReturnDate: '2027-02-28', becomes: '2027-03-01' },
    { ReturnDate: '2027-03-01', becomes: '2027-03-01' },
    { ReturnDate: '2027-03-02', becomes: '2027-03-02' },
  ])('take $ReturnDate as $becomes for a return from 1 March', ({ ReturnDate, becomes }) => {
    expect(withPossibleReturn(search({ Date: '2027-03-01', ReturnDate })).ReturnDate).toBe(becomes);
  });
});

describe('The pilgrimage', () => {
  it.each<{ unlike: Values; is: boolean }>([
    { unlike: {}, is: true },
    { unlike: { Arival: 'DPS' }, is: false },
    { unlike: { Trip: 'OneWay' }, is: false },
    { unlike: { FlightPurpose: 'Traveling' }, is: false },
  ])('is $is with $unlike', ({ unlike, is }) => {
    expect(isPilgrimage(search({ ...pilgrims, ...unlike }))).toBe(is);
  });

  // Choosing "Umroh" sets children and infants to zero and keeps the adults. "Traveling" leaves
  // all the counts alone.
  it.each([
    { purpose: 'Umroh', party: { Adult: 2, Child: 0, Infant: 0 } },
    { purpose: 'Traveling', party: { Adult: 2, Child: 1, Infant: 1 } },
  ] as const)('leaves $party of a family whose purpose is $purpose', ({ purpose, party }) => {
    expect(withPurpose(search({ Adult: 2, Child: 1, Infant: 1 }), purpose)).toMatchObject(party);
  });

  // The change to one way overwrites the purpose with "Traveling", and the change back keeps
  // whatever purpose it finds. The earlier choice isn't remembered.
  it('has to be chosen again after a change to one way and back', () => {
    expect(isPilgrimage(withTrip(withTrip(search(pilgrims), 'OneWay'), 'RoundTrip'))).toBe(false);
  });
});
