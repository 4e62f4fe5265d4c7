import type {
  BookedJourney,
  BookedLeg,
  BookedPassenger,
  BookedSegment,
  Booking,
  BookingRecord,
  JourneyStationDetail,
  MilesSummary,
  PriceInfoDetail,
  SegmentStationDetail,
} from 'contract/reservation';
import type { RouteStation } from 'contract/routes';
import { Handover } from '../../core/page-state/handover';
import { fullName } from '../../shared/passenger-name';
import { hidesDetailFare } from '../../travel/bookings/made-booking';

// The detail pages make no calls. Each shows what the itinerary hands over.

/** All legs of a journey in order, and at the same index the segment that each belongs to. */
export interface FlightDetailLegs {
  segment: BookedSegment[];
  legs: BookedLeg[];
}

export interface FlightDetailHandover {
  segmentsItem: readonly BookedSegment[];
  totalsgm: number;
  passengersItem: readonly BookedPassenger[];
  recordLocator: string;
  segmentStationDetailItem: readonly SegmentStationDetail[];
  legsData: FlightDetailLegs;
  /** Has the names of the stations. Empty if the list couldn't be loaded. */
  allFlightRoute: readonly RouteStation[];
}

export const FLIGHT_DETAIL_HANDOVER = new Handover<FlightDetailHandover>(['legsData']);

export function flightDetailOf(
  { journeys, passengers, recordLocator }: Booking,
  journeyIndex: number,
  stations: readonly JourneyStationDetail[],
  allFlightRoute: readonly RouteStation[],
): FlightDetailHandover {
  const segments = journeys[journeyIndex]?.segments ?? [];
  return {
    segmentsItem: segments,
    totalsgm: segments.length,
    passengersItem: passengers,
    recordLocator,
    segmentStationDetailItem: stations[journeyIndex]?.segmentStationDetail ?? [],
    legsData: {
      segment: segments.flatMap((segment) => segment.legs.map(() => segment)),
      legs: segments.flatMap(({ legs }) => legs),
    },
    allFlightRoute,
  };
}

/** One leg, and the segment whose seats and services count on it. */
export interface PassengerDetailHandover {
  segmentsItem: BookedSegment;
  legsItem: BookedLeg;
  passengersItem: readonly BookedPassenger[];
}

export const PASSENGER_DETAIL_HANDOVER = new Handover<PassengerDetailHandover>([
  'segmentsItem',
  'legsItem',
  'passengersItem',
]);

/** Opens the price breakdown, and the QR code. */
export interface PaymentDetailHandover {
  journeysItem: readonly BookedJourney[];
  passengersItem: readonly BookedPassenger[];
  bookingSum: Booking['bookingSum'];
  currency: string;
  journeyStationDetailItem: readonly JourneyStationDetail[];
  isFlightBXV: boolean;
  booking: BookingRecord;
  mileageSummary: MilesSummary | null;
  trailMilesSummary: MilesSummary | null;
  hideDetailFare: boolean;
  /** If false, the breakdown hides the prices of an agent's booking, as all other pages do. */
  allowSeePrice: boolean;
}

export const PAYMENT_DETAIL_HANDOVER = new Handover<PaymentDetailHandover>(['booking', 'bookingSum']);

export function paymentDetailOf(
  record: BookingRecord,
  stations: readonly JourneyStationDetail[],
  { mileageSummary, allowSeePrice }: Pick<PaymentDetailHandover, 'mileageSummary' | 'allowSeePrice'>,
): PaymentDetailHandover {
  const { booking } = record.bookingInfo;
  return {
    journeysItem: booking.journeys,
    passengersItem: booking.passengers,
    bookingSum: booking.bookingSum,
    currency: booking.currencyCode,
    journeyStationDetailItem: stations,
    isFlightBXV: booking.bookingComments.some(({ commentText }) => commentText === '#PromoBXV'),
    booking: record,
    mileageSummary,
    trailMilesSummary: mileageSummary,
    hideDetailFare: hidesDetailFare(booking),
    allowSeePrice,
  };
}

export interface PaymentRecordHandover {
  paymentsItem: Booking['payments'];
  /** The method of the payment at the same index. */
  paymentInfoItem: PriceInfoDetail['paymentInfo'];
  bookingSum?: Booking['bookingSum'];
}

export const PAYMENT_RECORD_HANDOVER = new Handover<PaymentRecordHandover>(['paymentsItem']);

export function paymentRecordOf({ bookingInfo, priceInfoDetail }: BookingRecord): PaymentRecordHandover {
  const { payments, bookingSum } = bookingInfo.booking;
  return { paymentsItem: payments, paymentInfoItem: priceInfoDetail.paymentInfo, bookingSum };
}

export interface StatementDocument {
  docName: string;
  /** From a comment, which anybody who books can write. */
  docUrl?: string;
  docType: string;
}

export interface StatementPassenger {
  paxName: string;
  docFlight: StatementDocument[];
  /** Whether the documents are unfolded. */
  isChoose: boolean;
}

/** The only hand-over that is a list. */
export const STATEMENT_HANDOVER = new Handover<StatementPassenger[]>(['length']);

/** The passengers with uploaded documents. Each document has a comment: "DocSehat~2~Surat~https://…". */
export function statementsOf({ passengers, bookingComments }: Booking): StatementPassenger[] {
  const comments = bookingComments.map(({ commentText }) => commentText.split('~'));
  return passengers
    .map(({ names: [name], passengerNumber }) => ({
      paxName: name ? fullName(name) : '',
      docFlight: comments.flatMap(([docType = '', owner, docName, docUrl]) =>
        docName !== undefined && docType.includes('Doc') && Number(owner) === passengerNumber + 1
          ? [{ docName, docUrl, docType }]
          : [],
      ),
      isChoose: false,
    }))
    .filter(({ docFlight }) => docFlight.length > 0);
}
