/*
 * Enters the guest hub with an existing booking of the premium class, then loads, chooses and
 * assigns a seat for its first segment. The seat lies just beyond the better zone of other fares,
 * so the test fails if the fare class is lost on the way from the booking to the seat map.
 */
import { TestBed } from '@angular/core/testing';
import { lookAtBooking, useMorning } from '../../../testing/booking-change';
import { cabinOf } from '../../seats/map/cabins';
import { renderSeat, SeatLookup } from '../../seats/map/seat-rows';
import { seatStepPolicy } from '../../seats/selection/seat-design.component';
import { SeatSegmentSession } from '../../seats/session/seat-segment-session';
import { buildKey } from '../../travel/bookings/booked-search';
import { HUB } from './engine/hub';
import { HUB_HANDOVER } from './engine/hub-handover';
import { HubStore } from './engine/hub.store';
import { guestHub } from './hubs';

const airline = useMorning();

it('A made booking of the premium class takes a seat where its zone is longer than that of other fares', async () => {
  const { code } = airline().demo.booking('crestline');
  const hub = { provide: HUB, useValue: guestHub };
  const { found, requestBooking, pageState } = await lookAtBooking(code, [hub, HubStore]);
  const keySelected = buildKey(found.booking);
  // Written before `enter`, which takes the visit from this handover.
  pageState.replace(HUB_HANDOVER, { requestBooking, keySelected, isFromMyBooking: true });
  const store = TestBed.inject(HubStore);
  await store.enter();

  const segment = store.trip()!.journeys[0]!.seatSegments[0]!;
  const session = TestBed.runInInjectionContext(() => new SeatSegmentSession(segment, seatStepPolicy));
  await session.load();
  const lookup = new SeatLookup(session.seatData()!);
  // `flat` joins the groups of rows into one list, in which index 5 is the sixth row.
  const rows = renderSeat(cabinOf('320')!, lookup).flat();
  // With any other fare, the better zone ends at row 5.
  const seat = rows[5]!.cols.find(({ name }) => lookup.availability(name) === 'Open');
  await session.choose(seat!);
  // The assignment has to be complete and carry this code for the seat.
  expect(await session.assign()).toMatchObject({ isComplete: true, assigned: [{ ssr: 'JZN' }] });
});
