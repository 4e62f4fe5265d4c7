import { type AddOnItem, type AddOnSegment, endsOf } from '../../../travel/add-ons/add-on-segment';
import { priceOf } from '../../../travel/add-ons/offers';
import type { OfferedServices } from '../frame/services/offered-services';
import type { ServiceOption } from '../frame/services/service-options.component';

export type Side = 'departure' | 'arrival';

export interface PaxService {
  side: Side;
  nameService: string;
  logo: string;
}

const joumpa = 'public/assets/imgs/paxservice/joumpa.png';
const premium = 'public/assets/imgs/paxservice/PASS.png';

/** In the order in which they are shown. */
export const paxServices: Readonly<Record<string, PaxService>> = {
  PSJD: { side: 'departure', nameService: 'Joumpa Airport VIP Service Departure', logo: joumpa },
  PSPD: { side: 'departure', nameService: 'Premium Airport Special Services Departure', logo: premium },
  PSJA: { side: 'arrival', nameService: 'Joumpa Airport VIP Service Arrival', logo: joumpa },
  PSPA: { side: 'arrival', nameService: 'Premium Airport Special Services Arrival', logo: premium },
};

const orderOfSale = ['PSJD', 'PSJA', 'PSPD', 'PSPA'];

const sideOf = (code: string) => paxServices[code]?.side;

export function codesOf(side: Side): string[] {
  return Object.keys(paxServices).filter((code) => sideOf(code) === side);
}

/** One end of a journey. */
interface Airport {
  side: Side;
  station: string;
  /** "-" where it isn't known. */
  city: string;
  offers: OfferedServices | undefined;
}

/** What a passenger has there already. */
interface Holdings {
  bundle: string | null;
  bought: string | undefined;
  chosen: readonly AddOnItem[];
}

/** All services of that side, even if the airport lacks them. A passenger can have only one of them. */
export function optionsAt(
  { side, station, city, offers }: Airport,
  { bundle, bought, chosen }: Holdings,
): ServiceOption[] {
  const label = city === '-' ? station : `${station} - ${city}`;
  const isBundled = side === 'departure' && (bundle === 'BPB' || bundle === 'BPF');
  return codesOf(side).map((code) => {
    const { nameService, logo } = paxServices[code]!;
    const price = priceOf(offers?.[code]);
    const isOffered = price !== undefined;
    return {
      code,
      logo,
      ...(isOffered ? { title: label, text: nameService } : { title: 'label.common.notAvailable2' }),
      ...(isBundled ? { price: 0, note: 'page.bundling.label.included' } : { price }),
      isHeld: code === bought,
      isChosen: code === bought || chosen.some(({ ssrCode }) => ssrCode === code),
      state: isOffered && !isBundled && !bought ? 'open' : 'greyed',
    };
  });
}

/** Services at departure belong to the first segment, those on arrival to the last. */
function recordOf(segments: readonly AddOnSegment[], paxIndex: number, side: Side) {
  return segments.at(side === 'departure' ? 0 : -1)!.passenggers[paxIndex]!;
}

export function boughtOn(
  segments: readonly AddOnSegment[],
  paxIndex: number,
  side: Side,
): string | undefined {
  return recordOf(segments, paxIndex, side).paxServiceBought.findLast((code) => sideOf(code) === side);
}

/** What is chosen and not yet sold, the departure's first. */
export function chosenBy(segments: readonly AddOnSegment[], paxIndex: number): AddOnItem[] {
  return (['departure', 'arrival'] as const).flatMap((side) =>
    recordOf(segments, paxIndex, side).paxServiceSsr.filter(({ ssrCode }) => sideOf(ssrCode) === side),
  );
}

/** Replaces the choice on the same side. Returns all that the passenger has chosen. */
export function choose(segments: readonly AddOnSegment[], paxIndex: number, item: AddOnItem): AddOnItem[] {
  const side = sideOf(item.ssrCode)!;
  const record = recordOf(segments, paxIndex, side);
  record.paxServiceSsr = [
    ...record.paxServiceSsr.filter(({ ssrCode }) => sideOf(ssrCode) !== side),
    item,
  ].sort((a, b) => orderOfSale.indexOf(a.ssrCode) - orderOfSale.indexOf(b.ssrCode));
  return segments.length > 1 ? chosenBy(segments, paxIndex) : record.paxServiceSsr;
}

export function clear(segments: readonly AddOnSegment[], paxIndex: number): void {
  recordOf(segments, paxIndex, 'departure').paxServiceSsr = [];
  recordOf(segments, paxIndex, 'arrival').paxServiceSsr = [];
}

/** The airports at which these services are given. */
export function stationsOf(segments: readonly AddOnSegment[], items: readonly AddOnItem[]): string[] {
  return items.map(({ ssrCode }) => endsOf(segments)[sideOf(ssrCode)!]);
}
