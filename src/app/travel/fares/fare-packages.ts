/*
 * Builds the regular and the premium package as options with fixed texts. `getSimpleBundling`
 * lists the benefits, `benefit` adds an icon's address to each, and `simplePackage` wraps them
 * under the package's code. Each call makes new objects, so marking a package as selected in one
 * result doesn't affect the next.
 */
import type { FlightPackageOption } from 'contract/availability';
import { appConfig } from '../../core/config/config';
import { premiumPackage, regularPackage } from './fares';

type Benefit = FlightPackageOption['descriptions'][number];

/** The two packages that every search offers, before the bundles of the airline's list. */
export function getSimpleBundling(): [regular: FlightPackageOption, premium: FlightPackageOption] {
  return [
    simplePackage(regularPackage, 'Regular Economy', 'NR', [
      benefit('SEAT', 'Seat', 'Seat', 'Random Seat'),
      benefit('BAGGAGE', 'Baggage', 'Baggage', 'Free Baggage Allowance'),
    ]),
    simplePackage(premiumPackage, 'Crestline', 'CE', [
      benefit('SEAT', 'Seat', 'Seat', 'Seat Distancing'),
      benefit('CREST-MENU', 'Crest Menu'),
      benefit('BAGGAGE', 'Baggage', 'Baggage 25kg ', 'Free Baggage Allowance 25kg'),
      benefit('ASURANSI', 'Travel Insurance'),
      benefit('EARN-TRAILMILES', 'Earn Mileage', 'Earn Mileage', 'Earn Mileage up to 105%'),
      benefit('BOOKING-CHANGE', 'Reschedule', 'Reschedule', 'Free Reschedule 3x'),
      benefit('PRIORITY-BOARDING', 'Priority Boarding'),
      benefit('PRIORITY-BAGGAGE', 'Priority Baggage'),
    ]),
  ];
}

/**
 * The premium package's product class, CE, is also what `inPackage` in fares.ts looks for in a
 * fare, so the two must agree.
 */
function simplePackage(
  code: string,
  bundlingName: string,
  productClass: string,
  descriptions: Benefit[],
): FlightPackageOption {
  return {
    ssr: code,
    bundlingName,
    serviceClass: [code],
    productClass,
    price: 0,
    isSelected: false,
    descriptions,
  };
}

/**
 * A text that is left out repeats the title: Crest Menu gets the same words three times.
 */
function benefit(icon: string, title: string, subtitle = title, description = title): Benefit {
  const path = `${appConfig.assetUrl}/public/assets/imgs/ancillary/ICON-${icon}-150X150.png`;
  return { title, subtitle, description, path };
}
