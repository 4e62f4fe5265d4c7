import { listedIn } from '../../../travel/add-ons/offers';
import { type Gate, hoursUntil, refuse, type Wish } from './gates';
import type { Opener } from './opener';

/** The stations with a kitchen that prepares the trays. */
const diningStations = ['CGK', 'SUB', 'DPS'];
const traysPerFlight = 6;

export const diningRefusals = {
  abroad: 'page.book.label.mmb_international',
  noKitchen: 'page.book.label.mmb_cgksubdps',
  connecting: 'page.book.label.mmb_connecting',
  tooLate: 'page.book.label.mmb_48hrs',
  none: 'page.book.label.mmb_dining_none',
  soldOut: 'page.book.label.mmb_dining_soldout',
};

/** A round trip needs two long flights, unless one has left. An unknown duration is accepted. */
export const longEnoughToDine: Gate = ({ trip: { journeys, requestBooking } }) => {
  const isRoundTrip = requestBooking.Trip === 'RoundTrip';
  const flights = journeys.slice(0, isRoundTrip ? 2 : 1);
  if (flights.every(({ key }) => (key.flightDuration ?? Infinity) >= 100)) return undefined;
  return isRoundTrip
    ? 'you can not select this menu unless departure time is more than 100 minutes from now'
    : 'you can not select this menu unless the flight duration is more than 100 minutes';
};

/** Trays that this visit has sold don't count, since they can be changed. */
function isSoldOut({ trip: { sold = [] }, journey: { diningMenu, segments } }: Wish): boolean {
  const own = sold.filter(
    ({ SsrCode, SegmentSellKey }) => SsrCode === 'DEX' && SegmentSellKey === segments[0]!.segmentSellKey,
  );
  return (diningMenu?.sold ?? 0) - own.length >= traysPerFlight;
}

/** The opener for the dining experience, with a hub's own messages and further gates. */
export function dining(words: typeof diningRefusals, ...more: Gate[]): Opener {
  return {
    asks: 'journey',
    gates: [
      refuse(({ trip }) => trip.requestBooking.TripInfo === 'International', words.abroad),
      refuse(({ journey }) => !diningStations.includes(journey.segments[0]!.departure), words.noKitchen),
      refuse(({ journey }) => journey.segments.length > 1, words.connecting),
      refuse(({ journey }) => hoursUntil(journey) < 48, words.tooLate),
      ...more,
    ],
    onFreshOffer: [
      refuse(
        ({ journey: { offer, diningMenu } }) =>
          !diningMenu || !listedIn(offer).some(({ ssrCode }) => ssrCode === 'DEX'),
        words.none,
      ),
      refuse(isSoldOut, words.soldOut),
    ],
  };
}
