import { inject, InjectionToken } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { refusedUnless } from '../../api/refused-unless';
import { HotelService } from '../../api/hotel.service';
import type { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import {
  answeredAnew,
  HOTEL_SEARCHED,
  type HotelBookingState,
  ROOM_CHOSEN,
  ROOM_ORDERED,
} from '../booking-state';
import { type HotelStep, hotelSearch } from '../steps';

/** The differences between the pages that show the summary of a hotel booking. */
export interface Review {
  readonly title: string;
  readonly subtitle?: string;
  readonly isStep?: true;
  /** The step behind the back button. Without one, there is no such button. */
  readonly back?: HotelStep;
  readonly button: string;
  /** How long the page first shows a loader, in milliseconds. */
  readonly pause?: number;
  /** Returns a function that reads the booking at every entry. Called in an injection context. */
  booking(): () => HotelBookingState | undefined;
  /** The step to which the button leads, after `order` has made its call and returned the new booking. */
  readonly next?: HotelStep;
  order?(): () => Promise<HotelBookingState>;
  /** The address to which the button of the last page leads. */
  readonly home?: string;
}

export const REVIEW = new InjectionToken<Review>('hotel review');

const step = { title: 'Review Hotel', isStep: true } as const;

/** The chosen room, before the guests are known. */
export const preview: Review = {
  ...step,
  back: 'chooseroom',
  button: 'Continue',
  booking: () => fromPageState(ROOM_CHOSEN),
  order() {
    const hotels = inject(HotelService);
    const pageState = inject(PageStateService);
    return async () => {
      const booking = pageState.read(ROOM_CHOSEN)!;
      const { RequestBookingHotel, HotelChoosen, RoomChoosen } = booking;
      const { Adult, Night, Room, StartDate } = RequestBookingHotel;
      const room = { HotelId: HotelChoosen.id, RoomId: RoomChoosen.roomId, RateCode: RoomChoosen.rateCode };
      const request = { Adult, Night, Room, StartDate, ...room, HotelToken: hotels.token };
      const { data: DataPrebook } = await firstValueFrom(hotels.prebookHotel(request));
      return answeredAnew(booking, { DataPrebook });
    };
  },
  next: 'contact',
};

/** The order, before it becomes binding. */
export const review: Review = {
  ...step,
  back: 'contact',
  button: 'Payment',
  booking: () => fromPageState(ROOM_ORDERED),
  order() {
    const hotels = inject(HotelService);
    const pageState = inject(PageStateService);
    return async () => {
      const booking = pageState.read(ROOM_ORDERED)!;
      const { orderHash } = booking.DataBook;
      return {
        ...booking,
        DataCommit: await firstValueFrom(
          hotels
            .bookCommitHotel(hotels.token, orderHash)
            .pipe(refusedUnless((answer) => answer?.token && answer.myorder)),
        ),
      };
    };
  },
  next: 'payment',
};

export const bookingDetail: Review = {
  title: 'Booking Detail',
  subtitle: 'Your Book Information',
  button: 'Done',
  pause: 5000,
  booking: () => fromPageState(HOTEL_SEARCHED),
  home: hotelSearch,
};

function fromPageState<Keys extends HotelBookingState>(handover: Handover<Keys>) {
  const pageState = inject(PageStateService);
  return () => pageState.read(handover);
}
