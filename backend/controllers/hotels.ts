/*
 * Turns a chosen room into an order and the order into a booking with a deadline for payment.
 * PreBook keeps an offer under a cart id, Book places an order from that cart, CommitBook confirms
 * an order by its hash, and Checkout makes the booking from an order token. The steps up to
 * CommitBook need an open hotel token; Checkout checks the signature of a reservation session
 * instead.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  bookHotelSchema,
  type CommittedHotelOrder,
  type HotelCheckoutResult,
  hotelCheckoutSchema,
  preBookSchema,
} from '../../contract/hotel.ts';
import { instantText } from '../frame/days.ts';
import { Refusal } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { refusal, success, unauthorized } from '../hotels/envelope.ts';
import { costOf } from '../reservations/booking.ts';
import type { World } from '../world.ts';

/**
 * Shared by two calls, since a room can sell out before it is put in the cart as well as before
 * its order is committed.
 */
const soldOut = 'This room has just been sold out. Please choose another one.';
const commitSchema = z.strictObject({ hotelToken: z.string(), orderHash: z.string() });

/** The hotel calls from the chosen room to a booking that can be paid. */
export default function hotelsController({ reservations, hotelDesk, roomOrders }: World): Hono {
  const hotels = new Hono().basePath('/api/hotels');

  hotels.post('/PreBook', json(preBookSchema), (context) => {
    const { HotelToken, HotelId, RoomId, RateCode, StartDate, Night, Room } = context.req.valid('json');
    if (!hotelDesk.isOpen(HotelToken)) return context.json(unauthorized);
    const stay = { checkIn: StartDate, nights: Night, rooms: Room };
    // The offer is found anew from the ids, the rate code and the stay, so no price is taken from
    // the request.
    const offer = hotelDesk.find(HotelId, RoomId, RateCode, stay);
    if (!offer) return context.json(refusal('NOT_FOUND', 'The hotel has no such room.'));
    if (offer.isSoldOut) return context.json(refusal('SOLD_OUT', soldOut));
    return context.json(success({ cartId: roomOrders.keep(offer) }));
  });

  hotels.post('/Book', json(bookHotelSchema), (context) => {
    const { HotelToken, CartId, ContactPerson, Traveller } = context.req.valid('json');
    if (!hotelDesk.isOpen(HotelToken)) return context.json(unauthorized);
    // Flattens both people into four names, so one test finds a blank in either; a name of spaces
    // counts as blank. The names are just checked here and not passed to the order: those for the
    // booking come with Checkout.
    const names = [ContactPerson, Traveller].flatMap(({ FirstName, LastName }) => [FirstName, LastName]);
    if (names.some((name) => !name.trim()))
      return context.json(refusal('INVALID_GUEST', 'Please give the first and last name of the guest.'));
    // Without an order, the caller gets a refusal that asks for a new choice of room, so it has to
    // start again at PreBook.
    const order = roomOrders.place(CartId);
    return context.json(
      order
        ? success(order)
        : refusal('CART_EXPIRED', 'The price of this room has changed. Please choose it again.'),
    );
  });

  hotels.get('/CommitBook', query(commitSchema), (context) => {
    const { hotelToken, orderHash } = context.req.valid('query');
    // This call reports failures by HTTP status: a closed token throws 400 with the same envelope
    // that PreBook and Book send as an ordinary answer.
    if (!hotelDesk.isOpen(hotelToken)) throw new Refusal(400, unauthorized);
    const order = roomOrders.commit(orderHash);
    // commit() returns a word if it fails and the order otherwise. Once both words are ruled out,
    // TypeScript knows that the rest is an order, which the destructuring below needs.
    if (order === 'unknown') throw new Refusal(400, { message: 'The hotel knows no such order.' });
    if (order === 'soldOut') throw new Refusal(409, { message: soldOut });
    const { id, token, total } = order;
    return context.json({ token, myorder: { order_id: id, total } } satisfies CommittedHotelOrder);
  });

  hotels.post('/Checkout', json(hotelCheckoutSchema), (context) => {
    const { NavitaireToken, OrderToken, Contact, Guest } = context.req.valid('json');
    // Comes before the check-out, so a signature that is refused leaves the order as it was.
    reservations.check(NavitaireToken);
    // Put together from two people: title and name are the guest's, mail and phone those of the
    // contact. Area code and number are joined as text without a separator, so `62` and `812` give
    // `62812`.
    const contact = {
      title: Guest.Title ?? '',
      firstName: Guest.FirstName,
      lastName: Guest.LastName,
      email: Contact.Email,
      phone: Contact.AreaCode + Contact.Phone,
    };
    const booking = roomOrders.checkOut(OrderToken, contact, NavitaireToken);
    // The `!` relies on checkOut() returning a booking whose holdUntil is set. A change that
    // leaves it out wouldn't be noticed by the compiler here.
    return context.json({
      bookingCode: booking.code,
      grand_total: costOf(booking),
      detail: { order_expire_datetime: instantText(booking.holdUntil!) },
    } satisfies HotelCheckoutResult);
  });

  return hotels;
}
