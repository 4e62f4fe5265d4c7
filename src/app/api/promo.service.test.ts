/*
 * Covers the two promotions of `PromoService` that have rules to check. The flash sale depends on
 * a clock set by hand and sends no request here; the festival's ticket is asked of a simulated
 * airline within a guest session, and the request sent is examined too.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom as answerOf } from 'rxjs';
import { useAirline, watchRequests } from '../../testing/airline';
import { startSession } from '../../testing/visitor';
import { clock } from '../core/dates/clock';
import { provideCore } from '../core/provide-core';
import { PromoService } from './promo.service';

describe('The flash sale of free rapid tests', () => {
  afterEach(() => clock.reset());

  // Both periods include their last day: 23:59 on 13 September still counts, midnight of the 14th
  // doesn't. Their first midnight is excluded, so a departure given as plain `2020-09-09` fails
  // while 06:00 that day passes. Stations match in either case.
  it.each([
    { now: '2020-09-13T23:59', departs: '2020-09-30T22:00', from: 'cgk', isOn: true },
    { now: '2020-09-13T23:59', departs: '2020-09-09T06:00', from: 'HLP', isOn: true },
    { now: '2020-09-13T23:59', departs: '2020-09-09', from: 'CGK', isOn: false },
    { now: '2020-09-13T23:59', departs: '2020-10-01T00:00', from: 'CGK', isOn: false },
    { now: '2020-09-13T23:59', departs: '2020-09-30T22:00', from: 'SUB', isOn: false },
    { now: '2020-09-14T00:00', departs: '2020-09-30T22:00', from: 'CGK', isOn: false },
  ])('is $isOn for $from on $departs, booked on $now', async ({ now, departs, from, isOn }) => {
    clock.set(now);
    TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
    const promo = TestBed.inject(PromoService);
    expect(await answerOf(promo.isFlashSaleRapidTest(departs, from))).toBe(isOn);
    const other = { departureDate: '2020-12-01', departureStation: 'SUB' };
    // The flight outside the sale comes first, so the search has to go past it.
    const flights = [other, { departureDate: departs, departureStation: from }];
    expect(await answerOf(promo.isShceduleHavePromoRapid(flights))).toBe(isOn);
    expect(await answerOf(promo.isShceduleHavePromoRapid([]))).toBe(false);
    expect(await answerOf(promo.isShceduleHavePromoRapid(null))).toBe(false);
  });
});

describe("The festival's ticket", () => {
  useAirline();

  // Stray spaces and a different case in the name are accepted. The second address contains
  // `&fullname=x`, which must stay part of the email.
  it.each([
    { email: 'wahyu@festival.test', fullname: 'wahyu  Nugroho ', says: 'SUCCESS' },
    { email: 'wahyu+1&fullname=x@festival.test', fullname: 'Wahyu Nugroho', says: '55041' },
    { email: 'melati@festival.test', fullname: 'Melati Kirana', says: '55042' },
    { email: 'wahyu', fullname: 'Wahyu Nugroho', says: '55044' },
  ])('answers $email with $says', async ({ email, fullname, says }) => {
    TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
    await startSession('guest');
    const requests = watchRequests();
    const answer = await answerOf(TestBed.inject(PromoService).getBVN({ email, fullname }));
    expect(answer.statusMessage).toBe(says);
    const sent = new URL(requests(/GetInfoBNV/)[0]!.address, 'http://localhost').searchParams;
    // Comparing the whole list also rules out extra parameters, and shows that the name is sent as
    // typed.
    expect([...sent]).toEqual([
      ['email', email],
      ['fullname', fullname],
    ]);
  });
});
