/*
 * Runs `CargoDesk` through two choices for one shipment and shows that payment, not the order of
 * choosing, decides which of them becomes the policy.
 */
import { expect, it } from 'vitest';
import { Clock } from '../frame/clock.ts';
import { Timetable } from '../network/timetable.ts';
import { CargoDesk } from './cargo-desk.ts';

it('insures a shipment once, however many packages were chosen for it', () => {
  const desk = new CargoDesk(new Clock(), new Timetable());
  const shipment = desk.find('126 45210034')!;
  const first = desk.insurance(desk.choose(shipment, 'Basic Cover').id);
  const second = desk.insurance(desk.choose(shipment, 'Full Cover').id.replaceAll('-', ''));
  expect(desk.describe(shipment).insuranceData).toMatchObject({ paymentStatus: 'Waiting for payment' });

  // Once the second has a policy, `obstacle` finds it for the same shipment, so paying the first
  // returns without giving it one.
  desk.pay(second);
  desk.pay(first);
  expect(first.policy).toBeUndefined();
  expect(desk.describe(shipment).insuranceData).toMatchObject({
    namePriceInsurance: 'Full Cover',
    paymentStatus: 'Paid',
  });
  expect(() => desk.choose(shipment, 'Basic Cover')).toThrow('insured already');
});
