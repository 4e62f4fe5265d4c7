import { type Clock, hour } from '../frame/clock.ts';
import { type Day, dayOf, dayText, weekday } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { newToken } from '../frame/tokens.ts';
import { findHotel, type Hotel, thousands } from './houses.ts';
import { type Rate, rates, type RoomType, roomsOf } from './rooms.ts';

/** Which nights, and how many rooms of a kind. */
export interface Stay {
  /** "YYYY-MM-DD". */
  checkIn: string;
  nights: number;
  rooms: number;
}

/** A kind of room at one of its rates, for a stay. */
export interface Offer {
  hotel: Hotel;
  room: RoomType;
  rate: Rate;
  stay: Stay;
  /** Rupiah, tax included. */
  perNight: number;
  /** For all nights and rooms. */
  total: number;
  isSoldOut: boolean;
}

const sessionLifetime = 2 * hour;

/** The hotel partner: its sessions, its hotels' offers for a stay, and the rooms that it has sold. */
export class HotelDesk {
  readonly #clock: Clock;
  /** When each session expires. */
  readonly #sessions = new Map<string, number>();
  readonly #sales: { offer: Offer; stands: () => boolean }[] = [];

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  openSession(): string {
    const token = newToken();
    this.#sessions.set(token, this.#clock.now().getTime() + sessionLifetime);
    return token;
  }

  isOpen(token: string): boolean {
    return (this.#sessions.get(token) ?? 0) > this.#clock.now().getTime();
  }

  /** From the cheapest up. */
  offers(hotel: Hotel, stay: Stay): Offer[] {
    return roomsOf(hotel)
      .flatMap((room) => rates.map((rate) => this.#offer(hotel, room, rate, stay)))
      .toSorted((one, other) => one.perNight - other.perNight);
  }

  find(hotelId: string | number, roomId: string, rateCode: string, stay: Stay): Offer | undefined {
    const hotel = findHotel(hotelId);
    const offers = hotel ? this.offers(hotel, stay) : [];
    return offers.find(({ room, rate }) => room.id === roomId && rate.code === rateCode);
  }

  /** Counts the rooms of an order as sold for as long as `stands` returns true. */
  take(offer: Offer, stands = () => true): void {
    this.#sales.push({ offer, stands });
  }

  #offer(hotel: Hotel, room: RoomType, rate: Rate, stay: Stay): Offer {
    const nights = nightsOf(stay);
    const sum = nights.reduce((total, night) => total + priceOn(hotel, night), 0);
    const perNight = thousands((sum / nights.length) * room.price * rate.price);
    const total = perNight * stay.nights * stay.rooms;
    const isSoldOut = nights.some((night) => this.#free(hotel, room, night) < stay.rooms);
    return { hotel, room, rate, stay, perNight, total, isSoldOut };
  }

  #free(hotel: Hotel, room: RoomType, night: Day): number {
    if (hotel.isAlwaysFull) return 0;
    // Other guests take a few rooms on most nights, and now and then all of them.
    const random = new Random(`${hotel.id} ${room.id} ${night}`);
    const others = random.between(0, 9) ? random.between(0, room.count / 2) : room.count;
    const sold = this.#sales
      .filter(({ offer }) => offer.hotel === hotel && offer.room === room)
      .filter(({ offer, stands }) => nightsOf(offer.stay).includes(night) && stands())
      .reduce((rooms, { offer }) => rooms + offer.stay.rooms, 0);
    return room.count - others - sold;
  }
}

function nightsOf({ checkIn, nights }: Stay): Day[] {
  return Array.from({ length: nights }, (_, index) => dayOf(checkIn) + index);
}

/** Weekends cost more, and so do the school holidays and the turn of the year. */
function priceOn(hotel: Hotel, night: Day): number {
  const isWeekend = [5, 6].includes(weekday(night));
  const date = dayText(night).slice(5);
  const isSeason = (date >= '06-20' && date <= '07-15') || date >= '12-20' || date <= '01-03';
  const mood = new Random(`${hotel.id} ${night}`).between(95, 108) / 100;
  return hotel.price * mood * (isWeekend ? 1.12 : 1) * (isSeason ? 1.25 : 1);
}
