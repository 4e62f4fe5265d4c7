/*
 * Tests that a booking made before its session ran out can still be prebooked and committed
 * afterwards. The calls go straight to `HotelService` with the values of the sample booking,
 * including its first `HotelToken`.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../testing/airline';
import { provideAnyPage, startSession } from '../../testing/visitor';
import { HotelService } from '../api/hotel.service';
import { provideCore } from '../core/provide-core';
import { SampleHotelBooking } from './sample-booking';

const airline = useAirline();

it.each(['guest', 'member'] as const)(
  'A %s who has left a hotel open for a day goes on in the renewed session',
  async (who) => {
    TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
    await startSession(who);
    const { RequestBookingHotel, HotelChoosen, RoomChoosen, DataBook } =
      await TestBed.inject(SampleHotelBooking).order();
    const { Adult, Night, Room, StartDate, HotelToken } = RequestBookingHotel;
    const stay = { Adult, Night, Room, StartDate, HotelToken, HotelId: HotelChoosen!.id };
    const { roomId: RoomId, rateCode: RateCode } = RoomChoosen!;

    const hotels = TestBed.inject(HotelService);
    // 25 hours, so a little more than the day in the test's name.
    const aDayLater = () => airline().world.clock.advance(25 * 3_600_000);
    aDayLater();
    expect(await firstValueFrom(hotels.prebookHotel({ ...stay, RoomId, RateCode }))).toMatchObject({
      code: 'SUCCESS',
    });
    // The session renewed for the prebooking is a day old by now too, and the commit still passes
    // the first token.
    aDayLater();
    expect(await firstValueFrom(hotels.bookCommitHotel(HotelToken, DataBook!.orderHash))).toHaveProperty(
      'myorder',
    );
  },
);
