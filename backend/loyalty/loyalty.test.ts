/*
 * Follows a member's miles through the HTTP calls: reading the statement, spending on an award and
 * claiming a flown flight. signedIn prepares an airline and a session, and returns helpers that
 * ask the server anew at each call, so values read before and after an action can be compared. The
 * recurring check is that the balance on the card equals the sum of the statement's lines.
 */
import { expect, test } from 'vitest';
import type { ProfileAnswer, TrailMilesMembership } from '../../contract/account.ts';
import type { LoyaltyApiResponse, MilesTransaction, RedeemableAward } from '../../contract/loyalty.ts';
import { day } from '../frame/clock.ts';
import { config } from '../testing/open-airline.ts';
import { airlineOnMonday, traveller } from '../testing/traveller.ts';

/** The demo member with her card and her statement. */
async function signedIn(email = config.loginTestUser) {
  // The airline starts on a known weekday.
  const airline = airlineOnMonday();
  const { body: session } = await airline.signIn(email);
  const token = session.access_token;
  // The token is fixed at sign-in, so this helper stops working once the clock passes the
  // session's end.
  const post = <Answer = LoyaltyApiResponse>(path: string, json: object) =>
    airline.send<Answer>('POST', path, { json, token });
  const card = async () => {
    const path = '/api/v2.0/account/profileorvane/all';
    return (await airline.send<ProfileAnswer<TrailMilesMembership>>('GET', path, { token })).body.loyalty!;
  };
  // Ten lines a page, for either programme.
  const page = async (page: number, programme = 'orvane') => {
    const json = { source: 'MOBILE', parameter: {}, paging: { page, limit: 10 } };
    return (await post<LoyaltyApiResponse<MilesTransaction>>(`/api/${programme}/TransactionHistory`, json))
      .body;
  };
  // The first page tells how many there are, and the others are then fetched together. With a
  // totalpage of 3 the array has two places, for pages 2 and 3. Promise.all keeps their order, so
  // the lines stay as the server sorted them.
  const statement = async (programme?: string) => {
    const { paging, result } = await page(1, programme);
    const rest = Array.from({ length: paging!.totalpage - 1 }, (_, index) => page(index + 2, programme));
    return [result, ...(await Promise.all(rest)).map((one) => one.result)].flat();
  };
  return { airline, session, token, post, card, statement };
}

/**
 * Spent miles are negative, so a plain sum gives the balance.
 */
const total = (statement: readonly MilesTransaction[]) =>
  statement.reduce((sum, { awardmiles }) => sum + awardmiles, 0);

test('a statement of several pages adds up to the miles that are left', async () => {
  const { card, statement, post } = await signedIn();
  const lines = await statement();
  // More than 20 lines at ten a page means at least three pages, so the joining of pages is really
  // exercised.
  expect(lines.length).toBeGreaterThan(20);
  // Dates are compared as text, and the order expected is newest first.
  expect(lines.map(({ trxdate }) => trxdate)).toEqual(
    lines
      .map(({ trxdate }) => trxdate)
      .sort()
      .reverse(),
  );
  expect(total(lines)).toBe(24_650);
  expect((await card()).awardMiles).toBe(24_650);
  // The other programme has a balance of its own, which must agree with its own statement.
  const { body } = await post('/api/lumora/milesinfo', { source: 'MOBILE', parameter: {} });
  expect(body.result).toEqual([{ awardmiles: total(await statement('lumora')) }]);
});

test('an award costs its miles once they are enough, and its code comes by mail', async () => {
  const { airline, card, statement, post } = await signedIn();
  const { tierId } = await card();
  const offer = await post<LoyaltyApiResponse<RedeemableAward>>('/api/orvane/AwardRedeemList', {
    source: 'MOBILE',
    tier: tierId,
  });
  // The hotel night costs 18,500 miles, which the 24,650 on the card cover once.
  const { awardcode, fixprice } = offer.body.result.find((award) => award.categorycode === 'HOTEL')!;
  const buy = async (AwardCode: string) => {
    const { body } = await post('/api/orvane/BuyRedeem', { source: 'MOBILE', AwardCode, Quantity: 1 });
    return body.status.responsecode;
  };
  // The purchases run one after another. The first leaves 6,150 miles, too few for a second night,
  // hence 9005. PARKDAY has ended and GIVE has no fixed price, and both get 9000.
  expect([await buy(awardcode), await buy(awardcode), await buy('PARKDAY'), await buy('GIVE')]).toEqual([
    '0000',
    '9005',
    '9000',
    '9000',
  ]);
  expect((await card()).awardMiles).toBe(24_650 - fixprice!);
  expect((await statement())[0]).toMatchObject({ trxtype: 'REDEMPTION', awardmiles: -fixprice! });
  // Ten characters, as awardMail asks for.
  expect(airline.world.mailbox.latest(config.loginTestUser)?.text).toMatch(/code is \w{10}\./);
});

test('the miles of a flown flight are claimed once, by whoever flew', async () => {
  const { airline, session, token, post, card, statement } = await signedIn();
  const { code } = airline.demo.booking('flown');
  const before = await card();
  const { Signature } = await traveller(airline, token);
  // A claim that succeeds as it stands. The stray space, the capitals and the lower-case booking
  // code show that typing differences don't matter.
  const claim = {
    customerNumber: session['as:customer_number'],
    firstName: ' sari',
    lastName: 'WULANDARI',
    bookingCode: code.toLowerCase(),
    departureStation: 'SUB',
    arrivalStation: 'LOP',
    signature: Signature,
    memberId: before.cardNumber,
  };
  // Changes one detail of the good claim at a time, so each message belongs to one check.
  const ask = async (change: Partial<typeof claim> = {}) =>
    (await post<{ statusMessage: string }>('/api/loyalty/RetroClaim', { ...claim, ...change })).body
      .statusMessage;

  expect(await ask({ signature: 'made up' })).toMatch('session has ended');
  expect(await ask({ memberId: '1234567890' })).toMatch('not yours');
  expect(await ask({ firstName: 'Budi' })).toMatch('your own flights');
  expect(await ask({ arrivalStation: 'DPS' })).toMatch('no flight from SUB to DPS');
  // The booking and the route exist, but the flight leaves in three days.
  expect(
    await ask({
      bookingCode: airline.demo.booking('leavesIn3Days').code,
      departureStation: 'CGK',
      arrivalStation: 'SUB',
    }),
  ).toMatch('not been flown');
  // None of the refused claims may have left a line in the statement.
  expect(total(await statement())).toBe(before.awardMiles);

  expect(await ask()).toBe('SUCCESS');
  expect(await ask()).toMatch('claimed already');
  const [newest] = await statement();
  expect(newest).toMatchObject({ trxtype: 'ACCRUAL', comment: expect.stringContaining(code) as string });
  const after = await card();
  expect(after.awardMiles).toBe(before.awardMiles + newest!.awardmiles);
  // Claimed miles count towards the tier as well as the balance.
  expect(after.tierMiles).toBe(before.tierMiles + newest!.awardmiles);

  /** Claims the miles after a new sign-in, this many days later. Resolves to the answer's message. */
  const askLater = async (days: number, change: Partial<typeof claim>, email = config.loginTestUser) => {
    // The clock moves before the sign-in, as a session opened earlier would have ended. The
    // reservation session is opened anew for the same reason.
    airline.world.clock.advance(days * day);
    const { body } = await airline.signIn(email);
    const token = body.access_token;
    const { Signature: signature } = await traveller(airline, token);
    // Later spreads win, so a change can replace the card number as well as the flight.
    const json = { ...claim, customerNumber: body['as:customer_number'], signature, ...change };
    return (await airline.send<{ statusMessage: string }>('POST', '/api/loyalty/RetroClaim', { json, token }))
      .body.statusMessage;
  };
  // A second member takes on the same name and claims with a card of his own. The flight must
  // still count as claimed, so the block can't hang on the member who asks.
  const other = airline.world.identity.accounts.find('sutrisno@skyvale.test')!;
  Object.assign(other.profile, { firstName: 'Sari', lastName: 'Wulandari' });
  const { cardNumber: memberId } = other.trailMiles!;
  expect(await askLater(0, { memberId }, other.profile.email)).toMatch('claimed already');

  // After 60 days the flight of this booking has landed and is still within the limit, so the
  // refusal comes from the check on who boarded.
  const unpaid = { bookingCode: airline.demo.booking('held').code, departureStation: 'CGK' };
  expect(await askLater(60, { ...unpaid, arrivalStation: 'YIA' })).toMatch('not on this flight');
  const wayBack = { departureStation: 'LOP', arrivalStation: 'SUB' };
  // The clock has now moved 60 + 130 = 190 days, past the 183 that a claim may wait.
  expect(await askLater(130, wayBack)).toMatch('within six months');
});
