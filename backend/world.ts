import type { AppConfig } from '../config/schema.ts';
import { FareDesk } from './fares/fare-desk.ts';
import { Inventory } from './fares/inventory.ts';
import { Clock } from './frame/clock.ts';
import { Identity } from './identity/identity.ts';
import { Mailbox } from './identity/mailbox.ts';
import { Timetable } from './network/timetable.ts';
import { type DemoBooking, bookDemoTrips } from './reservations/demo-bookings.ts';
import { Reservations } from './reservations/reservations.ts';

export interface AirlineOptions {
  /** The app's configuration: the airline expects just the credentials that its own app holds. */
  config: AppConfig;
  /** Where the airline tells its operator about mails, vouchers and requests it can't answer. */
  print?: (line: string) => void;
  /** How many times the usual flights a day: 30 gives a big route a list of 300 journeys. */
  traffic?: number;
}

/** Everything the airline knows and remembers; controllers get it whole and use what they need. */
export class World {
  readonly config: AppConfig;
  readonly print: (line: string) => void;
  readonly clock = new Clock();
  readonly timetable: Timetable;
  readonly fares: FareDesk;
  readonly reservations: Reservations;
  readonly mailbox: Mailbox;
  readonly identity: Identity;
  readonly demoBookings: readonly DemoBooking[];

  constructor({ config, print = () => {}, traffic }: AirlineOptions) {
    this.config = config;
    this.print = print;
    const inventory = new Inventory(this.clock);
    this.timetable = new Timetable(traffic);
    this.fares = new FareDesk(this.clock, this.timetable, inventory);
    this.reservations = new Reservations(this.clock, inventory);
    this.mailbox = new Mailbox(print);
    this.identity = new Identity(this);
    this.demoBookings = bookDemoTrips(this);
  }
}
