// The booking as every step after the sale sees it.
import { z } from 'zod';
import type { OneOrMore, PassengerType, ProductClass } from './wire.ts';

/**
 * POST /api/booking/GetBookingByRecordLocator, /GetStationDetails, /GetBookingFromStateAll,
 * /GetStationDetailsFromState, their twins for guests, and /api/common/IsCorporateTicket.
 */
export const bookingLookupSchema = z.strictObject({
  /** Null or empty for the booking that the session holds. */
  RecordLocator: z.string().nullable(),
  /** Only the guests' calls by code and IsCorporateTicket may leave it empty: their page needs no session. */
  Signature: z.string(),
});
export type BookingLookupRequest = z.infer<typeof bookingLookupSchema>;

/** Amounts are rupiah unless a field says otherwise. */
export interface BookingRecord {
  bookingInfo: { booking: Booking };
  priceInfoDetail: PriceInfoDetail;
}

export interface PriceInfoDetail {
  /** The fare bundle of each journey, in journey order. */
  products: { bundlingProduct: string }[];
  /** The methods of `payments`, in the same order. */
  paymentInfo: { paymentMethodDesc: string }[];
}

export interface Booking {
  /** Empty until the booking is held. */
  recordLocator: string;
  numericRecordLocator: string;
  currencyCode: string;
  /** Without infants. */
  paxCount: number;
  bookingInfo: {
    /** 0 default, 1 hold, 2 confirmed, 3 closed, 4 hold cancelled, 5 pending archive, 6 archived. */
    bookingStatus: 0 | 1 | 2 | 3 | 4 | 5 | 6;
    /** Instants, "YYYY-MM-DDTHH:mm:ssZ". */
    bookingDate: string;
    /** Ours: what a session has not booked yet leaves it as it was. */
    modifiedDate: string;
    /** Until when what is due may be paid. */
    expiredDate: string | null;
  };
  /** Absent unless something is to pay, and there is still time. */
  bookingHold?: { holdDateTime: string };
  bookingSum: { balanceDue: number; totalCost: number };
  /** Empty without a promotion. */
  typeOfSale: { promotionCode: string };
  /** "ZV" is the airline's own channel. */
  sourcePOS: { organizationCode: string };
  passengers: BookedPassenger[];
  journeys: BookedJourney[];
  bookingContacts: BookingContact[];
  bookingComments: { commentText: string }[];
  payments: { createdDate: string; collectedAmount: number; collectedCurrencyCode: string }[];
}

export interface PassengerName {
  title: string;
  firstName: string;
  middleName: string;
  lastName: string;
}

export interface PassengerTypeInfo {
  paxType: PassengerType;
  dob: string | null;
}

export interface BookedPassenger {
  /** Counted from 0 in booking order; SSRs, seats, fees and segments name the passenger by it. */
  passengerNumber: number;
  passengerID: number;
  customerNumber: string;
  /** The first entry counts; its texts are empty until the passengers are known. */
  names: PassengerName[];
  passengerTypeInfo: PassengerTypeInfo;
  passengerTypeInfos: PassengerTypeInfo[];
  passengerInfo: { nationality: string; residentCountry: string };
  passengerTravelDocuments: BookedTravelDocument[];
  /** "C" is the contact address. */
  passengerAddresses: { typeCode: string; addressLine1: string }[];
  /** The infant that travels on this passenger. */
  infant?: { names: PassengerName[]; dob: string | null };
  passengerFees: PassengerFee[];
}

export interface BookedTravelDocument {
  docTypeCode: string;
  docNumber: string;
  nationality: string;
  birthCountry: string;
  issuedByCode: string;
  issuedDate: string | null;
  expirationDate: string | null;
}

export interface PassengerFee {
  /** Names the fee in `OverrideFeeRequest`. */
  feeNumber: number;
  feeCode: string;
  /** The SSR behind the fee, or empty. */
  ssrCode: string;
  /** Ends in the segment's two station codes, as in "ZV683 CGKDPS"; empty for a fee of no flight. */
  flightReference: string;
  note: string;
  serviceCharges: ServiceCharge[];
}

export interface ServiceCharge {
  /**
   * 0 fare, 1 discount, 4 travel fee, 5 tax, 6 service charge, 7 promotion discount. Discounts are positive
   * and lower the price.
   */
  chargeType: 0 | 1 | 4 | 5 | 6 | 7;
  chargeCode: string;
  amount: number;
  /** In the display currency. */
  foreignAmount: number;
}

export interface BookedJourney {
  journeySellKey: string;
  segments: BookedSegment[];
}

export interface FlightDesignator {
  /** "ZV" for the airline. */
  carrierCode: string;
  flightNumber: string;
}

export interface BookedSegment {
  /** "HK" confirmed, "HL" free of charge. */
  actionStatusCode: string;
  departureStation: string;
  arrivalStation: string;
  /** Station-local, "YYYY-MM-DDTHH:mm:ss" without an offset. */
  std: string;
  sta: string;
  international: boolean;
  segmentSellKey: string;
  flightDesignator: FlightDesignator;
  fares: BookedFare[];
  legs: OneOrMore<BookedLeg>;
  paxSSRs: BookedSsr[];
  paxSeats: { passengerNumber: number; unitDesignator: string }[];
  paxSegments: PaxSegment[];

  // The app doesn't read the rest.
  xrefFlightDesignator: FlightDesignator | null;
  cabinOfService: string;
  changeReasonCode: string;
  channelType: number;
  priorityCode: string;
  salesDate: string;
  segmentType: string;
  state: number;
  paxBags: unknown[];
  paxScores: unknown[];
  paxSeatPreferences: unknown[];
  paxTickets: unknown[];
}

export interface BookedFare {
  fareSellKey: string;
  productClass: ProductClass;
  classOfService: string;
  /** Charges for one passenger of the type. */
  paxFares: { paxType: PassengerType; serviceCharges: ServiceCharge[] }[];
}

export interface BookedLeg {
  departureStation: string;
  arrivalStation: string;
  std: string;
  sta: string;
  flightDesignator: FlightDesignator;
  legInfo: {
    /** "320", "330" or "ATR" */
    equipmentType: string;
    /** "AB320KV" marks an A320 of the premium class. */
    prbcCode: string;
    /** The two stations' offsets from UTC, in minutes. */
    deptLTV: number;
    arrvLTV: number;
  };
}

export interface BookedSsr {
  passengerNumber: number;
  ssrCode: string;
  ssrNumber: number;
  /** Contains "HM" for meals. */
  feeCode: string;
  ssrDetail: string;
  note: string;
}

export interface PaxSegment {
  passengerNumber: number;
  /** 0 default, 1 checked in, 2 boarded, 3 no-show. */
  liftStatus: 0 | 1 | 2 | 3;
  /** The check-in time once checked in. */
  activityDate: string;
  boardingSequence: number;
  /** Free baggage, in kilograms. */
  baggageAllowanceWeight: number;
}

export interface BookingContact {
  names: PassengerName[];
  emailAddress: string;
  homePhone: string;
}

/** A list whose first entry counts. */
export type StationDetailsResponse = StationDetails[];
export interface StationDetails {
  recordLocator: string;
  /** "Hold", "Confirm", "Hold Canceled" or empty. */
  bookingStatus: string;
  journeyStationDetail: JourneyStationDetail[];
}
export interface JourneyStationDetail {
  journeySellKey: string;
  segmentStationDetail: SegmentStationDetail[];
}
export interface SegmentStationDetail {
  departureCode: string;
  departureName: string;
  /** The station's offset from UTC, in minutes. */
  departureStandardVariation: number;
  arrivalCode: string;
  arrivalName: string;
  arrivalStandardVariation: number;
  std: string;
  sta: string;
  /** "ZV 683" */
  flightNo: string;
}

/** POST /api/common/IsCorporateTicket */
export interface CorporateTicket {
  isCorporate: boolean;
}

/** GET /api/loyalty/GetMileagePaymentInfo?pnr= */
export interface MilesSummary {
  /** Miles per passenger of the journey chosen last; 0 for a booking without miles. */
  redeemMiles: number;
  redeemMilesTotal: number;
  /** The code of the travel fair at which the miles were quoted, where there was one. */
  hxfrPromoCode?: string | null;
}
