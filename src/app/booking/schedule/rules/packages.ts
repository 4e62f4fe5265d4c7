import type { AvailableJourney, FlightPackageOption } from 'contract/availability';
import { getSimpleBundling } from '../../../travel/fares/fare-packages';
import { lowestPrice, premiumPackage, regularPackage } from '../../../travel/fares/fares';
import type { ScheduleHandover } from '../../../travel/search/search-handover';

/** The package that a search asks for, if it exists. Flights within a budget are regular fares, whatever it asks. */
export function startingPackage(handover: ScheduleHandover | undefined): FlightPackageOption {
  const [regular, premium] = getSimpleBundling();
  if (!handover || handover.requestBooking.IsDUO) return regular;
  // Some screens open the page without a list of bundles.
  const { bundlingList = [], bundlingCode } = handover as Partial<ScheduleHandover>;
  return [premium, ...bundlingList].find(({ ssr }) => ssr === bundlingCode) ?? regular;
}

/** The premium class is flown both ways or not at all. `departure` is the package of the outbound journey. */
export function maySelect(wanted: FlightPackageOption, departure: FlightPackageOption | undefined): boolean {
  return !departure || (departure.ssr !== premiumPackage && wanted.ssr !== premiumPackage);
}

/** Whether the return has no included seats, though the package of the outbound journey has them. */
export function losesSeats(back: FlightPackageOption, departure: FlightPackageOption | undefined): boolean {
  return !!departure && departure.ssr !== regularPackage && back.ssr === regularPackage;
}

/** A package as the later steps find it: chosen, with its lowest price among the journeys that were listed. */
export function recordedPackage(
  offer: FlightPackageOption,
  listed: readonly AvailableJourney[],
): FlightPackageOption {
  return { ...offer, isSelected: true, price: lowestPrice(listed, offer.ssr) ?? 0 };
}

/** The packages that the page can list instead. The premium class isn't one: it takes its own search. */
export function offeredPackages(
  { bundlingList = [] }: Partial<ScheduleHandover>,
  selected: FlightPackageOption,
  listed: readonly AvailableJourney[],
): FlightPackageOption[] {
  return [getSimpleBundling()[0], ...bundlingList].map((offer) => ({
    ...recordedPackage(offer, listed),
    isSelected: offer.ssr === selected.ssr,
  }));
}
