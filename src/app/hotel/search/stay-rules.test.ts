/*
 * Checks the count of nights, the limits of a stay and the default dates against a fixed today.
 * The limits are tested in pairs: 12 to 27 January is 15 nights and passes, one day more is
 * refused.
 */
import { firstSearch, nextStay, nightsBetween, stayFault } from './stay-rules';

/**
 * Half an hour before midnight, local time. West of Greenwich the UTC date is already the 11th, so
 * reading today in UTC would move the results by a day.
 */
const today = new Date('2027-01-10T23:30:00');

it.each([
  { from: '2028-02-28', to: '2028-03-01', nights: 2 },
  // A night on which European clocks change.
  { from: '2027-03-27', to: '2027-03-29', nights: 2 },
])('counts $nights nights from $from to $to', ({ from, to, nights }) => {
  expect(nightsBetween(from, to)).toBe(nights);
});

it.each([
  ['2027-01-12', '2027-01-27', undefined],
  ['2027-01-12', '2027-01-28', 'Maximum staying duration is 15 nights'],
  ['2027-01-12', '2027-01-12', 'Please check your check-in date'],
  ['2027-01-10', '2027-01-12', undefined],
  ['2027-01-09', '2027-01-12', 'Please check your check-in date'],
  ['2028-01-10', '2028-01-11', undefined],
  ['2028-01-11', '2028-01-12', 'Check-in Date Max before 365 days'],
])('says of %s to %s: %s', (checkIn, checkOut, fault) => {
  expect(stayFault(checkIn, checkOut, today)).toBe(fault);
});

it('begins with tomorrow by the calendar on the wall', () => {
  expect(nextStay(today)).toEqual({ StartDate: '2027-01-11', ReturnDate: '2027-01-12', Night: 1 });
  expect(firstSearch(today)).toMatchObject({
    Adult: 2,
    Room: 1,
    City: 'BALI',
    CityDesc: 'DENPASAR',
    Page: 1,
  });
});
