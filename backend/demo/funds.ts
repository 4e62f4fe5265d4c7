import { day } from '../frame/clock.ts';
import type { Voucher } from '../payments/vouchers.ts';
import type { World } from '../world.ts';

interface DemoVoucher extends Omit<Voucher, 'expires'> {
  shows: string;
  /** Negative for a voucher that has expired, absent for one that never does. */
  daysLeft?: number;
}

/** One of each kind. */
export const demoVouchers = {
  part: { reference: 'HEMAT250', basisCode: 'GIFT', value: 250_000, daysLeft: 365, shows: 'pays a part' },
  whole: { reference: 'LIBURAN', value: 25_000_000, shows: 'pays for whole trips' },
  miles: {
    reference: 'MILES300',
    basisCode: 'MIL300',
    value: 300_000,
    daysLeft: 365,
    shows: 'brings free baggage and seats',
  },
  personal: {
    reference: 'REFUND500',
    basisCode: '2COV19',
    value: 500_000,
    daysLeft: 365,
    refundOf: { bookingCode: 'R7KD2M', email: 'budi@skyvale.test' },
    shows: 'needs the code that is mailed for it',
  },
  expired: { reference: 'KEMARIN', basisCode: 'GIFT', value: 100_000, daysLeft: -1, shows: 'has expired' },
} satisfies Record<string, DemoVoucher>;

/** Rupiah by member: enough for a part of a trip, and for whole ones. */
export const demoCredit = { 'budi@skyvale.test': 350_000, 'sutrisno@skyvale.test': 20_000_000 };

/** A room that is ordered and waits for its checkout. */
export const demoRoomOrder = { token: 'sample-order', hotel: 'Kuta Garden Hotel', total: 1_450_000 };

export function issueDemoFunds({ clock, vouchers, credit, roomOrders, identity }: World): void {
  for (const { daysLeft, shows: _, ...voucher } of Object.values<DemoVoucher>(demoVouchers))
    vouchers.issue({ ...voucher, expires: daysLeft && clock.now().getTime() + daysLeft * day });
  for (const [email, amount] of Object.entries(demoCredit))
    credit.grant(identity.accounts.find(email)!, amount);
  roomOrders.addSample(demoRoomOrder);
}
