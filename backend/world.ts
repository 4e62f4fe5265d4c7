import type { AppConfig } from '../config/schema.ts';
import { Clock } from './frame/clock.ts';
import { Identity } from './identity/identity.ts';
import { Mailbox } from './identity/mailbox.ts';
import { Reservations } from './reservations/reservations.ts';

export interface AirlineOptions {
  /** The app's configuration: the airline expects just the credentials that its own app holds. */
  config: AppConfig;
  /** Where the airline tells its operator about mails, vouchers and requests it can't answer. */
  print?: (line: string) => void;
}

/** Everything the airline knows and remembers; controllers get it whole and use what they need. */
export class World {
  readonly config: AppConfig;
  readonly print: (line: string) => void;
  readonly clock = new Clock();
  readonly reservations = new Reservations(this.clock);
  readonly mailbox: Mailbox;
  readonly identity: Identity;

  constructor({ config, print = () => {} }: AirlineOptions) {
    this.config = config;
    this.print = print;
    this.mailbox = new Mailbox(print);
    this.identity = new Identity(this);
  }
}
