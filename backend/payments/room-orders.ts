import { type Clock, hour } from '../frame/clock.ts';
import { refuse } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import type { HotelDesk, Offer } from '../hotels/hotel-desk.ts';
import type { Booking, Contact } from '../reservations/booking.ts';
import type { Orders } from './orders.ts';

/** How long a cart keeps its price, and how long a binding order waits for its checkout. */
const lifetime = hour;

/** A room at the price at which it was found. */
interface Cart {
  offer: Offer;
  until: number;
}

/** A binding order. Its token is for the checkout. */
interface Committed {
  id: string;
  token: string;
  total: number;
}

/** The room of a binding order. */
interface Room {
  hotel: string;
  total: number;
  /** Whether the room is still reserved for the order, or is free again. */
  isToBeHad: () => boolean;
  /** Every session may check it out, each for a booking of its own. */
  isSample?: true;
}

/** Takes a room from the cart to a booking that can be paid. From the commit on, it is reserved. */
export class RoomOrders {
  readonly #desk: HotelDesk;
  readonly #orders: Orders;
  readonly #clock: Clock;
  readonly #carts = new Map<string, Cart>();
  readonly #placed = new Map<string, { offer: Offer; committed?: Committed }>();
  readonly #rooms = new Map<string, Room>();

  constructor(desk: HotelDesk, orders: Orders, clock: Clock) {
    this.#desk = desk;
    this.#orders = orders;
    this.#clock = clock;
  }

  /** Puts an offer into a new cart, and returns the cart's id. */
  keep(offer: Offer): string {
    const cart = newToken();
    this.#carts.set(cart, { offer, until: this.#now + lifetime });
    return cart;
  }

  /** Orders the room in a cart. Returns undefined for a cart that is unknown or has expired. */
  place(cart: string): { orderHash: string; price: number } | undefined {
    const kept = this.#carts.get(cart);
    if (!kept || kept.until < this.#now) return undefined;
    const orderHash = newToken();
    this.#placed.set(orderHash, { offer: kept.offer });
    return { orderHash, price: kept.offer.total };
  }

  /** Makes an order binding. A repeated call returns the same. */
  commit(orderHash: string): Committed | 'unknown' | 'soldOut' {
    const order = this.#placed.get(orderHash);
    if (!order) return 'unknown';
    if (order.committed) return order.committed;
    const { offer } = order;
    if (!this.#isFree(offer)) return 'soldOut';
    const token = newToken();
    const until = this.#now + lifetime;
    const isKept = () => this.#now < until || !!this.#orders.earlier(checkoutOf(token));
    this.#desk.take(offer, isKept);
    const isToBeHad = () => isKept() || this.#isFree(offer);
    this.#rooms.set(token, { hotel: offer.hotel.name, total: offer.total, isToBeHad });
    order.committed = { id: `HTL-${orderHash.slice(0, 8).toUpperCase()}`, token, total: offer.total };
    return order.committed;
  }

  /** An order that anybody may check out, to try the payment of a room. */
  addSample({ token, hotel, total }: Pick<Committed, 'token'> & Pick<Room, 'hotel' | 'total'>): void {
    this.#rooms.set(token, { hotel, total, isToBeHad: () => true, isSample: true });
  }

  /** The booking of a binding order. A repeat gets the same one, unless it has lapsed. */
  checkOut(token: string, contact: Contact, session: string): Booking {
    const room = this.#rooms.get(token) ?? refuse(400, 'The hotel knows no such order.');
    const id = checkoutOf(token, room.isSample ? session : '');
    const earlier = this.#orders.earlier(id);
    if (earlier) return earlier;
    if (!room.isToBeHad()) refuse(400, 'Somebody else has this room by now. Please choose another one.');
    return this.#orders.book({ id, feeCode: 'CHT', title: room.hotel, price: room.total, contact });
  }

  /** Reads the offer again, since others may have taken the last room in the meantime. */
  #isFree({ hotel, room, rate, stay }: Offer): boolean {
    return !this.#desk.find(hotel.id, room.id, rate.code, stay)!.isSoldOut;
  }

  get #now(): number {
    return this.#clock.now().getTime();
  }
}

function checkoutOf(token: string, session = ''): string {
  return `room ${token} ${session}`;
}
