/*
 * Checks that a credit file pays no more than it holds and no more than a booking costs. Budi's
 * credit is smaller than his total and Sutrisno's is larger, so each reaches a different limit.
 */
import { describe, expect, it } from 'vitest';
import { demoCredit } from '../demo/funds.ts';
import { paid, payer, visit } from '../testing/payer.ts';
import { airlineOnMonday } from '../testing/traveller.ts';

describe('a credit file', () => {
  it('pays its part once, and the cashier takes the rest', async () => {
    const airline = airlineOnMonday();
    const budi = await payer(airline, 'budi@skyvale.test');
    const credit = demoCredit['budi@skyvale.test'];
    // The second call starts after the first has ended, so it finds the credit used up while the
    // booking still has a balance.
    expect([await budi.payByCredit(), await budi.payByCredit()]).toEqual([
      [],
      ['There is no credit to pay with.'],
    ]);
    expect(await budi.credit()).toBeNull();

    const { recordLocator } = await budi.hold();
    await visit(airline, `/gateway/cashier/${recordLocator}`, {});
    expect(paid(airline, recordLocator)).toEqual([
      ['Credit File', credit],
      ['ATM or store', budi.total - credit],
    ]);
  });

  it('pays nothing where nothing is due, and nothing for a guest', async () => {
    const airline = airlineOnMonday();
    const member = await payer(airline, 'sutrisno@skyvale.test');
    expect([await member.payByCredit(), await member.payByCredit()]).toEqual([
      [],
      ['There is nothing to pay.'],
    ]);
    // Only one payment was drawn, cut to the booking's total.
    expect((await member.credit())!.account.foreignAmount).toBe(
      demoCredit['sutrisno@skyvale.test'] - member.total,
    );
    // A guest's booking still has a balance, so the refusal is about credit, not about nothing
    // being due.
    expect(await (await payer(airline)).payByCredit()).toEqual(['There is no credit to pay with.']);
  });
});
