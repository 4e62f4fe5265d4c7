import type { AvailableJourney, FlightPackageOption } from 'contract/availability';
import { getSimpleBundling } from '../../../travel/fares/fare-packages';
import { lowestPrice, premiumPackage, regularPackage } from '../../../travel/fares/fares';
import type { ScheduleHandover } from '../../../travel/search/search-handover';

/** The package that a search asks for, if it exists. Flights within a budget are regular fares, whatever it asks. */
export function startingPackage(handover: ScheduleHandover | undefined): FlightPackageOption {
  const [regular, premium] = getSimpleBundling();
  if (!handover || handover.requestBooking.IsDUO) return regular;
  // Not every screen that opens the page knows of bundles.
  const { bundlingList = [], bundlingCode } = handover as Partial<ScheduleHandover>;
  return [premium, ...bundlingList].find(({ ssr }) => ssr === bundlingCode) ?? regular;
}

/** The premium class is flown both ways or not at all. `departure` is the package chosen for the way there. */
export function maySelect(wanted: FlightPackageOption, departure: FlightPackageOption | undefined): boolean {
  return !departure || (departure.ssr !== premiumPackage && wanted.ssr !== premiumPackage);
}

/** Whoever has a package on the way there may take its seats for granted on the way back. */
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

/** What the journeys could be listed as instead. The premium class isn't among it: whoever wants that searches for it. */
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
