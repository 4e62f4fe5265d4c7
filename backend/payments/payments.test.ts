/*
 * Plays whole payments against an airline in memory: a payer holds a booking, starts a payment or
 * uses a voucher, and visits the pages that follow. The results are read from the payments of the
 * booking, the mailbox and the voucher's remaining value, so they cover what was really taken and
 * not just what a page says. Each test opens its own airline, whose clock moves when the test
 * advances it. Many steps depend on the ones before, since holds, bills and vouchers are kept in
 * that airline.
 */
import { describe, expect, it } from 'vitest';
import type { HotelCheckoutResult } from '../../contract/hotel.ts';
import type { PaymentGatewayResponse } from '../../contract/payment.ts';
import type { MembershipOrderResponse } from '../../contract/sport.ts';
import { demoRoomOrder, demoVouchers } from '../demo/funds.ts';
import { hour, minute } from '../frame/clock.ts';
import { byCard, oneAdult, paid, payer, visit } from '../testing/payer.ts';
import { airlineOnMonday } from '../testing/traveller.ts';

type Airline = ReturnType<typeof airlineOnMonday>;

/**
 * The tests need `part` to be worth less than the flight, so that something is left to pay, and
 * `whole` to cover the flight together with an extra.
 */
const { part, whole, personal, expired } = demoVouchers;

/**
 * Puts the answer to a started payment together as the address of its page. With `as const` the
 * names are checked as keys of `postData`.
 */
function linkOf({ callbackUrl, postData }: PaymentGatewayResponse): string {
  const fields = ['url', 'key', 'paymentId', 'bankCode', 'productCode', 'commCode'] as const;
  return `${callbackUrl}?${fields.map((field) => `${field}=${postData[field]}`).join('&')}`;
}

/**
 * Sends what the button on the gateway's bill page sends, which is the key alone.
 */
const confirm = (airline: Airline, { postData }: PaymentGatewayResponse) =>
  visit(airline, '/gateway/pay/gateway', { key: postData.key });
/**
 * Lists the whole mailbox, so comparing it also shows that no other mail went out.
 */
const subjects = ({ world }: Airline) => world.mailbox.mails.map(({ subject }) => subject);

describe('the gateway', () => {
  it('charges once, however many pages were opened and however often one is sent', async () => {
    const airline = airlineOnMonday();
    const dewi = await payer(airline);
    const { recordLocator } = await dewi.hold();
    // Both are started before anything is paid, so there are two open bills for the full price.
    const [first, second] = [await dewi.start(recordLocator), await dewi.start(recordLocator)];
    expect(await visit(airline, linkOf(first))).toContain(`Pay IDR ${dewi.total.toLocaleString('en-US')}`);
    // Opening the page has taken nothing yet.
    expect(paid(airline, recordLocator)).toEqual([]);

    // The repeat finds `isPaid` set on the first bill, so it gets the receipt again without a
    // second charge. The second bill is still unpaid itself, but its booking owes 0 by now, which
    // is its obstacle.
    expect(await confirm(airline, first)).toContain('Payment received');
    expect(await confirm(airline, first)).toContain('Payment received');
    expect(await confirm(airline, second)).toContain('is paid already');
    await expect(dewi.start(recordLocator)).rejects.toThrow('is paid already');
    // Another hold after the payment must add neither a payment nor a mail, which the two checks
    // below would show.
    await dewi.hold();

    expect(paid(airline, recordLocator)).toEqual([['Credit Card', dewi.total]]);
    expect(subjects(airline)).toEqual([`Your e-ticket: ${recordLocator}`]);
  });

  it('never charges another amount than its page showed', async () => {
    const airline = airlineOnMonday();
    const dewi = await payer(airline);
    const { recordLocator } = await dewi.hold();
    const before = await dewi.start(recordLocator);
    await dewi.payByVoucher(part.reference);

    // The old bill is for the full price, but the voucher has paid 250,000 of it. What is owed no
    // longer equals the bill's amount, so `pay` takes nothing, and a new bill for the rest is
    // needed.
    expect(await confirm(airline, before)).toContain('The amount has changed');
    await confirm(airline, await dewi.start(recordLocator));
    expect(paid(airline, recordLocator)).toEqual([
      ['Voucher', part.value],
      ['Credit Card', dewi.total - part.value],
    ]);
  });

  it('takes the form of an online debit only for the booking that it was made for', async () => {
    const airline = airlineOnMonday();
    const dewi = await payer(airline);
    const { recordLocator } = await dewi.hold();
    const { postData } = await dewi.start(recordLocator, 'EBankingPaymentMMB', {
      PaymentType: 1,
      UserId: 'dewi',
    });
    const { reference_id, service, klikBCA_userID } = postData;
    const form = { reference_id, service, klikBCA_userID, site: 'mevermint' };
    const post = (record_locator: string) => visit(airline, '/gateway/debit', { ...form, record_locator });

    // The wrong booking comes first, to show that the refusal doesn't use up the form.
    expect(await post('OTHER1')).toContain('is for another booking');
    // On a bill page the hidden field holds the bill's key, so this finds `reference_id` used as
    // that key.
    expect(await post(recordLocator)).toContain(`value="${reference_id}"`);
  });

  // Each row spoils one field of a request that is otherwise accepted. In the second,
  // `checkCounts` compares PaxCount before PaxAdult, so PaxCount has to match for the refusal to
  // name PaxAdult: 2 was sent and the booking has 1.
  it.each([
    [{ WalletCode: '008~NOWALLET' }, 'There is no wallet'],
    [{ PaxAdult: 2 }, "The booking's PaxAdult is 1."],
    [{ RecordLocator: '' }, 'Only a booking that is held'],
  ])('refuses to start with %o', async (fields, reason) => {
    const dewi = await payer(airlineOnMonday());
    const { recordLocator } = await dewi.hold();
    await expect(dewi.start(recordLocator, 'EWalletPayment', { ...byCard, ...fields })).rejects.toThrow(
      reason,
    );
  });

  it('says what is wrong with a card, and repeats nothing of it', async () => {
    const airline = airlineOnMonday();
    const { hold, Signature } = await payer(airline);
    const { recordLocator } = await hold();
    // Has no number, so that each request brings its own. The card ends in 03/27 and counts as
    // expired with month 02, so the test depends on where the airline's clock stands.
    const card = {
      ...{ CardExpMonth: '03', CardExpYear: '27', CardSecurityCode: '123', CardHolderName: 'DEWI' },
      ...{
        CardHolderEmail: 'dewi@example.test',
        CardHolderPhone: '81234567890',
        BillingAddress: 'Jl. Melati 1',
      },
      ...{ BillingCity: 'JKT', BillingProvince: 'DKI Jakarta', BillingCountry: '', PostalCode: '1111' },
    };
    // The given fields are spread last and replace those above, such as the month or the booking's
    // code.
    const send = (fields: object) =>
      airline.send('POST', '/api/payment/CreditCardPaymentMMB', {
        json: {
          ...oneAdult,
          ...card,
          RecordLocator: recordLocator,
          Signature,
          ...fields,
        },
      });

    // The last digit is a check digit. By the Luhn sum the number ending in 1111 gives 30, which
    // passes as a multiple of ten, and this one gives 31. Both faults are reported at once, and
    // the exact comparison leaves no room for the number itself.
    expect((await send({ CardNumber: '4111111111111112', CardExpMonth: '02' })).body).toEqual({
      message: 'The card was not accepted.',
      modelState: { CardNumber: ['The card number is not valid.'], CardExpYear: ['The card has expired.'] },
    });
    const CardNumber = '4111111111111111';
    expect((await send({ CardNumber, RecordLocator: 'NONE' })).body).toEqual({
      message: 'There is no booking NONE.',
    });
    const accepted = await send({ CardNumber });
    expect(accepted.status).toBe(200);
    // Searches the answer as text, so that nested fields are covered too.
    expect(JSON.stringify(accepted.body)).not.toContain(CardNumber);
  });
});

describe('a voucher', () => {
  it('is spent once: its payment is refused when it is repeated, before the hold and after it', async () => {
    const dewi = await payer(airlineOnMonday());
    const refused = ['The voucher has nothing to pay here.'];
    // An empty list means that the voucher was accepted. Here it pays before the booking is held.
    expect(await dewi.payByVoucher(part.reference)).toEqual([]);
    expect(await dewi.payByVoucher(part.reference)).toEqual(refused);
    const { pnrAmount } = await dewi.hold();
    expect(await dewi.payByVoucher(part.reference)).toEqual(refused);

    // The answer to the hold and a later reading must agree that the voucher was deducted once.
    expect([pnrAmount.balanceDue, await dewi.due()]).toEqual([
      dewi.total - part.value,
      dewi.total - part.value,
    ]);
    expect(await dewi.voucher(part.reference)).toMatchObject({ status: 'Redeemed', voucherAvailable: 0 });
  });

  it('pays for one booking at a time, and is free again when that lapses', async () => {
    const airline = airlineOnMonday();
    const [dewi, bayu] = [await payer(airline), await payer(airline)];
    await dewi.payByVoucher(part.reference);
    // The first booking isn't held yet, but already keeps the voucher from others.
    expect(await bayu.payByVoucher(part.reference, part.value)).toEqual([
      'The voucher has nothing to pay here.',
    ]);
    const { recordLocator } = await dewi.hold();

    // Four hours are past the time to pay. Nothing gives the voucher back explicitly: the lapse
    // alone makes its full value available again.
    airline.world.clock.advance(4 * hour);
    expect(await visit(airline, `/gateway/cashier/${recordLocator}`, {})).toContain('has run out');
    expect(await dewi.voucher(part.reference)).toMatchObject({
      status: 'Available',
      voucherAvailable: part.value,
    });
  });

  it('does not bring a booking back that has lapsed, whose other funds are free again', async () => {
    const airline = airlineOnMonday();
    const [dewi, bayu] = [await payer(airline), await payer(airline)];
    await dewi.payByVoucher(part.reference);
    const { recordLocator } = await dewi.hold();
    airline.world.clock.advance(4 * hour);
    // The voucher now pays for the second booking, although the lapsed one still lists it. If a
    // further payment revived that one, the same 250,000 would count for both.
    expect(await bayu.payByVoucher(part.reference)).toEqual([]);

    await expect(dewi.payByVoucher(whole.reference)).rejects.toThrow('has run out');
    expect(paid(airline, recordLocator)).toEqual([['Voucher', part.value]]);
    expect((await dewi.voucher(whole.reference)).voucherAvailable).toBe(whole.value);
  });

  it('keeps what the booking does not need; only then is there a ticket', async () => {
    const airline = airlineOnMonday();
    const dewi = await payer(airline);
    const issue = () => dewi.hold('/api/payment/BookingCommitSendEticket');
    // Nothing is paid yet, so this must fail without a mail. After the payment the ticket is
    // issued twice, and still mailed once.
    await expect(issue()).rejects.toThrow('No ticket is issued');
    await dewi.payByVoucher(whole.reference);
    const { recordLocator } = await issue();
    await issue();

    expect(subjects(airline)).toEqual([`Your e-ticket: ${recordLocator}`]);
    expect((await dewi.voucher(whole.reference)).voucherAvailable).toBe(whole.value - dewi.total);
  });

  it('gets back the price of a fee that is waived after it has paid', async () => {
    const dewi = await payer(airlineOnMonday());
    const { Signature } = dewi;
    const SegmentSellKey = (await dewi.booking()).journeys[0]!.segments[0]!.segmentSellKey;
    await dewi.sellExtras([SegmentSellKey], [{ PassengerNumber: 0, SsrCode: 'XB10' }]);
    // Pays for the flight and the extra, before the extra is waived. If they cost 1,000,000 and
    // 200,000, the voucher first gives 1,200,000, and 200,000 must return to it afterwards.
    await dewi.payByVoucher(whole.reference);
    const feeNo = (await dewi.booking()).passengers[0]!.passengerFees[0]!.feeNumber;
    await dewi.ask('/api/booking/OverrideFee', {
      currencyCode: 'IDR',
      signature: Signature,
      passengerNo: 0,
      feeNo,
      netAmount: 0,
    });

    // The balance is 0 and not negative, so the surplus went back to the voucher.
    expect((await dewi.hold()).pnrAmount).toEqual({ totalCost: dewi.total, balanceDue: 0 });
    expect((await dewi.voucher(whole.reference)).voucherAvailable).toBe(whole.value - dewi.total);
  });

  // An amount of 1 rules out the size as the reason. The second row is one rupiah above the
  // voucher's value.
  it.each([
    [expired.reference, 1, 'The voucher has expired.'],
    [part.reference, part.value + 1, 'The voucher can pay IDR 250,000 at most.'],
    [personal.reference, 1, 'The voucher needs its one-time code.'],
  ])('%s is refused for %i', async (reference, amount, reason) => {
    const dewi = await payer(airlineOnMonday());
    expect(await dewi.payByVoucher(reference, amount)).toEqual([reason]);
    expect(await dewi.due()).toBe(dewi.total);
  });

  it('that is personal opens with its newest code, for five minutes and five tries', async () => {
    const airline = airlineOnMonday();
    const { ask, Signature, payByVoucher } = await payer(airline);
    // The code is the last six characters of the newest mail's subject.
    const mailCode = async () => {
      await ask('/api/payment/SendOTPV1', { Signature, VoucherCode: personal.reference });
      return airline.world.mailbox.latest(personal.refundOf.email)!.subject.slice(-6);
    };
    // Any status code other than 0 means that the code was refused.
    const isRight = async (OTP: string) =>
      !(await ask<{ statusCode: number }>('/api/payment/checkOTP', { KodeVoucher: personal.reference, OTP }))
        .statusCode;

    const late = await mailCode();
    // One millisecond more than the five minutes.
    airline.world.clock.advance(5 * minute + 1);
    expect(await isRight(late)).toBe(false);

    const guessed = await mailCode();
    // Five wrong tries use the code up, so even the right one fails after them.
    for (let guess = 0; guess < 5; guess++) await isRight('');
    expect(await isRight(guessed)).toBe(false);

    expect(await isRight(await mailCode())).toBe(true);
    // The payment carries no code: the successful check before it has opened the voucher.
    expect(await payByVoucher(personal.reference)).toEqual([]);
  });
});

it('a room and a membership each become one booking, paid like a flight and shown as text', async () => {
  const airline = airlineOnMonday();
  const { ask, Signature, start, booking } = await payer(airline, 'budi@skyvale.test');
  // Would close an attribute and open a tag if a page printed it unescaped. The receipt has it in
  // the itinerary link, where it becomes `%22%3E%3Cb%3E`.
  const names = { FirstName: 'Budi', LastName: '"><b>', FullName: '', CustomerNo: '', AccountLmsId: '' };
  const Contact = { ...names, Email: 'budi@example.test', AreaCode: '62', Phone: '812' };
  const order = {
    Contact,
    Guest: { ...Contact, PaxType: 'ADT', SpecialRequest: '', SmokingPreference: null },
    OrderToken: demoRoomOrder.token,
  };
  const checkOut = (NavitaireToken = Signature) =>
    ask<HotelCheckoutResult>('/api/hotels/Checkout', {
      ...order,
      NavitaireToken,
      CurrencyCode: 'IDR',
      StationCode: '',
      Hotelid: 1,
    });
  const join = () =>
    ask<MembershipOrderResponse>('/api/pacely/SetMembership', {
      signature: Signature,
      membership_category: 11,
      membership: 1,
      user: 2,
    });

  const [room, membership] = [await checkOut(), await join()];
  // Repeats are recognised by the order's id, so they return the first bookings instead of making
  // new ones.
  expect([await checkOut(), await join()]).toEqual([room, membership]);
  expect(await confirm(airline, await start(room.bookingCode))).not.toContain('"><b>');
  expect(paid(airline, room.bookingCode)).toEqual([['Credit Card', demoRoomOrder.total]]);
  expect(await checkOut()).toEqual(room);
  // The demo order is a sample, whose id includes the session. Another session therefore gets a
  // booking of its own, while the same one still gets its paid booking.
  expect((await checkOut(airline.world.reservations.open())).bookingCode).not.toBe(room.bookingCode);

  const feeOf = async (code: string) => (await booking(code)).passengers[0]!.passengerFees[0]!.feeCode;
  expect([await feeOf(room.bookingCode), await feeOf(membership.pnr)]).toEqual(['CHT', 'CSP']);
});
