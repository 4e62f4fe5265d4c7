import { type Context, Hono } from 'hono';
import {
  type BookingCommitResponse,
  type CreditShell,
  bookingCommitSchema,
  bookingCommentSchema,
  creditShellSchema,
  voucherMailSchema,
} from '../../contract/commit.ts';
import { ssrSellSchema } from '../../contract/addons.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import { milesLeft } from '../loyalty/miles.ts';
import { type Booking, balanceOf, costOf, milesOf } from '../reservations/booking.ts';
import { sellServices } from '../reservations/services.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** Money that the airline owes a member, from a booking given back. */
const credits: Record<string, number> = { 'budi@skyvale.test': 350_000 };

export default function commitController({ reservations, identity, mailbox }: World): Hono {
  const commit = new Hono().basePath('/api');

  for (const path of ['/booking/BookingCommitPWA', '/booking/BookingCommitPWAB2C'])
    commit.post(path, json(bookingCommitSchema), (context) => {
      const { Signature, RecordLocator } = context.req.valid('json');
      return context.json(reservations.edit(Signature, (booking) => hold(context, booking), RecordLocator));
    });

  commit.post('/payment/BookingCommitSendEticket', json(bookingCommitSchema), (context) => {
    const { Signature, RecordLocator } = context.req.valid('json');
    const answer = reservations.edit(Signature, (booking) => hold(context, booking), RecordLocator);
    const booking = reservations.current(Signature);
    if (balanceOf(booking) <= 0)
      sendMail(context, booking, 'Your e-ticket', 'your ticket is issued. Have a good flight!');
    return context.json(answer);
  });

  commit.post('/booking/SellSsrWithRecordLocator', json(ssrSellSchema), (context) => {
    const { Signature, RecordLocator, ssrSegments } = context.req.valid('json');
    const sellAndHold = (booking: Booking) => {
      sellServices(booking, ssrSegments);
      return hold(context, booking);
    };
    return context.json(reservations.edit(Signature, sellAndHold, RecordLocator));
  });

  commit.post('/booking/AddComment', json(bookingCommentSchema), (context) => {
    const { Signature, RecordLocator, Comments } = context.req.valid('json');
    reservations.check(Signature);
    reservations.amend(RecordLocator, (booking) => booking.comments.push(...Comments));
    return context.json(done);
  });

  commit.post('/common/SendEmailVoucher', json(voucherMailSchema), (context) => {
    const { Signature, PNR, NoVoucher } = context.req.valid('json');
    reservations.check(Signature);
    const voucher = NoVoucher && ` Your voucher ${NoVoucher} is taken into account.`;
    sendMail(
      context,
      reservations.find(PNR),
      'Your booking is held',
      `please pay for your booking in time.${voucher}`,
    );
    return context.json(done);
  });

  commit.post('/account/RetrieveCreditShel', json(creditShellSchema), (context) => {
    const foreignAmount = credits[identity.member(context)?.profile.email ?? ''];
    return context.json(foreignAmount ? ({ account: { foreignAmount } } satisfies CreditShell) : null);
  });

  function hold(context: Context, booking: Booking): BookingCommitResponse {
    if (!booking.contact) refuse(400, 'Please fill in the passengers first.');
    if (!booking.code) {
      const member = identity.member(context);
      booking.owner = member?.id ?? '';
      if (booking.miles && milesOf(booking) > milesLeft(reservations, member, booking.miles.programme))
        refuse(400, 'You do not have enough miles for these flights.');
    }
    reservations.hold(booking);
    return {
      bookingUpdateResponseData: {
        success: {
          recordLocator: booking.code,
          pnrAmount: { balanceDue: balanceOf(booking), totalCost: costOf(booking) },
        },
      },
    };
  }

  function sendMail(
    context: Context,
    { code, contact, travellers }: Booking,
    subject: string,
    text: string,
  ): void {
    const lastName = encodeURIComponent(travellers[0]!.name.lastName);
    const link = `${originOf(context)}/public-itinerary?pnr=${code}&lastname=${lastName}`;
    mailbox.send({
      to: contact!.email,
      subject: `${subject}: ${code}`,
      text: `Dear ${contact!.firstName} ${contact!.lastName},\n\n${text}\n\n${link}\n\nSkyvale`,
      link,
    });
  }

  return commit;
}
