/*
 * Leads an account from sign-up through activation to later changes of its password. A new account
 * is stored inactive and a token is mailed; the token must come back before the account becomes
 * active. Resets use the same token store under another purpose. Both ways of changing a password
 * end in one private method, which stores the new hash and ends sessions.
 */
import type {
  ChangePasswordRequest,
  EmailCheckResult,
  ResetConfirmationRequest,
  SimpleSignupRequest,
} from '../../contract/account.ts';
import type { Clock } from '../frame/clock.ts';
import type { Account, Accounts } from './accounts.ts';
import { trailMilesCard } from './cards.ts';
import type { HalcyraMiles } from './halcyra-miles.ts';
import type { Mailbox } from './mailbox.ts';
import { MailTokens } from './mail-tokens.ts';
import { activationMail, resetMail } from './mails.ts';
import { profileOf } from './profile.ts';
import { result, type Result } from './results.ts';
import { hashPassword, isPassword } from './secrets.ts';
import type { Session, Sessions } from './sessions.ts';

interface Books {
  accounts: Accounts;
  sessions: Sessions;
  halcyraMiles: HalcyraMiles;
  mailbox: Mailbox;
  clock: Clock;
}

/**
 * Opens and activates accounts, and changes their passwords. Most methods return a result code. `origin` is
 * that of the app, for the links in mails.
 */
export class AccountDesk {
  readonly #books: Books;
  readonly #tokens: MailTokens;

  constructor(books: Books) {
    this.#books = books;
    // The tokens run on the same clock as the rest, so moving that clock ages the links too.
    this.#tokens = new MailTokens(books.clock);
  }

  /**
   * The two codes are independent: an address can be unknown here and still belong to a partner
   * member.
   */
  check(email: string): EmailCheckResult {
    const account = this.#books.accounts.find(email);
    const partner = this.#books.halcyraMiles.find(email);
    return {
      accountCode: !account
        ? result.accountNotFound
        : account.active
          ? result.accountExists
          : result.accountInactive,
      loyaltyCode: partner ? result.partnerMemberExists : result.partnerMemberNotFound,
    };
  }

  register(form: SimpleSignupRequest, origin: string): Result {
    const { accounts, clock } = this.#books;
    if (accounts.find(form.email)) return result.accountExists;
    // The account is inactive until its mailed link is followed. Only subscribers get a card at
    // once.
    const account = accounts.add({
      profile: profileOf({
        email: form.email.trim(),
        title: form.Title,
        firstName: form.FirstName.trim(),
        lastName: form.LastName.trim(),
        gender: form.Gender,
        dob: form.Dob,
        phoneCode: form.PhoneNoCode,
        phoneNumber: form.PhoneNo,
      }),
      password: hashPassword(form.password),
      active: false,
      subscriber: form.IsSubscriber,
      trailMiles: form.IsSubscriber ? trailMilesCard(form.email, clock.now()) : undefined,
    });
    this.#sendActivation(account, origin);
    return result.created;
  }

  /** Opens an account for a member of the partner programme, who keeps that programme's password. */
  registerPartner(email: string, password: string, origin: string): Result {
    const member = this.#books.halcyraMiles.find(email);
    if (!member) return result.partnerMemberNotFound;
    // The password is checked before the two answers below, so only somebody who knows it learns
    // that the membership is inactive or the address already registered.
    if (!isPassword(password, member.password)) return result.partnerPasswordWrong;
    if (!member.active) return result.partnerMemberInactive;
    if (this.#books.accounts.find(email)) return result.partnerEmailRegistered;
    // The member's stored password is taken over as it is. Hashing it again would make the
    // member's own password fail at sign-in.
    const account = this.#books.accounts.add({
      profile: profileOf(member.person),
      password: member.password,
      active: false,
      subscriber: false,
      enrolledBy: 'HALCYRAMILES',
      halcyraMiles: member.card,
    });
    this.#sendActivation(account, origin);
    return result.created;
  }

  /**
   * Only an account that exists and still waits for activation gets another mail.
   */
  resendActivation(email: string, origin: string): Result {
    const account = this.#books.accounts.find(email);
    if (!account) return result.accountNotFound;
    if (account.active) return result.alreadyActive;
    this.#sendActivation(account, origin);
    return result.activationMailSent;
  }

  activate(userId: string, token: string): Result {
    const account = this.#books.accounts.byId(userId);
    if (!account) return result.activationUnknownUser;
    // This comes before the token check because the first use voids the token. A second click on
    // the link is thus told that the account is already active, not that activation failed.
    if (account.active) return result.activationAlreadyDone;
    if (!this.#tokens.isValid(token, account, 'activation')) return result.activationFailed;
    // The purpose has to match the one given when the token was issued, here and in the check
    // above.
    this.#tokens.void(account, 'activation');
    account.active = true;
    return result.activated;
  }

  /** True when a mail with a reset link went out. */
  sendResetLink(email: string, origin: string): boolean {
    const account = this.#books.accounts.find(email);
    // An unknown address, an inactive account and the shared guest account get the same false, and
    // no mail is sent.
    if (!account?.active || account.guest) return false;
    this.#books.mailbox.send(resetMail(account, origin, this.#tokens.issue(account, 'reset')));
    return true;
  }

  /** False for a link that is wrong, used or too old. */
  resetPassword({ UserId, Code, Password }: ResetConfirmationRequest): boolean {
    const account = this.#books.accounts.byId(UserId);
    if (!account || !this.#tokens.isValid(Code, account, 'reset')) return false;
    // Voiding the token makes the link work once only; a second try fails the check above.
    this.#tokens.void(account, 'reset');
    // No session is passed on, so a reset spares none and the user has to sign in again.
    this.#changePassword(account, Password);
    return true;
  }

  /** False when the old password is wrong. */
  changePassword(session: Session, { oldPassword, newPassword }: ChangePasswordRequest): boolean {
    // A wrong old password leaves both the stored password and the sessions untouched.
    if (!isPassword(oldPassword, session.account.password)) return false;
    this.#changePassword(session.account, newPassword, session);
    return true;
  }

  /** Signs out everybody who knew the old password, but for the session that made the change. */
  #changePassword(account: Account, password: string, session?: Session): void {
    // The account gets its new hash first, then its sessions end. `session` is the one to spare,
    // and is undefined after a reset.
    account.password = hashPassword(password);
    this.#books.sessions.end(account, session);
  }

  #sendActivation(account: Account, origin: string): void {
    this.#books.mailbox.send(activationMail(account, origin, this.#tokens.issue(account, 'activation')));
  }
}
