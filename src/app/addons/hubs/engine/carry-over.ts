import { SsrItemState, SurpriseSsrState } from '../../../core/constants/enums';
import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';
import { bookedSegments } from '../../../travel/add-ons/build-segments';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';

/**
 * Writes what was chosen for a trip into the same trip as it has just been read, except what the booking has gained
 * in between. So a new read loses no choice, and after a sale nobody needs to know how it ended: what it has sold is
 * no choice any more, and what it hasn't still is.
 */
export function carryOver(before: AddOnTrip, now: AddOnTrip): void {
  for (const segment of now.journeys.flatMap(({ segments }) => segments)) {
    const key = segment.segmentSellKey;
    const earlier = find(before, 'segments', key);
    segment.passenggers.forEach((passenger, index) => {
      const chosen = earlier?.passenggers[index];
      const gained = without(held(now, key, index), held(before, key, index));
      if (chosen) carryChoices(chosen, passenger, gained);
    });
  }

  for (const { segmentSellKey, passenggers } of now.journeys.flatMap(({ seatSegments }) => seatSegments)) {
    const earlier = find(before, 'seatSegments', segmentSellKey);
    passenggers.forEach((seat, index) => {
      const chosen = earlier?.passenggers[index];
      // The booking has the seat already, but not yet its zone.
      if (seat.unitDesignator && seat.unitDesignator === chosen?.unitDesignator) seat.ssr = chosen.ssr;
    });
  }

  const insured = new Map(
    [...before.insurance.chosen, ...now.insurance.chosen].map((one) => [one.code, one]),
  );
  now.insurance.chosen = [...insured.values()];
}

function carryChoices(chosen: AddOnPassenger, passenger: AddOnPassenger, gained: string[]): void {
  const isUnsold = ({ ssrCode }: { ssrCode: string }) => !takeOut(gained, ssrCode);
  const ifUnsold = <Item extends { ssrCode: string }>(item: Item | null) =>
    item && isUnsold(item) ? item : null;

  passenger.bagSsrs.push(...chosen.bagSsrs.filter((bag) => bag.state === SsrItemState.NEW && isUnsold(bag)));
  passenger.surpriseSsrs.push(
    ...chosen.surpriseSsrs.filter((item) => item.state === SurpriseSsrState.NEW && isUnsold(item)),
  );
  passenger.mealSsrCodes = chosen.mealSsrCodes.filter(isUnsold);
  passenger.souvraSsrCodes = chosen.souvraSsrCodes.filter(isUnsold);
  passenger.paxServiceSsr = chosen.paxServiceSsr.filter(isUnsold);
  passenger.loungeSsr = ifUnsold(chosen.loungeSsr);
  passenger.pcrSwabSsr = ifUnsold(chosen.pcrSwabSsr);
  passenger.rapidTestSsr = ifUnsold(chosen.rapidTestSsr);

  // A tray is sold whole.
  if (!chosen.dexSsrCodesTemp.length && !passenger.dexSsrCodesTemp.length && !gained.includes('DEX'))
    passenger.dexSsrCodes = chosen.dexSsrCodes;

  const [wrap] = chosen.valewrapSsr;
  if (wrap && wrap.wrapBought === undefined) {
    const wrapCount = wrap.wrapCount - gained.filter((code) => code === wrap.ssrCode).length;
    if (wrapCount > 0) passenger.valewrapSsr = [{ ...wrap, wrapCount }];
  }
}

function find<List extends 'segments' | 'seatSegments'>({ journeys }: AddOnTrip, list: List, key: string) {
  type Segment = AddOnTrip['journeys'][number][List][number];
  return journeys.flatMap((journey): Segment[] => journey[list]).find((one) => one.segmentSellKey === key);
}

/** The codes that a passenger holds on a segment, one for each piece. */
function held({ booking }: AddOnTrip, key: string, number: number): string[] {
  return bookedSegments(booking)
    .filter(({ segmentSellKey }) => segmentSellKey === key)
    .flatMap(({ paxSSRs }) => paxSSRs.filter(({ passengerNumber }) => passengerNumber === number))
    .map(({ ssrCode }) => ssrCode);
}

function without(codes: string[], others: string[]): string[] {
  return codes.filter((code) => !takeOut(others, code));
}

/** Takes one piece out of the list, and answers whether there was one. */
function takeOut(codes: string[], code: string): boolean {
  const index = codes.indexOf(code);
  if (index >= 0) codes.splice(index, 1);
  return index >= 0;
}
