import { type Context, Hono } from 'hono';
import {
  type MembershipOrderResponse,
  extendMembershipSchema,
  setMembershipSchema,
} from '../../contract/sport.ts';
import { json } from '../frame/validate.ts';
import { balanceOf, paymentCodeOf } from '../reservations/booking.ts';
import type { World } from '../world.ts';

/** The community's one programme. Rupiah for twelve months. */
const valeSport = { id: 1, price: 350_000, renewalPrice: 250_000 };

export default function sportController({ reservations, identity, orders }: World): Hono {
  const sport = new Hono().basePath('/api/pacely');

  sport.post('/SetMembership', json(setMembershipSchema), (context) => {
    const { signature, membership, user } = context.req.valid('json');
    reservations.check(signature);
    if (membership !== valeSport.id) return context.json(refused('There is no such programme.'));
    return context.json(order(context, user, 'ValeSport membership', valeSport.price));
  });

  sport.post('/ExtendMembership', json(extendMembershipSchema), (context) => {
    const { signature, IdUser } = context.req.valid('json');
    reservations.check(signature);
    return context.json(order(context, IdUser, 'ValeSport renewal', valeSport.renewalPrice));
  });

  /** An order that waits for its payment is not made a second time. */
  function order(context: Context, user: number, title: string, price: number): MembershipOrderResponse {
    const profile = identity.session(context)?.account.profile;
    if (!profile) return refused('Please sign in first.');
    const { email, firstName, lastName } = profile;
    const contact = { title: profile.title, firstName, lastName, email, phone: profile.phoneNumber };
    const id = `${title} ${user} ${email}`;
    const earlier = orders.earlier(id);
    const booking =
      earlier && balanceOf(earlier) > 0
        ? earlier
        : orders.book({ id, feeCode: 'CSP', title, price, contact });
    return { pnr: booking.code, numericLocator: paymentCodeOf(booking) };
  }

  return sport;
}

function refused(errormessage: string): MembershipOrderResponse {
  return { pnr: '', numericLocator: '', errormessage };
}
