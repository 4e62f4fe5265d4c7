import type {
  HalcyraMilesMembership,
  MemberProfile,
  PassengerAutofill,
  TrailMilesMembership,
} from '../../contract/account.ts';
import type { CorporateFamilyMember } from '../../contract/corporate.ts';
import type { PasswordHash } from './secrets.ts';

export interface Account {
  readonly id: string;
  readonly profile: MemberProfile;
  password: PasswordHash;
  /** False until its owner has followed the link in the activation mail. */
  active: boolean;
  /** Whether this is the account of all guests. The app signs in with it, but it belongs to nobody. */
  guest: boolean;
  customerNumber?: string;
  /** "ZV" for the airline's own customers, else their company's code. */
  organisation: string;
  /** Takes part in the airline's own programme. Undefined if that isn't known. */
  subscriber?: boolean;
  /** Who enrolled the member: "ZV" for the airline. */
  enrolledBy?: string;
  trailMiles?: TrailMilesMembership;
  halcyraMiles?: HalcyraMilesMembership;
  /** The documents that the member last saved for the next booking. */
  savedDocuments?: Pick<PassengerAutofill, 'identityType' | 'identityNo' | 'vaccine'>;
  /** In Base64. */
  picture?: string;
  corporate?: CorporateFamilyMember['items'];
}

export class Accounts {
  readonly #accounts: Account[] = [];

  add(details: Pick<Account, 'profile' | 'password'> & Partial<Account>): Account {
    const number = 100_001 + this.#accounts.length;
    const account: Account = {
      id: String(number),
      active: true,
      guest: false,
      customerNumber: `7${number}`,
      organisation: 'ZV',
      subscriber: true,
      enrolledBy: 'ZV',
      ...details,
    };
    this.#accounts.push(account);
    return account;
  }

  find(email: string): Account | undefined {
    const wanted = email.trim().toLowerCase();
    return this.#accounts.find(({ profile }) => profile.email.toLowerCase() === wanted);
  }

  byId(id: string): Account | undefined {
    return this.#accounts.find((account) => account.id === id);
  }
}
