import type { Context } from 'hono';
import { refuse } from '../frame/refusal.ts';
import type { MilesPayment } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import type { World } from '../world.ts';
import { AccountDesk } from './account-desk.ts';
import { type Account, Accounts } from './accounts.ts';
import { HalcyraMiles } from './halcyra-miles.ts';
import { type Result, result } from './results.ts';
import { isPassword } from './secrets.ts';
import { seed } from './seed.ts';
import { type Session, Sessions } from './sessions.ts';

/**
 * Who is asking. Pages open before the guest's sign-in has answered, and the app signs everybody out on a
 * 401: so a call that anybody may make never asks, or takes "nobody" for an answer.
 */
export class Identity {
  readonly accounts = new Accounts();
  readonly halcyraMiles = new HalcyraMiles();
  readonly sessions: Sessions;
  readonly desk: AccountDesk;
  readonly #reservations: Reservations;

  constructor(world: World) {
    const { clock, mailbox, reservations } = world;
    const { accounts, halcyraMiles } = this;
    this.#reservations = reservations;
    this.sessions = new Sessions(clock, reservations);
    this.desk = new AccountDesk({ accounts, halcyraMiles, sessions: this.sessions, mailbox, clock });
    seed(world, accounts, halcyraMiles);
  }

  /** Opens a session, or says why not. */
  signIn(email: string, password: string): Session | Result {
    const account = this.accounts.find(email);
    if (!account || !isPassword(password, account.password)) return result.wrongUserOrPassword;
    return account.active ? this.sessions.open(account) : result.signInInactive;
  }

  /** What is left on a member's card: a booking holds the miles that pay for it. */
  milesLeft(member: Account | undefined, programme: MilesPayment['programme']): number {
    const card = member?.[programme];
    return card ? card.awardMiles - this.#reservations.milesHeld(member.id, programme) : 0;
  }

  /** A member's or a guest's session; nothing for a request without a token, 401 for a token that has ended. */
  session(context: Context): Session | undefined {
    const token = /^Bearer +(\S+)$/i.exec(context.req.header('Authorization') ?? '')?.[1];
    if (!token) return undefined;
    return this.sessions.find(token) ?? refuse(401, 'The session has ended', 401);
  }

  /** The member who asks; nothing for a guest. */
  member(context: Context): Account | undefined {
    const account = this.session(context)?.account;
    return account?.guest ? undefined : account;
  }

  /** For calls that only a member can make: 401 for everybody else. */
  memberSession(context: Context): Session {
    const session = this.session(context);
    return session && !session.account.guest ? session : refuse(401, 'Only a member can ask this', 401);
  }
}
