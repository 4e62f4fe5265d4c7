import type {
  CommittedHotelOrder,
  HotelApiEnvelope,
  HotelAvailabilityEntry,
  HotelCart,
  HotelId,
  HotelOrder,
  HotelSearchRequest,
  RoomOffer,
} from 'contract/hotel';
import { Handover } from '../core/page-state/handover';
import { sessionStore } from '../core/session/session-storage';
import { RecentList } from '../core/storage/recent-list';
import type { HotelPayment } from '../travel/payment/hotel-payment';
import type { HotelStep } from './steps';

/** In the order in which they are offered. */
export enum HotelSpecialRequest {
  SMOKING = 'Smoking Room',
  CITY_VIEW = 'City View',
  EARLY_CHECKIN = 'Early Checkin',
}

/** A hotel's main picture. `hotelId` is compared as text. */
export interface HotelImageEntry {
  hotelId: HotelId;
  mainImage: string;
  name: string;
}

/**
 * A hotel booking from the search to its itinerary. Each page fills its key and hands the record on; a key whose
 * page is still to come is null. The payment pages see it as `HotelPayment`.
 */
export interface HotelBookingState {
  RequestBookingHotel: HotelSearchRequest;
  Schedule: HotelApiEnvelope<HotelAvailabilityEntry[]>;
  /** Still being filled while the list is shown. */
  DataImageGetHotelById: HotelImageEntry[];
  HotelChoosen: HotelAvailabilityEntry | null;
  RoomChoosen: RoomOffer | null;
  DataPrebook: HotelCart | null;
  ContactGuest: (HotelPayment['ContactGuest'] & { SpecialRequest: HotelSpecialRequest[] }) | null;
  DataBook: HotelOrder | null;
  DataCommit: CommittedHotelOrder | null;
  DataCheckout: HotelPayment['DataCheckout'];
  recordLocator?: HotelPayment['recordLocator'];
}

/** A search with its results, and nothing chosen yet. */
export function newHotelBooking(
  RequestBookingHotel: HotelSearchRequest,
  Schedule: HotelBookingState['Schedule'],
): HotelBookingState {
  return {
    RequestBookingHotel,
    Schedule,
    DataImageGetHotelById: [],
    HotelChoosen: null,
    RoomChoosen: null,
    DataPrebook: null,
    ContactGuest: null,
    DataBook: null,
    DataCommit: null,
    DataCheckout: null,
  };
}

/** The state with some of its keys filled, as the pages behind the list need it. */
type Filled<Key extends keyof HotelBookingState> = HotelBookingState & {
  [Name in Key]: NonNullable<HotelBookingState[Name]>;
};

/** The hand-overs between the steps, each with the keys that a page needs. They all use the same bag. */
export const HOTEL_SEARCHED = new Handover<HotelBookingState>(['RequestBookingHotel', 'Schedule']);
export const HOTEL_CHOSEN = new Handover<Filled<'HotelChoosen'>>(['RequestBookingHotel', 'HotelChoosen']);
export const ROOM_CHOSEN = new Handover<Filled<'HotelChoosen' | 'RoomChoosen'>>([
  'RequestBookingHotel',
  'HotelChoosen',
  'RoomChoosen',
]);
export const ROOM_KEPT = new Handover<Filled<'HotelChoosen' | 'RoomChoosen' | 'DataPrebook'>>([
  'RoomChoosen',
  'DataPrebook',
]);
export const ROOM_ORDERED = new Handover<
  Filled<'HotelChoosen' | 'RoomChoosen' | 'DataPrebook' | 'ContactGuest' | 'DataBook'>
>(['RoomChoosen', 'ContactGuest', 'DataBook']);

/** The keys that the traveller fills, each with its step. Each depends on those before it. */
const answers = [
  ['RequestBookingHotel', 'list'],
  ['HotelChoosen', 'list'],
  ['RoomChoosen', 'chooseroom'],
  ['DataPrebook', 'preview'],
  ['ContactGuest', 'contact'],
  ['DataBook', 'contact'],
] as const satisfies [keyof HotelBookingState, HotelStep][];

/** Returns the step that fills the first missing key. */
export function openStep(booking: HotelBookingState): HotelStep | undefined {
  return answers.find(([key]) => !booking[key])?.[1];
}

/**
 * Returns the booking with a changed answer. Drops the later ones, which depend on it, and the keys of the
 * payment pages: otherwise, an earlier order would be paid in place of this one.
 */
export function answeredAnew(
  booking: HotelBookingState,
  news: Partial<Pick<HotelBookingState, (typeof answers)[number][0]>>,
): HotelBookingState {
  const { RequestBookingHotel, Schedule, DataImageGetHotelById } = booking;
  const anew = { ...newHotelBooking(RequestBookingHotel, Schedule), DataImageGetHotelById };
  for (const [key] of answers) {
    if (key in news) break;
    Object.assign(anew, { [key]: booking[key] });
  }
  return { ...anew, ...news };
}

class RecentHotelBookings extends RecentList<HotelBookingState> {
  /** Leaves out the hotel session, which won't last. */
  override add(booking: HotelBookingState): void {
    const { RequestBookingHotel } = booking;
    super.add({ ...booking, RequestBookingHotel: { ...RequestBookingHotel, HotelToken: '' } });
  }
}

/** The bookings that were last ordered on this device. */
export const recentHotelBookings = new RecentHotelBookings(sessionStore.hotels.key);
