import { type AddOnItem, type AddOnPassenger, isHeld } from '../../../travel/add-ons/add-on-segment';
import type { AddOnTrip, SoldHere } from '../../flows/frame/add-on-trip';
import { isSold } from '../../flows/wondera/surprise-offers';
import { newPieces } from '../../flows/wrapping/wraps';

/** The fields that flows write into. A new one has to be carried over, too, or it is lost after "Payment". */
type Choices = Omit<
  AddOnPassenger,
  'firstName' | 'lastName' | 'passenggerNumber' | 'freeBag' | 'dexSsrCodesTemp' | `${string}Bought`
>;

/**
 * Copies the choices from a trip to the same trip after it was read again. Choices that the booking has
 * `gained` in the meantime are left out.
 */
export function carryOver(before: AddOnTrip, now: AddOnTrip, gained: readonly SoldHere[]): void {
  for (const { segmentSellKey, passenggers } of now.journeys.flatMap(({ segments }) => segments)) {
    const earlier = find(before, 'segments', segmentSellKey);
    passenggers.forEach((passenger, index) => {
      const chosen = earlier?.passenggers[index];
      const isTheirs = (one: SoldHere) =>
        one.SegmentSellKey === segmentSellKey && one.PassengerNumber === passenger.passenggerNumber;
      const codes = gained.filter(isTheirs).map(({ SsrCode }) => SsrCode);
      if (chosen) Object.assign(passenger, choicesOf(chosen, passenger, codes));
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

function choicesOf(chosen: AddOnPassenger, passenger: AddOnPassenger, gained: string[]): Choices {
  // Each gained piece replaces one choice of the same code.
  const isOpen = (choice: { ssrCode: string }) => {
    const place = gained.indexOf(choice.ssrCode);
    if (place >= 0) gained.splice(place, 1);
    return place < 0;
  };
  const ifOpen = (choice: AddOnItem | null) => (choice && isOpen(choice) ? choice : null);
  const wrapCount = newPieces(chosen.valewrapSsr) - gained.filter((code) => code === 'WRPZ').length;
  return {
    bagSsrs: [...passenger.bagSsrs, ...chosen.bagSsrs.filter((bag) => !isHeld(bag) && isOpen(bag))],
    surpriseSsrs: [
      ...passenger.surpriseSsrs,
      ...chosen.surpriseSsrs.filter((gift) => !isSold(gift) && isOpen(gift)),
    ],
    mealSsrCodes: chosen.mealSsrCodes.filter(isOpen),
    souvraSsrCodes: chosen.souvraSsrCodes.filter(isOpen),
    paxServiceSsr: chosen.paxServiceSsr.filter(isOpen),
    loungeSsr: ifOpen(chosen.loungeSsr),
    pcrSwabSsr: ifOpen(chosen.pcrSwabSsr),
    rapidTestSsr: ifOpen(chosen.rapidTestSsr),
    // A passenger with a tray in the booking can't have a second one.
    dexSsrCodes: passenger.dexSsrCodesTemp.length ? passenger.dexSsrCodes : chosen.dexSsrCodes,
    valewrapSsr: wrapCount > 0 ? [{ ssrCode: 'WRPZ', wrapCount }] : passenger.valewrapSsr,
  };
}

function find<List extends 'segments' | 'seatSegments'>({ journeys }: AddOnTrip, list: List, key: string) {
  type Segment = AddOnTrip['journeys'][number][List][number];
  return journeys.flatMap((journey): Segment[] => journey[list]).find((one) => one.segmentSellKey === key);
}
