import type { HalcyraMilesMembership } from '../../contract/account.ts';
import type { Person } from './profile.ts';
import type { PasswordHash } from './secrets.ts';

export interface HalcyraMember {
  person: Person;
  password: PasswordHash;
  /** False until the member has activated the account there, which the airline can't do. */
  active: boolean;
  card: HalcyraMilesMembership;
}

/** The parent group's frequent-flyer programme. Some of its members have no account with the airline. */
export class HalcyraMiles {
  readonly #members: HalcyraMember[] = [];

  add(member: HalcyraMember): void {
    this.#members.push(member);
  }

  find(email: string): HalcyraMember | undefined {
    const wanted = email.trim().toLowerCase();
    return this.#members.find(({ person }) => person.email.toLowerCase() === wanted);
  }
}
