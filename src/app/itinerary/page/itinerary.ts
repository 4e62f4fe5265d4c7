import type { Booking, JourneyStationDetail, MilesSummary, PassengerFee } from 'contract/reservation';
import type { FlightScheduleEntry } from 'contract/trips';
import { isUpgradable, obstacleTo } from '../../travel/bookings/allowance';
import { redeemedMiles } from '../../travel/bookings/made-booking';
import type { WholeBooking } from '../../travel/bookings/read-back';
import { isPremium } from '../../travel/bookings/sold-as';
import { entriesPerJourney } from '../../travel/bookings/schedule-entries';
import { type HealthTests, healthTestsOf } from './cards/health-tests';
import { getPaxDetail, type PassengerTripDetail } from './cards/passenger-trips';

/** A booking with all that the itinerary needs. A membership of the sports community has no journeys. */
export interface Itinerary extends WholeBooking {
  journeyStationDetailItem: JourneyStationDetail[];
  /** One for each journey. Empty, like `paxDetailItin`, if the names of the stations are missing. */
  schedules: FlightScheduleEntry[];
  paxDetailItin: PassengerTripDetail[];
  health: HealthTests;
  hasHealthTests: boolean;
  mileageSummary: MilesSummary | null;
  isCrestline: boolean;
  offersUpgrade: boolean;
}

export function itineraryOf(answers: WholeBooking): Itinerary {
  const { booking } = answers;
  const stations = answers.stations?.[0]?.journeyStationDetail ?? [];
  const isNamed = booking.journeys.length > 0 && stations.length >= booking.journeys.length;

  const health = healthTestsOf(booking);
  return {
    ...answers,
    journeyStationDetailItem: stations,
    schedules: isNamed ? entriesPerJourney(booking.journeys, stations) : [],
    paxDetailItin: isNamed ? getPaxDetail(booking, stations) : [],
    health,
    hasHealthTests: Object.values<unknown[]>({ ...health }).some(({ length }) => length > 0),
    mileageSummary: redeemedMiles(answers.miles),
    isCrestline: booking.journeys.length > 0 && booking.journeys.every(isPremium),
    offersUpgrade: !obstacleTo('upgrade', answers) && booking.journeys.some(isUpgradable),
  };
}

export interface TripTitle {
  /** "Jakarta to Denpasar". With several journeys, the first city is that where the last journey ends. */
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
export function orderOf({ passengers }: Booking): PassengerFee | undefined {
  return passengers
    .flatMap(({ passengerFees }) => passengerFees)
    .find(({ feeCode }) => feeCode === 'CHT' || feeCode === 'CSP');
}

export const isHotelOrder = (booking: Booking) => orderOf(booking)?.feeCode === 'CHT';
export const isValesportPNR = (booking: Booking) => orderOf(booking)?.feeCode === 'CSP';
