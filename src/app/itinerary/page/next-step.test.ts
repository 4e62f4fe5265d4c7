import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { DemoName } from '../../../../backend/demo/trips';
import { useMorning } from '../../../testing/booking-change';
import { signIn } from '../../../testing/payment-step';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { type NextStep, nextStepOf } from './next-step';

const airline = useMorning();

it.each<[DemoName, NextStep | undefined]>([
  ['held', 'pay'],
  ['unpaidExtras', 'pay'],
  ['lapsed', undefined],
  ['direct', 'checkIn'],
  ['family', 'checkIn'],
  ['halfFlown', 'checkIn'],
  ['lastOfThree', 'checkIn'],
  ['agent', 'checkIn'],
  ['leavesIn40Minutes', undefined],
  ['international', undefined],
  ['freeOfCharge', undefined],
  ['checkedIn', undefined],
  ['inTheAir', undefined],
  ['noShow', undefined],
  ['flown', undefined],
])('on "%s", the next step is %s', async (name, next) => {
  await signIn('guest');
  const { code } = airline().demo.booking(name);
  const whole = { session: 'fresh', paths: 'plain', beside: ['ticket', 'miles'] } as const;
  const found = await firstValueFrom(TestBed.inject(BookingLookup).find(code, whole));
  expect(nextStepOf(found)).toBe(next);
});
