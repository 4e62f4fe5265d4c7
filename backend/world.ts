import type { AppConfig } from '../config/schema.ts';
import { FareDesk } from './fares/fare-desk.ts';
import { Inventory } from './fares/inventory.ts';
import { Clock } from './frame/clock.ts';
import { HotelDesk } from './hotels/hotel-desk.ts';
import { Identity } from './identity/identity.ts';
import { Mailbox } from './identity/mailbox.ts';
import { MilesBook } from './loyalty/miles-book.ts';
import { Timetable } from './network/timetable.ts';
import { CreditFiles } from './payments/credit-files.ts';
import { Gateway } from './payments/gateway.ts';
import { Orders } from './payments/orders.ts';
import { RoomOrders } from './payments/room-orders.ts';
import { Till } from './payments/till.ts';
import { Vouchers } from './payments/vouchers.ts';
import { Reservations } from './reservations/reservations.ts';
import { Community } from './sport/community.ts';

export interface AirlineOptions {
  /** The app's configuration, which contains the credentials that the airline accepts. */
  config: AppConfig;
  /** Prints mails, bookings that wait for payment, and requests that the airline can't answer. */
  print?: (line: string) => void;
  /** Multiplies the number of flights. With 30, a busy route has more than 300 a day. */
  traffic?: number;
  /** The instant at which the airline opens; its time runs on from there. */
  now?: Date | string;
  /** Whether demo bookings can be requested by their names, as the gallery and the tests do. */
  tellsDemoBookings?: boolean;
}

/**
 * The parts of the airline that several subjects share. Controllers get all of them. What only one subject
 * needs is kept in its controller.
 */
export type World = Readonly<ReturnType<typeof createWorld>>;

/** Creates an airline without customers. Each part gets only those other parts that it needs. */
export function createWorld({ config, print = () => {}, traffic, now }: AirlineOptions) {
  const clock = new Clock();
  if (now) clock.set(now);
  const timetable = new Timetable(traffic);
  const inventory = new Inventory(clock);
  const fares = new FareDesk(clock, timetable, inventory);
  const reservations = new Reservations(clock, inventory);
  const mailbox = new Mailbox(print);
  const identity = new Identity(clock, mailbox, () => reservations.open());
  const miles = new MilesBook(reservations);
  const till = new Till(reservations, mailbox, print);
  const vouchers = new Vouchers(reservations, mailbox);
  const credit = new CreditFiles(reservations);
  const gateway = new Gateway(reservations, till);
  const orders = new Orders(reservations);
  const hotelDesk = new HotelDesk(clock);
  const roomOrders = new RoomOrders(hotelDesk, orders, clock);
  const community = new Community(reservations, orders);
  const payments = { till, vouchers, credit, gateway, orders };
  return {
    config,
    print,
    clock,
    timetable,
    inventory,
    fares,
    reservations,
    mailbox,
    identity,
    miles,
    hotelDesk,
    roomOrders,
    community,
    ...payments,
  };
}
