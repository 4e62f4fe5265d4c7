/*
 * Follows hotel rooms from an offer to a booking over the API, with two orders competing for the
 * last one. `order` goes through cart and order, which reserve nothing; `commit` is what takes the
 * room. The helpers read `airline` and `HotelToken` when they are called, so they use the airline
 * of the current test and the newest session.
 */
import { beforeEach, expect, it } from 'vitest';
import type { CommittedHotelOrder, HotelApiEnvelope, HotelCheckoutResult } from '../../contract/hotel.ts';
import { hotels } from '../hotels/houses.ts';
import { openAirline } from '../testing/open-airline.ts';

const person = {
  ...{ Title: 'Mrs', FirstName: 'Dian', LastName: 'Kartika', FullName: 'Dian Kartika' },
  ...{ Email: 'dian@example.test', AreaCode: '62', Phone: '81234567890', CustomerNo: '', AccountLmsId: '' },
};
const guest = { ...person, PaxType: 'ADT', SpecialRequest: '', SmokingPreference: null };
const stay = { checkIn: '2027-04-08', nights: 2, rooms: 1 };

let airline: ReturnType<typeof openAirline>;
let HotelToken: string;

beforeEach(() => {
  airline = openAirline('2027-03-01T02:00:00Z');
  HotelToken = airline.world.hotelDesk.openSession();
});

const ask = async <T>(call: string, json: object) =>
  (await airline.send<HotelApiEnvelope<T>>('POST', `/api/hotels/${call}`, { json })).body;

/** Finds a free room. Returns a function that reads its offer again. */
function freeRoom() {
  // An offer tells whether the room was sold out when it was read, so the test has to read it
  // again after each change.
  const { hotelDesk } = airline.world;
  const found = hotels.flatMap((hotel) => hotelDesk.offers(hotel, stay)).find(({ isSoldOut }) => !isSoldOut)!;
  return () => hotelDesk.find(found.hotel.id, found.room.id, found.rate.code, stay)!;
}

async function order({ hotel, room, rate }: ReturnType<ReturnType<typeof freeRoom>>): Promise<string> {
  // Nights and rooms repeat those of `stay`, so that the order is for the very offer that the test
  // watches.
  const { data: cart } = await ask<{ cartId: string }>('PreBook', {
    ...{ HotelToken, HotelId: hotel.id, RoomId: room.id, RateCode: rate.code },
    ...{ Adult: 2, Night: 2, Room: 1, StartDate: stay.checkIn },
  });
  const placed = { HotelToken, CartId: cart.cartId, ContactPerson: person, Traveller: guest };
  return (await ask<{ orderHash: string }>('Book', placed)).data.orderHash;
}

const commit = (orderHash: string) =>
  airline.send<CommittedHotelOrder & { message?: string }>(
    'GET',
    `/api/hotels/CommitBook?hotelToken=${HotelToken}&orderHash=${orderHash}`,
  );

it('binds an order once, sells the last room to one only, and frees it when nobody pays', async () => {
  const offer = freeRoom();
  const { hotelDesk, reservations, clock } = airline.world;
  // Both can be placed for the same room, as nothing is reserved before the commit.
  const hashes = [await order(offer()), await order(offer())];
  // Others take all of these rooms but one.
  const taken: boolean[] = [];
  while (!offer().isSoldOut) {
    // `push` returns the new length, so the first entry has place 0. The desk gets a function and
    // not a value, so changing the entry later frees that room.
    const place = taken.push(true) - 1;
    hotelDesk.take(offer(), () => taken[place]!);
  }
  // Gives one room back, so that exactly one is left for the two orders.
  taken[taken.length - 1] = false;

  const { body: first } = await commit(hashes[0]!);
  expect((await commit(hashes[0]!)).body).toEqual(first);
  expect(await commit(hashes[1]!)).toMatchObject({ status: 409, body: { message: /sold out/ } });

  // Opens a new session each time, but still asks for the first order's booking: only a sample's
  // id depends on the session.
  const checkOut = () =>
    airline.send<HotelCheckoutResult>('POST', '/api/hotels/Checkout', {
      json: {
        ...{ NavitaireToken: reservations.open(), HotelToken, OrderToken: first.token, StationCode: '' },
        ...{ Contact: person, Guest: guest, CurrencyCode: 'IDR', Hotelid: offer().hotel.id },
      },
    });
  const { body: checkout } = await checkOut();
  expect(checkout.grand_total).toBe(first.myorder.total);
  const lapses = Date.parse(checkout.detail.order_expire_datetime);
  clock.set(new Date(lapses - 1000).toISOString());
  expect(offer().isSoldOut).toBe(true);
  // The room is kept while the commit's hour runs or the booking stands. An hour after the booking
  // lapses, both are over.
  clock.set(new Date(lapses + 3_600_000).toISOString());
  expect(offer().isSoldOut).toBe(false);

  HotelToken = hotelDesk.openSession();
  // An earlier refusal isn't remembered, so the second order can now take the room. The first
  // order's booking has lapsed and its room is gone, so its checkout must fail.
  expect((await commit(hashes[1]!)).status).toBe(200);
  expect(await checkOut()).toMatchObject({ status: 400, body: { statusMessage: /Somebody else/ } });
});
