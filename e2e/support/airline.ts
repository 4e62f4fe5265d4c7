import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';
import { expect } from '@playwright/test';
import { readConfig } from '../../config/read.ts';
import type { Booking, BookingRecord } from '../../contract/reservation.ts';
import type { TokenAnswer } from '../../contract/token.ts';
import type { DemoBooking } from '../../backend/demo/bookings.ts';
import type { DemoName } from '../../backend/demo/trips.ts';
import type { Fault } from '../../backend/frame/faults.ts';
import type { Mail } from '../../backend/identity/mailbox.ts';

/** A local airline of its own, with the built app, as `npm start` runs it. */
export class Airline {
  readonly address: string;
  readonly #process: ChildProcess;

  constructor(address: string, process: ChildProcess) {
    this.address = address;
    this.#process = process;
  }

  static async start(settings: NodeJS.ProcessEnv = {}): Promise<Airline> {
    const server = spawn(process.execPath, ['backend/main.ts'], {
      env: { ...process.env, PORT: '0', NAVIRA_FAULTS: '1', ...settings },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    for await (const line of createInterface(server.stdout)) {
      const address = /^Navira is at (\S+)/.exec(line)?.[1];
      if (!address) continue;
      // Discards the rest of the output, since a full pipe would stop the airline.
      server.stdout.resume();
      return new Airline(address, server);
    }
    throw new Error('The airline did not start');
  }

  async end(): Promise<void> {
    this.#process.kill();
    await once(this.#process, 'exit');
  }

  /** Resets the airline. `now` sets its first day, from which its demo bookings are dated. */
  restart(now?: string): Promise<void> {
    return this.#control('restart', { now });
  }

  /** Sets the airline's time, which runs on from there. `skipTo` also sets the browser's. */
  setClock(now: string): Promise<void> {
    return this.#control('clock', { now });
  }

  /** Lets the next requests to matching addresses go wrong. */
  fail(fault: Fault): Promise<void> {
    return this.#control('faults', fault);
  }

  mend(): Promise<void> {
    return this.#control('mend');
  }

  /** The code and the last name of a demo booking. */
  async booking(name: DemoName): Promise<DemoBooking> {
    const answer = await fetch(new URL(`/demo/bookings/${name}`, this.address));
    if (!answer.ok) throw new Error(`There is no demo booking "${name}"`);
    return (await answer.json()) as DemoBooking;
  }

  /** Opens a guest's session for calls that don't come from the app, and resolves to its token. */
  async guestToken(): Promise<string> {
    const { b2cUname, b2cPwd, clientId, clientSercret } = readConfig();
    const answer = await fetch(new URL('/oauth/token', this.address), {
      method: 'POST',
      body: new URLSearchParams({
        ...{ username: b2cUname, password: b2cPwd, grant_type: 'password' },
        ...{ client_id: clientId, client_secret: clientSercret },
      }),
    });
    return ((await answer.json()) as TokenAnswer).access_token;
  }

  /** Makes a call as a guest: a GET, or a POST of a record. */
  async ask<T>(path: string, record?: object): Promise<T> {
    const answer = await fetch(new URL(path, this.address), {
      method: record ? 'POST' : 'GET',
      headers: { Authorization: `Bearer ${await this.guestToken()}`, 'Content-Type': 'application/json' },
      body: record && JSON.stringify(record),
    });
    if (!answer.ok) throw new Error(`The airline answers ${path} with ${answer.status}`);
    return (await answer.json()) as T;
  }

  /** A booking as the airline has it. */
  async find(RecordLocator: string): Promise<Booking> {
    const lookup = { RecordLocator, Signature: '' };
    const path = '/api/booking/GetBookingByRecordLocatorForB2c';
    return (await this.ask<BookingRecord>(path, lookup)).bookingInfo.booking;
  }

  /** The newest mail to somebody, as soon as there is one. */
  async mailTo(address: string): Promise<Mail> {
    let mail: Mail | null = null;
    await expect(async () => {
      const answer = await fetch(
        new URL(`/test-controls/mails/${encodeURIComponent(address)}`, this.address),
      );
      mail = (await answer.json()) as Mail | null;
      expect(mail, `a mail to ${address}`).not.toBeNull();
    }).toPass({ timeout: 10_000 });
    return mail!;
  }

  /** Pays what a booking owes, as its traveller would at an ATM or in a store. */
  async payAtCashier(bookingCode: string): Promise<void> {
    const answer = await fetch(new URL(`/gateway/cashier/${bookingCode}`, this.address), { method: 'POST' });
    if (!answer.ok) throw new Error(`The cashier takes no money for ${bookingCode}`);
  }

  async #control(name: string, order: object = {}): Promise<void> {
    const answer = await fetch(new URL(`/test-controls/${name}`, this.address), {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(order),
    });
    if (!answer.ok) throw new Error(`The airline refuses "${name}": ${await answer.text()}`);
  }
}
