import type { HotelCheckoutResult, HotelContactPerson, HotelTraveller } from 'contract/hotel';
import { Handover } from '../../core/page-state/handover';

/** What the payment pages read and write of a hotel booking's state, which has much more. */
export interface HotelPayment {
  /** The search. Its presence makes the page state a hotel's. Days are "YYYY-MM-DD". */
  RequestBookingHotel: {
    CityDesc: string;
    City: string;
    StartDate: string;
    ReturnDate: string;
    Room: number;
    Adult: number;
  };
  HotelChoosen: { id: string | number };
  RoomChoosen: { rateInfo: { currency: string; price: { totalRateWithTax: number } } };
  ContactGuest: { PaxContact: HotelContactPerson; GuestHotel: HotelTraveller };
  /** `price` is what is due. */
  DataBook: { price: number };
  DataCommit: { token: string; myorder: { total: number } };

  // Once the card step has checked the order out.
  DataCheckout?: HotelCheckoutResult | null;
  recordLocator?: string;
}

export const HOTEL_PAYMENT = new Handover<HotelPayment>(['RequestBookingHotel', 'DataBook', 'DataCommit']);
