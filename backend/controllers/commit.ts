/*
 * Turns the booking of a session into a held one and handles what goes with it: extras, comments
 * and the voucher mail. Commits and sales of extras run inside reservations.edit(), which gets the
 * session's signature and the record locator of the request, and both end in hold(), which builds
 * their common answer. The commit addresses share one handler and differ in whether the balance
 * must be paid first.
 */
import { type Context, Hono } from 'hono';
import { ssrSellSchema } from '../../contract/addons.ts';
import {
  type BookingCommitResponse,
  bookingCommitSchema,
  bookingCommentSchema,
  voucherMailSchema,
} from '../../contract/commit.ts';
import { rupiah } from '../frame/money.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import { holdMail } from '../payments/mails.ts';
import { checkCounts } from '../payments/party.ts';
import { type Booking, balanceOf, costOf, keyOf, milesOf } from '../reservations/booking.ts';
import type { World } from '../world.ts';
import { sell } from './shared/counter.ts';
import { done } from './shared/done.ts';

const commitCalls = {
  '/booking/BookingCommitPWA': { mustBePaid: false },
  '/booking/BookingCommitPWAB2C': { mustBePaid: false },
  '/payment/BookingCommitSendEticket': { mustBePaid: true },
};

export default function commitController(world: World): Hono {
  const { reservations, identity, mailbox, miles, till } = world;
  const commit = new Hono().basePath('/api');

  for (const [path, { mustBePaid }] of Object.entries(commitCalls))
    commit.post(path, json(bookingCommitSchema), (context) => {
      const request = context.req.valid('json');
      const checkAndHold = (booking: Booking) => {
        // The checks run before hold(), so a refused request doesn't reach the till.
        checkJourneys(booking, request.JourneyKey);
        // A request without RecordLocator counts as a first commit, so it is refused once the
        // booking has a code. A caller that means to commit again has to name the locator.
        if (booking.code && !request.RecordLocator)
          refuse(400, `These flights are booked already, as ${booking.code}.`);
        checkCounts(booking, request);
        // Redeem can be present without RedeemMiles, hence the test for the key and not just for
        // the object.
        if (request.Source === 'MANAGE' && request.Redeem && 'RedeemMiles' in request.Redeem)
          refuse(400, 'This booking has redeemed its miles already.');
        // A balance of exactly 0 passes, and so does one below it; the refusal names the amount
        // that is still open.
        if (mustBePaid && balanceOf(booking) > 0)
          refuse(400, `No ticket is issued while ${rupiah(balanceOf(booking))} is to pay.`);
        return hold(context, booking);
      };
      return context.json(reservations.edit(request.Signature, checkAndHold, request.RecordLocator));
    });

  commit.post('/booking/SellSsrWithRecordLocator', json(ssrSellSchema), (context) => {
    const sale = context.req.valid('json');
    const sellAndHold = (booking: Booking) => {
      // The sale comes first, so that the balance and the cost in the answer of hold() include the
      // extras just sold.
      sell(world, context, booking, sale);
      return hold(context, booking);
    };
    return context.json(reservations.edit(sale.Signature, sellAndHold, sale.RecordLocator));
  });

  commit.post('/booking/AddComment', json(bookingCommentSchema), (context) => {
    const { Signature, RecordLocator, Comments } = context.req.valid('json');
    // The signature is just checked here and in the call below. The booking itself is found by the
    // locator in the request, not through the session.
    reservations.check(Signature);
    if (!Comments.length) refuse(400, 'Comments: must not be empty');
    // A repeated payment sends its comments again.
    reservations.amend(RecordLocator, ({ comments }) =>
      comments.push(...Comments.filter((comment) => !comments.includes(comment))),
    );
    return context.json(done);
  });

  commit.post('/common/SendEmailVoucher', json(voucherMailSchema), (context) => {
    const { Signature, PNR, NoVoucher } = context.req.valid('json');
    reservations.check(Signature);
    mailbox.send(holdMail(reservations.find(PNR), originOf(context), NoVoucher));
    return context.json(done);
  });

  // Stores the booking through the till and reports its code, balance and cost. The answer is put
  // together after the till's call, so it shows the booking as the till leaves it. Its callers run
  // it inside reservations.edit(), on the booking they are given there.
  function hold(context: Context, booking: Booking): BookingCommitResponse {
    if (!booking.contact) refuse(400, 'Please fill in the passengers first.');
    // Without a code, the booking is being held for the first time: now its owner is set, and its
    // miles are checked against what the member has left. Later holds skip this block, so a change
    // made by somebody else doesn't change the owner. Without a member, the owner is empty.
    if (!booking.code) {
      const member = identity.member(context);
      booking.owner = member?.id ?? '';
      if (booking.miles && milesOf(booking) > miles.left(member, booking.miles.programme))
        refuse(400, 'You do not have enough miles for these flights.');
    }
    till.hold(booking, originOf(context));
    return {
      bookingUpdateResponseData: {
        success: {
          recordLocator: booking.code,
          pnrAmount: { balanceDue: balanceOf(booking), totalCost: costOf(booking) },
        },
      },
    };
  }

  return commit;
}

/**
 * Refuses a hold for other journeys than the session's: the traveller would pay for flights that the screen
 * doesn't show. A hold names the first two journeys, or none if its caller doesn't know them.
 */
function checkJourneys({ journeys }: Booking, named: readonly string[]): void {
  // With the journeys A, B and C in the session, the text to match is `A.B`. A request that names
  // A and B passes, B and A is refused since the order counts, and an empty list skips the check.
  const own = journeys.slice(0, 2).map(keyOf);
  if (named.length && named.join('.') !== own.join('.'))
    refuse(400, 'The session holds other flights than these.');
}
