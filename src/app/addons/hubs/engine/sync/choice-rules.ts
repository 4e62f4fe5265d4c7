import { isHeld, oneOf } from '../../../../travel/add-ons/add-on-segment';
import { chargeOf } from '../../../../travel/fares/charges';
import { getSelectRequired } from '../../../../travel/fares/flight-bundling-utils';
import { hasPackage } from '../../../flows/dining/tray';
import { isSold } from '../../../flows/wondera/surprise-offers';
import { newPieces } from '../../../flows/wrapping/wraps';
import { newInsurance } from '../insurance';
import { isFor, seatCharge } from '../seats';
import { type Entry, offeredPrice, onFirstSegment, type PricedTile, type Rule, sold } from './rule';

// What the traveller has chosen, now or before.

/** The extras that the booking holds. They count on the tiles, but cost nothing more. */
export const held: Rule = ({ passenger, segment, booked }) => {
  const fees = booked.passenger.passengerFees.filter((fee) => isFor(fee, segment));
  const kinds: [PricedTile, (string | null)[]][] = [
    ['baggage', passenger.bagSsrs.filter(isHeld).map(({ ssrCode }) => ssrCode)],
    ['meals', passenger.mealBought],
    ['wondera', passenger.surpriseSsrs.filter(isSold).map(({ ssrCode }) => ssrCode)],
    ['swab', [passenger.pcrSwabBought]],
    ['paxService', passenger.paxServiceBought],
    ['lounge', [passenger.loungeBought]],
    ['wrapping', ['WRPZ']],
  ];
  return kinds.map(([tile, codes]) => ({
    tile,
    amount: chargeOf(fees.filter(({ ssrCode }) => codes.includes(ssrCode))),
    cost: 0,
  }));
};

export const bags: Rule = ({ passenger }) =>
  passenger.bagSsrs
    .filter((bag) => !isHeld(bag))
    .map(({ ssrCode, price }) => sold(oneOf(ssrCode, price), ssrCode, 'baggage'));

/** A passenger gets no second bag of the same size. */
export const bagsNotHeld: Rule = (slot) => bags(slot).filter(({ sells }) => !slot.holds(sells!.SsrCode));

/** Each product on every flight, "SSD" only on the way out. Charged once, "SBG" by the kilogram on each. */
export const insuranceProducts: Rule = (slot) => {
  const { journey, segmentIndex, booked, passenger } = slot;
  const kilograms = booked.segment.paxSegments[passenger.passenggerNumber]!.baggageAllowanceWeight;
  const policies = journey.index === 0 && segmentIndex === 0 ? 1 : 0;
  return newInsurance(slot.trip)
    .filter(({ code }) => journey.index === 0 || code !== 'SSD')
    .map(({ code, price }) => ({
      sells: { SsrCode: code },
      line: { chargeCode: code, price },
      cost: price * (code === 'SBG' ? kilograms : policies),
    }));
};

export const insurancePremium = onFirstSegment((slot) =>
  slot.journey.index === 0
    ? newInsurance(slot.trip).map(({ code, price }) => sold(oneOf(code, price), 'INSX'))
    : [],
);

export const wrapping = onFirstSegment((slot) => {
  const pieces = newPieces(slot.passenger.valewrapSsr);
  if (!pieces) return [];
  return [
    {
      sells: { SsrCode: 'WRPZ', FeeNote: pieces },
      line: { chargeCode: 'WRPZ', ssrCode: 'WRPZ', price: 0 },
      tile: 'wrapping',
      amount: pieces * offeredPrice(slot, 'WRPZ'),
    },
  ];
});

/** A bundle that asks for a meal pays for the cheapest. */
export const meals: Rule = ({ passenger, journey }) => {
  const entries = passenger.mealSsrCodes.map((meal) => sold(meal, 'HM', 'meals'));
  const isOneFree = getSelectRequired(journey.bundle).includes('meal') && !passenger.mealBought.length;
  if (!isOneFree || !entries.length) return entries;
  const cheapest = Math.min(...passenger.mealSsrCodes.map(({ totalPrice }) => totalPrice));
  return [...entries, { tile: 'meals', amount: -cheapest }];
};

export const souvenirs: Rule = ({ passenger }) =>
  passenger.souvraSsrCodes.map((item) => sold(item, 'SOUVRA'));

export const surprises: Rule = ({ passenger }) =>
  passenger.surpriseSsrs
    .filter((surprise) => !isSold(surprise))
    .map(({ ssrCode, note, price = 0 }) => ({
      ...sold(oneOf(ssrCode, price), 'SURPRISE', 'wondera'),
      sells: { SsrCode: ssrCode, FeeNote: note },
    }));

export const rapidTest = onFirstSegment(({ passenger: { rapidTestSsr, rapidBought } }) =>
  rapidTestSsr && !rapidBought ? [sold(rapidTestSsr)] : [],
);

/** The dishes and the tray, unless the passenger has one. Without offers, it costs what the flow showed. */
export function dining(marksSale: 'always' | 'onTheWayOut'): Rule {
  return (slot) => {
    const { passenger, journey, priceDex } = slot;
    if (!hasPackage(passenger, slot.seat)) return [];
    if (passenger.dexSsrCodesTemp.length || slot.holds('DEX')) return [];
    const tray: Entry = {
      sells: { SsrCode: 'DEX' },
      amount: offeredPrice(slot, 'DEX') || priceDex,
      marks: marksSale === 'always' || journey.index === 0 ? { IsDiningExp: true } : {},
    };
    return [...passenger.dexSsrCodes.map((dish) => sold(dish, 'DEX')), tray];
  };
}

/**
 * The seat is already assigned. Only its zone is left to sell, unless a bundle includes it. The new seat and
 * its fee replace those in the booking.
 */
export function seats(counts: 'everySeat' | 'changes'): Rule {
  return (slot) => {
    const { unitDesignator, ssr: zone, price = 0 } = slot.seat;
    if (!unitDesignator) return [];
    const cost = price - seatCharge(slot.booked.passenger, slot.segment);
    const fee: Entry = { tile: 'seat', amount: counts === 'everySeat' ? price : cost, cost };
    if (!zone || slot.holds(zone) || getSelectRequired(slot.journey.bundle).includes('seat')) return [fee];
    return [{ ...fee, sells: { SsrCode: zone }, line: { chargeCode: 'SEAT', ssrCode: zone, price } }];
  };
}

export const lounge: Rule = ({ passenger: { loungeSsr } }) =>
  loungeSsr ? [sold(loungeSsr, loungeSsr.ssrCode, 'lounge')] : [];

export const paxServices: Rule = ({ passenger }) =>
  passenger.paxServiceSsr.map((service) => sold(service, service.ssrCode, 'paxService'));

export const swabTest: Rule = ({ passenger: { pcrSwabSsr } }) =>
  pcrSwabSsr ? [sold(pcrSwabSsr, pcrSwabSsr.ssrCode, 'swab')] : [];
