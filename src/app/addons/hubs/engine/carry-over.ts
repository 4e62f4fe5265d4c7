import { SsrItemState, SurpriseSsrState } from '../../../core/constants/enums';
import type { AddOnPassenger } from '../../../travel/add-ons/add-on-segment';
import type { AddOnTrip } from '../../flows/frame/add-on-trip';

/** Writes what was chosen for a trip into the same trip as it has just been read. */
export function carryOver(before: AddOnTrip, now: AddOnTrip): void {
  for (const { segmentSellKey, passenggers } of now.journeys.flatMap(({ segments }) => segments)) {
    const earlier = find(before, 'segments', segmentSellKey);
    passenggers.forEach((passenger, index) => {
      const chosen = earlier?.passenggers[index];
      if (chosen) carryChoices(chosen, passenger);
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

function carryChoices(chosen: AddOnPassenger, passenger: AddOnPassenger): void {
  passenger.bagSsrs.push(...chosen.bagSsrs.filter(({ state }) => state === SsrItemState.NEW));
  passenger.surpriseSsrs.push(...chosen.surpriseSsrs.filter(({ state }) => state === SurpriseSsrState.NEW));
  const { mealSsrCodes, souvraSsrCodes, paxServiceSsr, loungeSsr, pcrSwabSsr, rapidTestSsr } = chosen;
  Object.assign(passenger, {
    mealSsrCodes,
    souvraSsrCodes,
    paxServiceSsr,
    loungeSsr,
    pcrSwabSsr,
    rapidTestSsr,
  });
  // Who has a tray gets no second one.
  if (!passenger.dexSsrCodesTemp.length) passenger.dexSsrCodes = chosen.dexSsrCodes;
  const [wrap] = chosen.valewrapSsr;
  if (wrap && wrap.wrapBought === undefined) passenger.valewrapSsr = [wrap];
}

function find<List extends 'segments' | 'seatSegments'>({ journeys }: AddOnTrip, list: List, key: string) {
  type Segment = AddOnTrip['journeys'][number][List][number];
  return journeys.flatMap((journey): Segment[] => journey[list]).find((one) => one.segmentSellKey === key);
}
