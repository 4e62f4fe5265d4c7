import type {
  MembershipOrderResponse,
  SportRegistrationRequest,
  SportUserDetails,
} from '../../contract/sport.ts';
import { type Day, dayText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import type { Account } from '../identity/accounts.ts';
import { homeDay } from '../network/stations.ts';
import type { Orders } from '../payments/orders.ts';
import { type Booking, type Contact, balanceOf, paymentCodeOf } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import { picture } from '../frame/addresses.ts';
import { programme, sports } from './programme.ts';

type Registration = Pick<SportRegistrationRequest, 'email' | 'phone_number' | 'first_name' | 'last_name'>;

interface SportMember {
  pk: number;
  /** The airline's account. The e-mail address in `contact` is only where the community writes to. */
  account: string;
  contact: Contact;
  membership?: Membership;
  /** What the last order is for, until it is paid: a sport to join, or a renewal. */
  ordered?: { sport: number } | 'renewal';
}

interface Membership {
  id: number;
  sport: number;
  /** The last day; infinite for an honorary member. */
  expires: Day;
}

/** The members of ValeSport. A membership begins, or is extended, once its booking is paid. */
export class Community {
  readonly #members: SportMember[] = [];
  readonly #reservations: Reservations;
  readonly #orders: Orders;

  constructor(reservations: Reservations, orders: Orders) {
    this.#reservations = reservations;
    this.#orders = orders;
  }

  register(account: Account, form: Registration): number {
    const email = form.email.toLowerCase();
    if (this.#members.some((member) => member.account === account.id || member.contact.email === email))
      refuse(400, 'This e-mail address is registered already.');
    const { first_name: firstName, last_name: lastName, phone_number: phone } = form;
    const pk = this.#members.length + 1;
    const contact = { title: account.profile.title, firstName, lastName, email, phone };
    this.#members.push({ pk, account: account.id, contact });
    return pk;
  }

  /** Undefined for somebody who hasn't registered. */
  detailsOf(account: Account): SportUserDetails | undefined {
    const member = this.#members.find((one) => one.account === account.id);
    if (!member) return undefined;
    this.#settle(member);
    const { pk, membership } = member;
    if (!membership) return { pk, memberships: [] };
    const { id, sport, expires } = membership;
    const { name } = sports.find((one) => one.id === sport)!;
    const card = `<b>${programme.name}</b> ${name}`;
    return {
      pk,
      memberships: [
        {
          id,
          category: { id: sport, membership: programme.id, image: picture('card-valesport'), card },
          expiry_date: expires < Infinity ? dayText(expires) : undefined,
          is_active: this.#today() <= expires ? 1 : 0,
          membership_num: `VS${String(70_210_000 + pk)}`,
        },
      ],
    };
  }

  /** Orders a membership. A repeated order gets the same unpaid booking, for the sport chosen last. */
  join(pk: number, membership: number, sport: number): MembershipOrderResponse {
    const member = this.#member(pk);
    if (!member) return refused('The community has no such member.');
    if (membership !== programme.id) return refused('There is no such programme.');
    if (!sports.some(({ id }) => id === sport)) return refused('The programme has no such sport.');
    if (member.membership) return refused('The membership runs already.');
    const booking = this.#unpaid(member) ?? this.#book(member, 'membership', programme.price);
    member.ordered = { sport };
    return answer(booking);
  }

  renew(pk: number, membership: number): MembershipOrderResponse {
    const member = this.#member(pk);
    if (member?.membership?.id !== membership) return refused('The member has no such membership.');
    const booking = this.#unpaid(member) ?? this.#book(member, 'renewal', programme.renewal_price);
    member.ordered = 'renewal';
    return answer(booking);
  }

  /** The codes of the member's orders that can still be paid. */
  pending(account: Account): string[] {
    const member = this.#members.find((one) => one.account === account.id);
    const booking = member && this.#unpaid(member);
    return booking ? [booking.code] : [];
  }

  /** Moves the end of a membership, for the demo's members. */
  endIn(pk: number, days: number): void {
    this.#member(pk)!.membership!.expires = this.#today() + days;
  }

  #member(pk: number): SportMember | undefined {
    const member = this.#members.find((one) => one.pk === pk);
    if (member) this.#settle(member);
    return member;
  }

  /** Updates a membership if its order was paid. Checked on demand, since the gateway reports no payments. */
  #settle(member: SportMember): void {
    const { ordered } = member;
    const booking = ordered && this.#orders.earlier(idOf(member));
    if (booking && balanceOf(booking) <= 0) {
      const paid = homeDay(booking.payments.at(-1)!.at);
      if (ordered === 'renewal') member.membership!.expires += programme.period;
      else member.membership = { id: member.pk, sport: ordered.sport, expires: paid + programme.period };
      delete member.ordered;
    }
    // After the grace period, a membership can't be renewed: the member has to join again.
    const { membership } = member;
    if (membership && this.#today() > membership.expires + programme.grace_period && !this.#unpaid(member))
      delete member.membership;
  }

  #unpaid(member: SportMember): Booking | undefined {
    const booking = this.#orders.earlier(idOf(member));
    return booking && balanceOf(booking) > 0 ? booking : undefined;
  }

  #book(member: SportMember, what: string, price: number): Booking {
    const title = `${programme.name} ${what}`;
    return this.#orders.book({ id: idOf(member), feeCode: 'CSP', title, price, contact: member.contact });
  }

  #today(): Day {
    return homeDay(this.#reservations.now());
  }
}

const idOf = ({ pk }: SportMember) => `sport member ${pk}`;

function answer(booking: Booking): MembershipOrderResponse {
  return { pnr: booking.code, numericLocator: paymentCodeOf(booking) };
}

function refused(errormessage: string): MembershipOrderResponse {
  return { pnr: '', numericLocator: '', errormessage };
}
