import type { Context } from 'hono';
import type { Clock } from '../frame/clock.ts';
import { refuse } from '../frame/refusal.ts';
import { AccountDesk } from './account-desk.ts';
import { type Account, Accounts } from './accounts.ts';
import { type HalcyraMember, HalcyraMiles } from './halcyra-miles.ts';
import type { Mailbox } from './mailbox.ts';
import { type Result, result } from './results.ts';
import { isPassword } from './secrets.ts';
import { type Session, Sessions } from './sessions.ts';

/** Tells who has sent a request. `sessionCheck` has already refused invalid tokens. */
export class Identity {
  readonly accounts = new Accounts();
  readonly halcyraMiles = new HalcyraMiles();
  readonly sessions: Sessions;
  readonly desk: AccountDesk;

  /** Every sign-in comes with a session of the reservation system: `newSignature` opens one. */
  constructor(clock: Clock, mailbox: Mailbox, newSignature: () => string) {
    const { accounts, halcyraMiles } = this;
    this.sessions = new Sessions(clock, newSignature);
    this.desk = new AccountDesk({ accounts, halcyraMiles, sessions: this.sessions, mailbox, clock });
  }

  /** Opens a session, or returns why it can't. */
  signIn(email: string, password: string): Session | Result {
    const account = this.accounts.find(email);
    if (!account || !isPassword(password, account.password)) return result.wrongUserOrPassword;
    return account.active ? this.sessions.open(account) : result.signInInactive;
  }

  /** A member's or a guest's session; nothing for a token that is missing, unknown or has ended. */
  session(context: Context): Session | undefined {
    return this.sessions.find(tokenOf(context));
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

  /** The signed-in member's record in the parent group's programme. */
  halcyraMember(context: Context): HalcyraMember | undefined {
    return this.halcyraMiles.find(this.memberSession(context).account.profile.email);
  }
}

/** Returns the bearer token of a request, or an empty text. */
function tokenOf(context: Context): string {
  return /^Bearer +(\S+)$/i.exec(context.req.header('Authorization') ?? '')?.[1] ?? '';
}
