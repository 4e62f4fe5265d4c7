import type { FlightInfo } from 'contract/availability';
import type { PromoAvailabilityEntry, PromoDataEntry } from 'contract/promo';
import type { PromotionFlags } from '../../../travel/flights/flight-selection';

/** What the airline promotes on a route: the first direction, then the way back. */
export interface PromotionList<Entry> {
  fn: Entry[];
  fnReturn: Entry[];
}

/** The promotions that mark flights. The lists arrive one by one; until then they are empty. */
export interface FlightPromotions {
  bxv: PromotionList<PromoAvailabilityEntry>;
  rozuz: PromotionList<PromoAvailabilityEntry>;
  /** For the young. */
  youngra: PromotionList<PromoDataEntry>;
}

export function noPromotions(): FlightPromotions {
  const none = () => ({ fn: [], fnReturn: [] });
  return { bxv: none(), rozuz: none(), youngra: none() };
}

/** Which promotions a flight is part of. `direction` is 0 on the way there and 1 on the way back. */
export function promotionFlags(
  flight: FlightInfo,
  direction: number,
  isRoundTrip: boolean,
  { bxv, rozuz, youngra }: FlightPromotions,
): PromotionFlags {
  const isYoungra = isRoundTrip && isForTheYoung(flight, direction, youngra);
  return {
    // A BXV entry names the flights of a connection: one of them alone is another journey.
    isBXVPromo: promotedFlights(flight, inDirection(bxv, direction)) >= 2,
    isRozuzPromo: promotedFlights(flight, inDirection(rozuz, direction)) >= 1,
    isYoungra,
    isBestWestern: isYoungra,
    promoCodeYoungra: isYoungra ? (youngra.fn[0]?.tag ?? null) : null,
  };
}

function inDirection<Entry>(list: PromotionList<Entry>, direction: number): Entry[] {
  return direction === 0 ? list.fn : list.fnReturn;
}

/** The most flights that one entry has in common with the journey. */
function promotedFlights({ flightNumber }: FlightInfo, entries: PromoAvailabilityEntry[]): number {
  const counts = entries.map(
    ({ flightNoAvailabilities }) =>
      flightNoAvailabilities.filter(({ flightNo }) => flightNumber.includes(flightNo)).length,
  );
  return Math.max(0, ...counts);
}

/** The offer is for both ways or not at all. An entry without a flight number means every flight. */
function isForTheYoung(
  { flightNumber, fareClasses }: FlightInfo,
  direction: number,
  promotion: PromotionList<PromoDataEntry>,
): boolean {
  if (!promotion.fn.length || !promotion.fnReturn.length) return false;
  const number = flightNumber.slice(2).trim();
  return inDirection(promotion, direction).some(
    (entry) =>
      !entry.flightNumber ||
      (entry.flightNumber === number && !!fareClasses?.includes(entry.classOfServices)),
  );
}
