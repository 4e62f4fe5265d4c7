import type { TripType } from 'contract/wire';
import type { CabinCode, TypeCabin } from '../../core/constants/type-cabin';
import { dayFromNow } from '../../core/dates/calendar';

export type Trip = 'RoundTrip' | 'OneWay';

/**
 * A search for flights. The form creates it, the schedule page sends it whole, and the steps after the sale
 * pass it on. The names are those of the wire.
 */
export interface FlightSearchRequest extends PaxCounts {
  Departure: string;
  DepartDesc: string;
  /** Null after a change of the origin, until a destination is chosen. */
  Arival: string | null;
  ArrDesc: string | null;
  /** "YYYY-MM-DD" */
  Date: string;
  /** Equals `Date` on a one-way trip. */
  ReturnDate: string;
  Trip: Trip;
  /** Always rupiah in a new search. In one that was rebuilt from a booking, the booking's currency. */
  DisplayCurrencyCode: string;
  IsFlightPlus: boolean;
  /** Null or undefined in a search rebuilt from a booking, unless its `SearchTerms` name a promotion. */
  PromoCode: string | null;
  /** The booking session. */
  Signature: string;
  /** Absent if the cabin of a booking isn't known to the app. */
  Class?: TypeCabin | '' | 'economy';
  ProductClass?: CabinCode;
  RequestType: RequestType;
  /** Where the destination lies. */
  TripInfo: TripType;
  /** Of the travel fair. */
  HxfrPromoCode: string | null;
  /** "Umroh" is the pilgrimage, offered on round trips to Jeddah. */
  FlightPurpose?: 'Traveling' | 'Umroh';
  /** Pays with the miles of the parent group's programme. */
  UseMileage: boolean;

  // Members.
  /** Pays with the miles of the airline's own programme. */
  UseTrailMiles?: boolean;
  IsKinfolkPack?: boolean;
  /** The e-mail address of the member who recommended the airline. */
  ReferalCode?: string;

  // Guests.
  /** The booking class that a promotion is bound to. */
  FareClass?: string;
  /** The guests' search page has filled in everything it knows. */
  isRequestComplete?: boolean;
  /** The search came with a chat link and starts by itself. */
  isFromChatbot?: boolean;

  // The search by budget.
  IsDUO?: boolean;
  /** Rupiah. */
  MaxBudget?: number;

  /** How the calendar wrote the day of a one-way trip. */
  DateLabel?: string;
  /** Services whose prices are asked for. */
  SsrCode?: string[];
  /** Once the flights are sold: the name of the departure's fare package. */
  flightTypeBundlingName?: string;
}

/** Who flies. Infants sit on an adult's lap and take no seat. */
export interface PaxCounts {
  Adult: number;
  Child: number;
  Infant: number;
  Elderly: number;
}

export function seatsOf({ Adult, Child, Elderly }: PaxCounts): number {
  return Adult + Child + Elderly;
}

/**
 * "Swivo" is the regular fare; "Mileage" and "TrailMiles" are paid with miles; "Duo" is the search by budget;
 * "Hjn" is the package for women, "Family" the one for four or more travellers.
 */
export type RequestType = 'Swivo' | 'Mileage' | 'TrailMiles' | 'Duo' | 'Hjn' | 'Family';

/** A search in which nothing is chosen yet: a round trip tomorrow for one adult. */
export function emptySearch(): FlightSearchRequest {
  return {
    Departure: '',
    DepartDesc: '',
    Arival: '',
    ArrDesc: '',
    Adult: 1,
    Child: 0,
    Infant: 0,
    Elderly: 0,
    Date: dayFromNow(1),
    ReturnDate: dayFromNow(2),
    Trip: 'RoundTrip',
    DisplayCurrencyCode: 'IDR',
    IsFlightPlus: false,
    PromoCode: '',
    UseMileage: false,
    Signature: '',
    Class: '',
    RequestType: 'Swivo',
    TripInfo: 'Domestic',
    HxfrPromoCode: null,
    FlightPurpose: 'Traveling',
  };
}
