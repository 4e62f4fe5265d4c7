import type { BookedLeg, BookedSsr, PassengerFee } from 'contract/reservation';
import { ChargeTypeEnum } from '../../../core/constants/enums';
import { LoungeCatalog, SwabTestCatalog } from '../../../travel/add-ons/catalogues';
import { getEnabledBundles } from '../../../travel/fares/flight-bundling-utils';

/** Services that the crew and the ground staff have to know of, wherever the flight departs. */
const alwaysListed = [
  ...['RZN', 'JZN', 'PES'], // seat zones
  ...['PSJD', 'PSJA', 'PSPD', 'PSPA'], // help at the airport
  ...['BPX', 'KMD', 'CEX', ...getEnabledBundles()],
  ...['DEX', 'KRV'], // dining, and the premium class
  ...SwabTestCatalog.codes,
  ...LoungeCatalog.codes,
];
const surprisesLeaveFrom = ['CGK', 'HLP'];

export type ServiceIcon = 'vevodaDazi' | 'insurance' | 'seat' | 'meal' | 'baggage';

/** Returns the lines under "Services" for the services and fees of one passenger. */
export function getSegmentItemPaxSSRs(
  services: readonly BookedSsr[],
  fees: readonly PassengerFee[],
  departureStation: string,
): string[] {
  const isDexExists = fees.some(({ ssrCode }) => ssrCode === 'DEX');
  return services
    .filter(
      ({ ssrCode, feeCode, ssrDetail, ssrNumber }) =>
        alwaysListed.includes(ssrCode) ||
        feeCode.toUpperCase().includes('HM') ||
        (feeCode === 'ZFE' && isDexExists) ||
        ssrDetail === 'DEX' ||
        (ssrCode.toUpperCase().includes('SID') && surprisesLeaveFrom.includes(departureStation)) ||
        (ssrCode === 'WRPZ' && ssrNumber === 1),
    )
    .map(({ ssrCode, note }) => (ssrCode === 'WRPZ' ? `${ssrCode}[${note}]` : ssrCode));
}

/** Seat and bag are always shown, the other icons only if they were paid for on the leg's route. */
export function serviceIcons(fees: readonly PassengerFee[], leg: BookedLeg): ServiceIcon[] {
  const charged = fees
    .filter(
      ({ flightReference }) =>
        flightReference.split(' ').at(-1) === leg.departureStation + leg.arrivalStation,
    )
    .flatMap(({ serviceCharges }) => serviceCharges)
    .filter(({ chargeType }) => chargeType === ChargeTypeEnum.SERVICE_CHARGE)
    .map(({ chargeCode }) => chargeCode);
  const shown: Record<ServiceIcon, boolean> = {
    vevodaDazi: charged.includes('FPK'),
    insurance: charged.includes('INSX'),
    seat: true,
    meal: charged.some((code) => code.includes('HM')),
    baggage: true,
  };
  return (Object.keys(shown) as ServiceIcon[]).filter((icon) => shown[icon]);
}
