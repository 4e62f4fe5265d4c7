import { clock } from '../../../../core/dates/clock';
import { isFlexible } from '../../../../travel/bookings/sold-as';
import { getSubSsr } from '../../../../travel/fares/flight-bundling-utils';
import { premiumCodes } from '../../../../travel/fares/premium-class';
import { isAvailToGetBagFB } from '../../../../travel/flights/free-baggage';
import { hasFlexibleBundle } from '../hub-handover';
import { included, includedAtItsPrice, onFirstSegment, type Place, type Rule } from './rule';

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

export const corporateBag: Rule = (place) =>
  place.corporateBag && place.corporateBag !== '0' ? included(place, place.corporateBag) : [];

/** `chargeCodes` are those of its summary line on the way out and back; without one there is no line. */
export function flightPlus(...chargeCodes: string[]): Rule {
  return (place) => {
    if (!place.trip.requestBooking.IsFlightPlus) return [];
    const chargeCode = chargeCodes[place.journey.index];
    const entries = includedAtItsPrice(place, 'FPK', chargeCode ?? '');
    return chargeCode ? entries : entries.map((entry) => ({ ...entry, line: undefined }));
  };
}

export const themeParkDrink: Rule = (place) =>
  place.journey.key.isRozuzPromo ? included(place, 'FDRK') : [];

/** A BXV flight includes ten kilograms and, if domestic, a meal. Others: the bag during its promotion. */
export const bxvPromotion: Rule = (place) => {
  const { journey, segment } = place;
  if (journey.key.isFlightBXV) {
    const goesAbroad = stationsAbroad.some((station) => segment.segmentSellKey.includes(station));
    return goesAbroad ? included(place, 'FB10') : included(place, 'FB10', 'NGRS');
  }
  const isFree =
    journey.segments.length === 1 &&
    isAvailToGetBagFB(segment.departure, segment.arrival, clock.now(), segment.std);
  return isFree ? included(place, 'FB10') : [];
};

export const atrBag: Rule = (place) =>
  place.journey.key.aircraftType.includes('ATR') ? included(place, 'ATBG') : [];

/** Not where any passenger already has one, nor through Gunungsitoli unless an ATR flies every leg. */
export const atrBagWithExceptions: Rule = (place) => {
  const { segments } = place.journey;
  const isHeld = place.booked.segment.paxSSRs.some(({ ssrCode }) => ssrCode === 'ATBG');
  const passesGns =
    segments.length > 1 && segments.some((one) => [one.departure, one.arrival].includes('GNS'));
  return isHeld || (passesGns && !isAllAtr(place)) ? [] : atrBag(place);
};

export const fareBundle = onFirstSegment((place) => {
  const { journey, trip, passenger } = place;
  if (!journey.bundle) return [];
  const parts = getSubSsr(journey.bundle, trip.requestBooking, journey.key)
    .filter(({ applyTo }) => applyTo === 'all' || passenger.passenggerNumber === 0)
    .map(({ ssr }) => ssr);
  const bundle = includedAtItsPrice(place, journey.bundle, journey.bundle);
  return [...bundle.map((entry) => ({ ...entry, amount: entry.cost })), ...included(place, ...parts)];
});

export const crestlineBenefits: Rule = (place) => {
  if (place.trip.requestBooking.ProductClass !== 'CE') return [];
  if (!newFares(place).some(({ productClass }) => productClass === 'CE')) return [];
  const [premium, insurance, lounge, menu] = premiumCodes();
  const benefits = {
    [lounge]: 'CRESTLINE LOUNGE',
    KV05: 'CRESTLINE KV05',
    [premium]: 'CRESTLINE',
    [insurance]: 'CRESTLINE INSURANCE',
    [menu]: 'CRESTLINE MEALS',
  };
  return Object.entries(benefits).flatMap(([code, chargeCode]) =>
    includedAtItsPrice(place, code, chargeCode),
  );
};

export const flexibleBundle: Rule = (place) =>
  hasFlexibleBundle(place.handover) && newFares(place).some(isFlexible)
    ? includedAtItsPrice(place, 'BPX', 'Swivora')
    : [];

/** The fares of a made booking got their benefits when it was made. */
function newFares({ trip, booked }: Place) {
  return trip.isFromMyBooking ? [] : booked.segment.fares;
}

function isAllAtr({ handover, journey }: Place): boolean {
  const segments = handover.selectedFlight?.[journey.index]?.segment;
  return !!segments?.every(({ legs }) => legs.every(({ equipmentType }) => equipmentType === 'ATR'));
}
