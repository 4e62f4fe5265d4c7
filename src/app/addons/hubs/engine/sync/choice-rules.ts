import { SsrItemState, SurpriseSsrState } from '../../../../core/constants/enums';
import { oneOf } from '../../../../travel/add-ons/add-on-segment';
import { getSelectRequired } from '../../../../travel/fares/flight-bundling-utils';
import { hasPackage } from '../../../flows/dining/tray';
import { newPieces } from '../../../flows/wrapping/wraps';
import { newInsurance } from '../insurance';
import { bookedSeatPrice, seatRefund } from '../seats';
import { type Entry, offeredPrice, onFirstSegment, type Rule, sold } from './rule';

// What the traveller has chosen.

export const bags: Rule = ({ passenger }) =>
  passenger.bagSsrs
    .filter(({ state }) => state === SsrItemState.NEW)
    .map(({ ssrCode, price }) => sold(oneOf(ssrCode, price), ssrCode, 'baggage'));

/** A passenger gets no second bag of the same size. */
export const bagsNotHeld: Rule = (place) => bags(place).filter(({ sells }) => !place.holds(sells!.SsrCode));

/** Each product on every flight, "SSD" on the way out only. The airline charges a policy once, kilograms each time. */
export const insuranceProducts: Rule = (place) => {
  const { journey, segmentIndex, booked, passenger } = place;
  const kilograms = booked.segment.paxSegments[passenger.passenggerNumber]!.baggageAllowanceWeight;
  const policies = journey.index === 0 && segmentIndex === 0 ? 1 : 0;
  return newInsurance(place.trip)
    .filter(({ code }) => journey.index === 0 || code !== 'SSD')
    .map(({ code, price }) => ({
      sells: { SsrCode: code },
      line: { chargeCode: code, price },
      cost: price * (code === 'SBG' ? kilograms : policies),
    }));
};

export const insurancePremium = onFirstSegment((place) =>
  place.journey.index === 0
    ? newInsurance(place.trip).map(({ code, price }) => sold(oneOf(code, price), 'INSX'))
    : [],
);

/** The tile also counts the pieces that are bought already. */
export const wrapping = onFirstSegment((place) => {
  const price = offeredPrice(place, 'WRPZ');
  const bought: Entry = { tile: 'wrapping', amount: place.holds('WRPZ') * price, cost: 0 };
  const pieces = newPieces(place.passenger.valewrapSsr);
  if (!pieces) return [bought];
  return [
    bought,
    {
      sells: { SsrCode: 'WRPZ', FeeNote: pieces },
      line: { chargeCode: 'WRPZ', ssrCode: 'WRPZ', price: 0 },
      tile: 'wrapping',
      amount: pieces * price,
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

/** Those that the booking holds count on the tile, and are not sold again. */
export const surprises: Rule = ({ passenger }) =>
  passenger.surpriseSsrs.map(({ ssrCode, note, state, price = 0 }): Entry => {
    if (state !== SurpriseSsrState.NEW) return { tile: 'wondera', amount: price, cost: 0 };
    return {
      ...sold(oneOf(ssrCode, price), 'SURPRISE', 'wondera'),
      sells: { SsrCode: ssrCode, FeeNote: note },
    };
  });

export const rapidTest = onFirstSegment(({ passenger: { rapidTestSsr } }) =>
  rapidTestSsr ? [sold(rapidTestSsr)] : [],
);

/** The dishes and the tray. Nobody gets a second one. A hub that loads no offers counts what the flow has shown. */
export function dining(marksSale: 'always' | 'onTheWayOut'): Rule {
  return (place) => {
    const { passenger, journey, priceDex } = place;
    if (!hasPackage(passenger, place.seat)) return [];
    if (passenger.dexSsrCodesTemp.length || place.holds('DEX')) return [];
    const tray: Entry = {
      sells: { SsrCode: 'DEX' },
      amount: offeredPrice(place, 'DEX') || priceDex,
      marks: marksSale === 'always' || journey.index === 0 ? { IsDiningExp: true } : {},
    };
    return [...passenger.dexSsrCodes.map((dish) => sold(dish, 'DEX')), tray];
  };
}

/**
 * The seat is the passenger's already, and only its zone is left to sell, unless a bundle brings it. A seat takes
 * the place of the booked one, and so does its fee.
 */
export function seats(counts: 'everySeat' | 'changes'): Rule {
  return (place) => {
    const { unitDesignator, ssr: zone, price = 0 } = place.seat;
    if (!unitDesignator) return [];
    const { booked, segment } = place;
    const isAsBooked =
      price === bookedSeatPrice(booked.passenger, segment) &&
      booked.segment.paxSeats.some((seat) => seat.unitDesignator === unitDesignator);
    const cost = isAsBooked ? 0 : price - seatRefund(booked.passenger, segment);
    const fee: Entry = { tile: 'seat', amount: counts === 'everySeat' ? price : cost, cost };
    if (!zone || place.holds(zone) || getSelectRequired(place.journey.bundle).includes('seat')) return [fee];
    return [{ ...fee, sells: { SsrCode: zone }, line: { chargeCode: 'SEAT', ssrCode: zone, price } }];
  };
}

export const lounge: Rule = ({ passenger: { loungeSsr } }) =>
  loungeSsr ? [sold(loungeSsr, loungeSsr.ssrCode, 'lounge')] : [];

export const paxServices: Rule = ({ passenger }) =>
  passenger.paxServiceSsr.map((service) => sold(service, service.ssrCode, 'paxService'));

export const swabTest: Rule = ({ passenger: { pcrSwabSsr } }) =>
  pcrSwabSsr ? [sold(pcrSwabSsr, pcrSwabSsr.ssrCode, 'swab')] : [];
