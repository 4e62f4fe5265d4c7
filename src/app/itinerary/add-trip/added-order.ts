import type { Booking } from 'contract/reservation';
import type { RecentPurchase } from '../../travel/bookings/recent-purchases';
import { followBooking } from '../../travel/bookings/stored-booking';
import { orderOf } from '../page/itinerary';

/** The entry of a booking without flights. The airline tells what was ordered, but not for which days. */
export function addedOrder(booking: Booking): RecentPurchase | undefined {
  const order = orderOf(booking);
  if (!order) return undefined;
  const entry = {
    recordLocator: booking.recordLocator,
    isHotel: true,
    isMembership: order.feeCode === 'CSP',
    title: order.note,
    subTitle: '',
    schedule: '',
    description: '',
    status: '',
    lastname: booking.passengers[0]?.names[0]?.lastName ?? '',
  };
  return followBooking(entry, booking);
}
