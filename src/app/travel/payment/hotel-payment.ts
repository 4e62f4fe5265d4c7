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
  HotelChoosen: { id: string };
  RoomChoosen: { rateInfo: { currency: string } };
  ContactGuest: { PaxContact: object; GuestHotel: { LastName: string } };
  /** `price` is what is due. */
  DataBook: { price: number };
  DataCommit: { token: string; myorder: { total: number } };

  // Once the card step has checked the order out.
  DataCheckout?: {
    bookingCode: string;
    grand_total: number;
    detail: { order_expire_datetime: string };
  } | null;
  recordLocator?: string;
}

export const HOTEL_PAYMENT = new Handover<HotelPayment>(['RequestBookingHotel', 'DataBook', 'DataCommit']);
