/*
 * Checks `buildReqBooking` with bookings cut down to the fields it reads, once with an outbound
 * journey alone and once with a return.
 */
import type { Booking } from 'contract/reservation';
import { buildReqBooking } from './booked-search';

it('turns a booking back into a search by the first flight of each journey', () => {
  const flight = (departureStation: string, arrivalStation: string, day: string) => ({
    ...{ departureStation, arrivalStation, std: `${day}T08:00:00`, sta: `${day}T10:00:00` },
    fares: [{ productClass: 'CE' }],
  });
  // The outbound journey changes planes at SUB, so a result taken from its last flight would show
  // DPS.
  const there = { segments: [flight('CGK', 'SUB', '2027-03-01'), flight('SUB', 'DPS', '2027-03-02')] };
  const back = { segments: [flight('DPS', 'CGK', '2027-03-08')] };
  const one = (paxType: string) => ({ passengerTypeInfo: { paxType } });
  // Gives 2 adults and 1 infant: the last adult's record carries the infant, which has none of its
  // own.
  const passengers = [one('ADT'), one('SRC'), { ...one('ADT'), infant: {} }];
  const search = (...journeys: object[]) => buildReqBooking({ journeys, passengers } as Booking, 'session');

  expect(search(there)).toMatchObject({ Trip: 'OneWay', Arival: 'SUB', ReturnDate: '2027-03-01T10:00:00' });
  expect(search(there, back)).toMatchObject({
    ...{ Trip: 'RoundTrip', Departure: 'CGK', Arival: 'DPS', ReturnDate: '2027-03-08T08:00:00' },
    ...{ Adult: 2, Elderly: 1, Child: 0, Infant: 1, Class: 'Crestline', ProductClass: 'CE' },
  });
});
