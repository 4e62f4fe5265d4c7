import type {
  CommittedHotelOrder,
  HotelAvailabilityEntry,
  HotelCheckoutResult,
  HotelContactPerson,
  HotelOrder,
  HotelSearchRequest,
  HotelTraveller,
} from 'contract/hotel';
import { Handover } from '../../core/page-state/handover';

/** What the payment pages read and write of a hotel booking's state, `HotelBookingState`, which has much more. */
export interface HotelPayment {
  /** The search. Its presence makes the page state a hotel's. */
  RequestBookingHotel: Pick<
    HotelSearchRequest,
    'CityDesc' | 'City' | 'StartDate' | 'ReturnDate' | 'Room' | 'Adult'
  >;
  HotelChoosen: Pick<HotelAvailabilityEntry, 'id'>;
  RoomChoosen: { rateInfo: { currency: string; price: { totalRateWithTax: number } } };
  ContactGuest: { PaxContact: HotelContactPerson; GuestHotel: HotelTraveller };
  /** `price` is what is due. */
  DataBook: Pick<HotelOrder, 'price'>;
  DataCommit: { token: string; myorder: Pick<CommittedHotelOrder['myorder'], 'total'> };

  // Once the card step has checked the order out.
  DataCheckout?: HotelCheckoutResult | null;
  recordLocator?: string;
}

export const HOTEL_PAYMENT = new Handover<HotelPayment>(['RequestBookingHotel', 'DataBook', 'DataCommit']);
