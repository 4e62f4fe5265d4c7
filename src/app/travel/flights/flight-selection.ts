import type { TitleOption } from 'contract/common';
import type {
  AvailabilitySchedule,
  AvailableJourney,
  FlightInfo,
  FlightPackageOption,
} from 'contract/availability';
import type { MilesSummary } from 'contract/reservation';
import type { FlightSearchRequest } from '../search/flight-search-request';
import type { ScheduleHandover } from '../search/search-handover';
import { Handover } from '../../core/page-state/handover';

/** The promotions that a flight is part of. */
export interface PromotionFlags {
  isBXVPromo: boolean;
  isRozuzPromo: boolean;
  isYoungra: boolean;
  /** The partner hotel's offer, which comes with `isYoungra`. */
  isBestWestern: boolean;
  /** Goes into a booking comment. */
  promoCodeYoungra: string | null;
}

/** The chosen flight of one direction, as sale, payment and booking comments need it. */
export interface SelectedJourneyKey extends Omit<PromotionFlags, 'isBXVPromo'> {
  farekey: string;
  journeykey: string;
  /** "ZV683" */
  flightNo: string;
  aircraftType: string;
  isFlightBXV: boolean;
  /** "YYYY-MM-DD HH:mm", not in local time: the two differ by the time in the air. */
  departure_time: string;
  arrival_time: string;
  /** Minutes. */
  flightDuration: number;

  // Members: what the journey costs in the miles of each programme, per passenger.
  milesSessionId?: string;
  totalMileageAmount?: number;
  totalTrailMilesAmount?: number;

  // Guests: the cities.
  departure?: string;
  arrival?: string;

  // Festival guests: the same cities again, with the two times swapped.
  return_departure?: string;
  return_arrival?: string;
  return_departure_time?: string;
  return_arrival_time?: string;
}

/** Whether the flight's promotion is paid with vouchers or credit alone. */
export function takesNoMoney(key: Partial<SelectedJourneyKey>): boolean {
  return !!key.isFlightBXV || !!key.isRozuzPromo;
}

/** The same choice with the airline's records of it. */
export interface ChosenFlight {
  flightJourney: AvailabilitySchedule;
  journey: AvailableJourney;
  segment: AvailableJourney['segments'];
  flightInfo: FlightInfo;
}

/** The sale's hand-over to the steps after it. Lists begin with the outbound flight. */
export interface FlightSelectionState {
  requestBooking: FlightSearchRequest;
  keySelected: SelectedJourneyKey[];
  /** Of the flight chosen last. */
  flightData: { originCity: string; destCity: string; flightType: string };
  /** Bundle codes by direction. Both null from the schedule pages, which sell packages instead. */
  selectedBundles: [string | null, string | null];
  selectedFlight: ChosenFlight[];
  selectedFlightPackage: FlightPackageOption[];
  /** The packages' codes. */
  bundlingSSRCode: string;
  bundlingSSRCodeReturn?: string;
  /** Rupiah that the premium class adds to a fare. */
  totalKRVBenefitPrice: number;
  salutation: TitleOption[];
  /** What the flights cost in miles, for a member who pays with them. */
  mileageSummary?: MilesSummary;
  trailMilesSummary?: MilesSummary;
  /** The hand-over from which the flights were chosen. A reopened schedule page shows them again from it. */
  chosenFrom?: ScheduleHandover;
  /** The page with that list, for a traveller who wants other flights at the payment. */
  flightsPage?: string;
}

/** Only this hand-over has `salutation`: a festival's ticket and a made booking have the other two keys. */
export const FLIGHT_SELECTION = new Handover<FlightSelectionState>([
  'requestBooking',
  'keySelected',
  'salutation',
]);
