import type { AvailabilitySchedule, FlightInfo } from 'contract/availability';
import type { BookedJourney, JourneyStationDetail } from 'contract/reservation';
import { isUpgradable } from '../../travel/bookings/allowance';
import type { UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { faresOfPackage, journeyPrice, premiumPackage } from '../../travel/fares/fares';

/** A booked journey that can be flown in the premium class. */
export interface OfferedJourney {
  record: BookedJourney;
  booked: JourneyStationDetail;
  /** The journey in the premium search, with the key of its fare. */
  premium: FlightInfo;
  /** Rupiah for one adult: the whole premium fare with its services, not what it costs more. */
  totalPrice: number;
  departure: string;
  arrival: string;
}

/**
 * The journeys of a booking that can be upgraded, by what the premium search has found. `extra` is the price of
 * the premium services.
 */
export function offeredJourneys(
  schedules: readonly AvailabilitySchedule[],
  {
    dataSummary,
    journeyStationDetailItem,
  }: Pick<UpgradeHandover, 'dataSummary' | 'journeyStationDetailItem'>,
  extra: number,
): OfferedJourney[] {
  const candidates = dataSummary.bookingInfo.booking.journeys.filter(isUpgradable);
  return candidates.flatMap((record) => {
    const isIt = (one: { journeySellKey: string }) => one.journeySellKey === record.journeySellKey;
    const booked = journeyStationDetailItem.find(isIt);
    const direction = schedules.find(({ journeys }) => journeys.some(isIt));
    const journey = direction?.journeys.find(isIt);
    const premium = direction?.info.flightInfo.find(isIt);
    if (!booked || !journey || !premium || !faresOfPackage(journey, premiumPackage)?.length) return [];
    const { departureStation: departure, arrivalStation: arrival } = direction!;
    const totalPrice = journeyPrice(journey.totalAmountWithTax, { extra }).now;
    return [{ record, booked, premium, totalPrice, departure, arrival }];
  });
}
