import { Hono } from 'hono';
import { type HotelCheckoutResult, hotelCheckoutSchema } from '../../contract/hotel.ts';
import { instantText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { costOf } from '../reservations/booking.ts';
import type { World } from '../world.ts';

export default function hotelsController({ reservations, orders }: World): Hono {
  const hotels = new Hono().basePath('/api/hotels');

  hotels.post('/Checkout', json(hotelCheckoutSchema), (context) => {
    const { NavitaireToken, OrderToken, Contact, Guest } = context.req.valid('json');
    reservations.check(NavitaireToken);
    const room = orders.rooms.get(OrderToken) ?? refuse(400, 'The hotel knows no such order.');
    const id = `room ${OrderToken} ${room.isSample ? NavitaireToken : ''}`;
    const contact = {
      title: Guest.Title ?? '',
      firstName: Guest.FirstName,
      lastName: Guest.LastName,
      email: Contact.Email,
      phone: Contact.AreaCode + Contact.Phone,
    };
    const booking =
      orders.earlier(id) ??
      orders.book({ id, feeCode: 'CHT', title: room.hotel, price: room.total, contact });
    return context.json({
      bookingCode: booking.code,
      grand_total: costOf(booking),
      detail: { order_expire_datetime: instantText(booking.holdUntil!) },
    } satisfies HotelCheckoutResult);
  });

  return hotels;
}
