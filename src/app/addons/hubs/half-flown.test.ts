/*
 * Checks that a hub sells nothing for flights that have left. `flyOut` makes and pays a booking,
 * moves the time, and loads the booking into a new session. The tests then enter the hub, choose a
 * meal and go to payment, and compare what the airline has sold with what was expected.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { meal, now, prepareHub, servicesOf } from '../../../testing/hub';
import { startSession } from '../../../testing/visitor';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { dateAdd } from '../../core/dates/calendar';
import { clock } from '../../core/dates/clock';
import { CredentialsService } from '../../core/session/credentials.service';
import type { Hub } from './engine/hub';
import { guestHub, memberHub, retailHub } from './hubs';

const airline = useAirline({ now });

/**
 * The simulated airline and the app each have a clock. Both must move together, or they would
 * disagree on which flights have left.
 */
const setTime = (instant: Date) => {
  airline().world.clock.set(instant);
  clock.set(instant);
};

/** The family has flown out, with a change of planes, and opens its booking to buy extras for the return. */
async function flyOut(hub: Hub, isAboutTo = false) {
  const opened = await prepareHub(hub, { isMade: true });
  const { recordLocator, journeys } = await opened.booking();
  const { reservations } = airline().world;
  reservations.pay(recordLocator, 'Bank transfer');
  const { segments } = journeys[0]!;
  const leaves = `${segments[0]!.std}+07:00`;
  // The booking's times carry no offset, so each gets that of its station: +07:00 at departure,
  // +08:00 at the last arrival.
  setTime(isAboutTo ? dateAdd(leaves, -1, 'minute') : dateAdd(`${segments.at(-1)!.sta}+08:00`, 1, 'day'));
  await startSession(hub === memberHub ? 'member' : 'guest');
  const { signature } = TestBed.inject(CredentialsService);
  reservations.load(signature, recordLocator);
  opened.handover.requestBooking.Signature = signature;
  // The record is read by the new session's signature, so `booking` below must replace the one
  // from `opened`.
  const record = TestBed.inject(BookingFromRecordLocatorService).getBookingFromState(signature);
  return { ...opened, leaves, booking: async () => (await firstValueFrom(record)).bookingInfo.booking };
}

it.each([
  ['guest', guestHub, '2 0 MLNG'],
  ['member', memberHub, '2 0 FB05,2 0 MLNG,2 1 FB05,2 2 FB05'],
  ['retail', retailHub, '2 0 ATBG,2 0 MLNG,2 1 ATBG,2 2 ATBG'],
])(
  'In the %s hub, extras and what comes with the fare are sold on the way home alone',
  async (_, hub, expected) => {
    const { store, handover, choose, booking, router } = await flyOut(hub);
    handover.requestBooking.PromoCode = 'FBD';
    if (hub === retailHub) for (const key of handover.keySelected) key.aircraftType = 'ATR';
    await store.enter();
    // Segments are counted among those still on offer: with the way out flown, 0 is the booking's
    // segment 2.
    choose(0, 0, meal);
    const shown = store.total();
    await store.goToPayment();

    expect(router.url).toBe(hub.payment);
    const sold = await booking();
    expect([servicesOf(sold).join(), sold.bookingSum.totalCost]).toEqual([expected, shown]);
  },
);

it('sells what is left with one tap when a flight leaves while its extras are on screen', async () => {
  const { store, choose, booking, router, leaves } = await flyOut(guestHub, true);
  await store.enter();
  choose(0, 0, meal);
  choose(2, 0, meal);
  // Two minutes pass between choosing and paying. The meal on segment 0 must drop out without
  // stopping the sale of the other.
  setTime(dateAdd(leaves, 1, 'minute'));
  await store.goToPayment();

  expect(router.url).toBe(guestHub.payment);
  expect(servicesOf(await booking())).toEqual(['2 0 MLNG']);
});
