import { clock } from '../../../../core/dates/clock';
import { isFlexible } from '../../../../travel/bookings/sold-as';
import { getSubSsr } from '../../../../travel/fares/flight-bundling-utils';
import { premiumCodes } from '../../../../travel/fares/premium-class';
import { isAvailToGetBagFB } from '../../../../travel/flights/free-baggage';
import { hasFlexibleBundle } from '../hub-handover';
import { included, includedAtItsPrice, onFirstSegment, type PassengerOnSegment, type Rule } from './rule';

// What comes with a fare, a promotion or an aircraft, without being chosen.

/** No free meal is served on flights to and from these. */
const stationsAbroad = ['KUL', 'PEN', 'PER', 'DIL', 'KMG', 'PNH'];

/** Five kilograms with the code "FBD", and with the package for women. */
export const promotionBag: Rule = ({ trip, booked }) => {
  const isHerJourney = trip.requestBooking.RequestType === 'Hjn';
  if (!isHerJourney && trip.requestBooking.PromoCode !== 'FBD') return [];
  const marks = isHerJourney ? { IsHjnPromo: true } : {};
  if (booked.passenger.passengerFees.some(({ ssrCode }) => ssrCode === 'FB05')) return [{ marks }];
  const bag = { ssrCode: 'FB05', price: 0 } as const;
  return [{ marks, sells: { SsrCode: 'FB05', ...bag }, line: { chargeCode: 'FB05', ...bag } }];
};

export const corporateBag: Rule = (slot) =>
  slot.corporateBag && slot.corporateBag !== '0' ? included(slot, slot.corporateBag) : [];

/** `chargeCodes` are those of its summary line on the way out and back; without one there is no line. */
export function flightPlus(...chargeCodes: string[]): Rule {
  return (slot) => {
    if (!slot.trip.requestBooking.IsFlightPlus) return [];
    const chargeCode = chargeCodes[slot.journey.index];
    const entries = includedAtItsPrice(slot, 'FPK', chargeCode ?? '');
    return chargeCode ? entries : entries.map((entry) => ({ ...entry, line: undefined }));
  };
}

export const themeParkDrink: Rule = (slot) => (slot.journey.key.isRozuzPromo ? included(slot, 'FDRK') : []);

/** A BXV flight includes ten kilograms and, if domestic, a meal. Others: the bag during its promotion. */
export const bxvPromotion: Rule = (slot) => {
  const { journey, segment } = slot;
  if (journey.key.isFlightBXV) {
    const goesAbroad = stationsAbroad.some((station) => segment.segmentSellKey.includes(station));
    return goesAbroad ? included(slot, 'FB10') : included(slot, 'FB10', 'NGRS');
  }
  const isFree =
    journey.segments.length === 1 &&
    isAvailToGetBagFB(segment.departure, segment.arrival, clock.now(), segment.std);
  return isFree ? included(slot, 'FB10') : [];
};

export const atrBag: Rule = (slot) =>
  slot.journey.key.aircraftType.includes('ATR') ? included(slot, 'ATBG') : [];

/** Not where any passenger already has one, nor through Gunungsitoli unless an ATR flies every leg. */
export const atrBagWithExceptions: Rule = (slot) => {
  const { segments } = slot.journey;
  const isHeld = slot.booked.segment.paxSSRs.some(({ ssrCode }) => ssrCode === 'ATBG');
  const passesGns =
    segments.length > 1 && segments.some((one) => [one.departure, one.arrival].includes('GNS'));
  return isHeld || (passesGns && !isAllAtr(slot)) ? [] : atrBag(slot);
};

export const fareBundle = onFirstSegment((slot) => {
  const { journey, trip, passenger } = slot;
  if (!journey.bundle) return [];
  const parts = getSubSsr(journey.bundle, trip.requestBooking, journey.key)
    .filter(({ applyTo }) => applyTo === 'all' || passenger.passenggerNumber === 0)
    .map(({ ssr }) => ssr);
  const bundle = includedAtItsPrice(slot, journey.bundle, journey.bundle);
  return [...bundle.map((entry) => ({ ...entry, amount: entry.cost })), ...included(slot, ...parts)];
});

export const crestlineBenefits: Rule = (slot) => {
  if (slot.trip.requestBooking.ProductClass !== 'CE') return [];
  if (!newFares(slot).some(({ productClass }) => productClass === 'CE')) return [];
  const [premium, insurance, lounge, menu] = premiumCodes();
  const benefits = {
    [lounge]: 'CRESTLINE LOUNGE',
    KV05: 'CRESTLINE KV05',
    [premium]: 'CRESTLINE',
    [insurance]: 'CRESTLINE INSURANCE',
    [menu]: 'CRESTLINE MEALS',
  };
  return Object.entries(benefits).flatMap(([code, chargeCode]) => includedAtItsPrice(slot, code, chargeCode));
};

export const flexibleBundle: Rule = (slot) =>
  hasFlexibleBundle(slot.handover) && newFares(slot).some(isFlexible)
    ? includedAtItsPrice(slot, 'BPX', 'Swivora')
    : [];

/** The fares of a made booking got their benefits when it was made. */
function newFares({ trip, booked }: PassengerOnSegment) {
  return trip.isFromMyBooking ? [] : booked.segment.fares;
}

function isAllAtr({ handover, journey }: PassengerOnSegment): boolean {
  const segments = handover.selectedFlight?.[journey.index]?.segment;
  return !!segments?.every(({ legs }) => legs.every(({ equipmentType }) => equipmentType === 'ATR'));
}
