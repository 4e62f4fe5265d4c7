/*
 * Sends hotel calls to a newly opened airline and checks that the answers for a search, a hotel's
 * rooms and its record agree. The setup before a test fills the shared `airline` and `stay`, and
 * the helpers read both at the time of the call, so a test works on its own session and sales. One
 * test also reaches past the calls to the hotel desk, to sell rooms directly.
 */
import { beforeEach, expect, it } from 'vitest';
import type {
  HotelApiEnvelope,
  HotelAvailabilityEntry,
  HotelCityEntry,
  HotelDetailRecord,
  RoomInfo,
} from '../../contract/hotel.ts';
import { openAirline } from '../testing/open-airline.ts';

let airline: ReturnType<typeof openAirline>;
let stay: Record<string, string | number>;

beforeEach(async () => {
  // The clock stands at 1 March 2027, so the stay in April lies ahead and a check-in in February
  // is over.
  airline = openAirline('2027-03-01T02:00:00Z');
  const { body } = await airline.send<{ sessionId: string }>('POST', '/api/v2.0/hotel/GetSessionId', {
    json: { Source: airline.world.config.source },
  });
  const HotelToken = body.sessionId;
  stay = { Adult: 2, Night: 3, Room: 1, StartDate: '2027-04-08', HotelToken };
});

async function ask<T>(call: string, json: object): Promise<HotelApiEnvelope<T>> {
  return (await airline.send<HotelApiEnvelope<T>>('POST', `/api/hotels/${call}`, { json })).body;
}

/**
 * `changes` is spread last and so replaces the defaults. Three nights from 8 April end on 11
 * April, the `ReturnDate`; a test that changes one of these must change the others to match,
 * unless it wants a refusal.
 */
const search = (changes: object = {}) =>
  ask<HotelAvailabilityEntry[]>('GetHotelAvailability', {
    ...stay,
    ...{ ReturnDate: '2027-04-11', City: 'BALI', CityDesc: 'DENPASAR', Page: 1 },
    ...changes,
  });

const rooms = async (HotelId: string | number, changes: object = {}) =>
  (await ask<RoomInfo>('GetRoomInfo', { ...stay, HotelId, Lang: 'en', ...changes })).data.roomList;

it('finds a room for the price that the search has named, for all nights and rooms', async () => {
  const { data } = await search({ Room: 2 });
  const free = data.filter(({ soldOut }) => !soldOut);
  expect(free.length).toBeGreaterThan(3);
  for (const { id, rateInfo } of free) {
    const offered = (await rooms(id, { Room: 2 })).filter(({ soldOut }) => !soldOut);
    // The first free room must be the cheapest free one, since the search names that price. At
    // 500,000 a night, the total for 3 nights and 2 rooms is 3,000,000.
    const { price } = offered[0]!.rateInfo;
    expect(price).toEqual({
      rateWithTax: rateInfo.price.rateWithTax,
      totalRateWithTax: rateInfo.price.rateWithTax * 3 * 2,
    });
  }
});

it('sells a room until none is left for every night of the stay', async () => {
  const hotel = (await search()).data.find(({ soldOut }) => !soldOut)!;
  const { roomId, rateCode } = (await rooms(hotel.id)).find(({ soldOut }) => !soldOut)!;
  const isSoldOut = async (changes = {}) =>
    (await rooms(hotel.id, changes)).find((room) => room.roomId === roomId)!.soldOut;
  const { hotelDesk } = airline.world;
  // Only the night of 10 April is sold out. The stay of 8, 9 and 10 April then fails on its last
  // night, while two nights from 8 April stay free.
  const lastNight = { checkIn: '2027-04-10', nights: 1, rooms: 1 };
  const order = () => hotelDesk.find(hotel.id, roomId, rateCode, lastNight)!;
  let stands = true;
  // An offer keeps the `isSoldOut` that it was made with, so the loop asks for a new one on each
  // pass. The sales share the variable `stands`, and setting it to false later frees their rooms
  // together.
  while (!order().isSoldOut) hotelDesk.take(order(), () => stands);
  expect(await isSoldOut()).toBe(true);
  expect(await isSoldOut({ Night: 2 })).toBe(false);
  stands = false;
  expect(await isSoldOut()).toBe(false);
});

// 43 nights from 27 February 2027 end on 11 April, so nights and days agree and only the past
// check-in is left to refuse.
it.each([
  { what: 'an ended session', change: { HotelToken: 'old' }, code: 'UNAUTHORIZED' },
  { what: 'nights that the days contradict', change: { Night: 2 }, code: 'INVALID_DATE' },
  { what: 'a check-in that is over', change: { StartDate: '2027-02-27', Night: 43 }, code: 'INVALID_DATE' },
  { what: 'a city without hotels', change: { CityDesc: 'NOWHERE' }, code: 'SUCCESS' },
])('answers $what with $code', async ({ change, code }) => {
  expect(await search(change)).toMatchObject({ code, data: code === 'SUCCESS' ? [] : null });
});

it('lets a guest go on whose sign-in was renewed on the way', async () => {
  const { b2cUname, b2cPwd } = airline.world.config;
  const { body } = await airline.signIn(b2cUname, b2cPwd);
  expect((await search({ HotelToken: body['as:hotel_token'] })).code).toBe('SUCCESS');
});

it('has hotels in each of its cities, and a record behind each', async () => {
  const { body: cities } = await airline.send<HotelCityEntry[]>('GET', '/api/hotels/GetAllCity');
  for (const { cityName: City, name: CityDesc } of cities) {
    const { data } = await search({ City, CityDesc });
    expect(data.length).toBeGreaterThan(2);
    const { id, name } = data[0]!;
    const { body } = await airline.send<HotelDetailRecord>('GET', `/api/hotels/GetHotelById?hotelId=${id}`);
    expect(body).toMatchObject({ hotelId: String(id), name });
  }
});
