import type { Booking, JourneyStationDetail, MilesSummary } from 'contract/reservation';
import type { FlightScheduleEntry } from 'contract/trips';
import { isEligibleToAddExtra } from '../../travel/add-ons/eligibility';
import type { FoundBooking } from '../../travel/bookings/booking-lookup';
import { hasLapsed, redeemedMiles } from '../../travel/bookings/made-booking';
import { isPremium } from '../../travel/bookings/sold-as';
import { entriesPerJourney } from '../../travel/bookings/schedule-entries';
import { type HealthTests, healthTestsOf } from './cards/health-tests';
import { getPaxDetail, type PassengerTripDetail } from './cards/passenger-trips';

export type ItineraryAnswers = FoundBooking<'b2c', 'stations' | 'ticket' | 'miles'>;

/** A booking as the itinerary shows it and acts on it. A membership of the sports community has no journeys. */
export interface Itinerary extends ItineraryAnswers {
  journeyStationDetailItem: JourneyStationDetail[];
  /** One for each journey. Like the passengers, they are missing without the names of the stations. */
  schedules: FlightScheduleEntry[];
  paxDetailItin: PassengerTripDetail[];
  health: HealthTests;
  hasHealthTests: boolean;
  mileageSummary: MilesSummary | null;
  enableManageButton: boolean;
  isCrestline: boolean;
  offersUpgrade: boolean;
}

export function itineraryOf(answers: ItineraryAnswers): Itinerary {
  const { booking } = answers;
  const stations = answers.stations?.[0]?.journeyStationDetail ?? [];
  const isNamed = booking.journeys.length > 0 && stations.length >= booking.journeys.length;
  const thereAndBack = booking.journeys.slice(0, 2).map(({ segments }) => segments);

  const health = healthTestsOf(booking);
  const mileageSummary = redeemedMiles(answers.miles);
  const enableManageButton = !hasLapsed(booking) && isEligibleToAddExtra(...thereAndBack);
  const isCrestline = thereAndBack.length > 0 && booking.journeys.slice(0, 2).every(isPremium);
  return {
    ...answers,
    journeyStationDetailItem: stations,
    schedules: isNamed ? entriesPerJourney(booking.journeys, stations) : [],
    paxDetailItin: isNamed ? getPaxDetail(booking, stations) : [],
    health,
    hasHealthTests: Object.values<unknown[]>({ ...health }).some(({ length }) => length > 0),
    mileageSummary,
    enableManageButton,
    isCrestline,
    offersUpgrade: enableManageButton && !isCrestline && !mileageSummary,
  };
}

export interface TripTitle {
  /** "Jakarta to Denpasar". A trip of several journeys is named from where it ends. */
  journey: string;
  kind: 'Round Trip' | 'One Way';
}

export function tripTitle({
  booking,
  schedules,
}: Pick<Itinerary, 'booking' | 'schedules'>): TripTitle | undefined {
  if (booking.journeys.length === 0) return undefined;
  const [first, ...further] = schedules;
  return {
    journey: first ? `${further.at(-1)?.arrCity ?? first.depCity} to ${first.arrCity}` : '',
    kind: booking.journeys.length > 1 ? 'Round Trip' : 'One Way',
  };
}

/** Hotel rooms and memberships are sold as fees on a booking. */
export const isHotelOrder = (booking: Booking) => hasFee(booking, 'CHT');
export const isValesportPNR = (booking: Booking) => hasFee(booking, 'CSP');

function hasFee({ passengers }: Booking, code: string): boolean {
  return passengers.some(({ passengerFees }) => passengerFees.some(({ feeCode }) => feeCode === code));
}
