import type {
  CommittedHotelOrder,
  HotelAvailabilityEntry,
  HotelCheckoutResult,
  HotelContactPerson,
  HotelOrder,
  HotelSearchRequest,
  HotelTraveller,
} from 'contract/hotel';
import type { Booking } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';

/** The part of `HotelBookingState` that the payment pages read and write. */
export interface HotelPayment {
  /** The search. Its presence makes the page state a hotel's. */
  RequestBookingHotel: Partial<
    Pick<HotelSearchRequest, 'CityDesc' | 'City' | 'StartDate' | 'ReturnDate' | 'Room' | 'Adult'>
  >;
  RoomChoosen: { rateInfo: { currency: string; price: { totalRateWithTax: number } } };
  /** `price` is what is due. */
  DataBook: Pick<HotelOrder, 'price'>;
  DataCommit: { token: string; myorder: Pick<CommittedHotelOrder['myorder'], 'total'> };

  // Missing for an order that was checked out elsewhere.
  HotelChoosen?: Pick<HotelAvailabilityEntry, 'id'>;
  ContactGuest?: { PaxContact: HotelContactPerson; GuestHotel: HotelTraveller };

  // Set once the card step has checked the order out.
  DataCheckout?: HotelCheckoutResult | null;
  recordLocator?: string;
}

export const HOTEL_PAYMENT = new Handover<HotelPayment>(['RequestBookingHotel', 'DataBook', 'DataCommit']);

/** Creates the hand-over for an order that was checked out elsewhere, from the airline's answer alone. */
export function heldHotelPayment({ recordLocator, currencyCode, bookingSum }: Booking): HotelPayment {
  const { balanceDue, totalCost } = bookingSum;
  return {
    RequestBookingHotel: {},
    RoomChoosen: { rateInfo: { currency: currencyCode, price: { totalRateWithTax: totalCost } } },
    DataBook: { price: balanceDue },
    DataCommit: { token: '', myorder: { total: balanceDue } },
    recordLocator,
  };
}
