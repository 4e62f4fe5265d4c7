import type { PricedType } from '../../contract/wire.ts';
import { dayAt, dayText, weekday } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { distance, isInternational } from '../network/stations.ts';
import { type Flight, type Itinerary, isConnection } from '../network/timetable.ts';
import type { BookingClass } from './booking-classes.ts';
import { type Charge, chargeTypes } from './charges.ts';
import { flightOffer } from './promotions.ts';

/**
 * What a fare depends on, apart from the journey and its booking class. None of this changes from day to day,
 * so a fare is sold at the price that was shown.
 */
export interface Terms {
  promotion?: { code: string; discount: number } | undefined;
  /** Miles pay the fare; taxes remain. */
  paidWithMiles?: boolean;
}

const partOfAdultFare: Record<PricedType, number> = { ADT: 1, SRC: 1, CHD: 0.75, INF: 0.1 };

const valueAddedTax = 0.11;
const accidentInsurance = 5_000;
const airportCharges = { domestic: 75_000, busy: 130_000, international: 225_000 };
const busyStations = ['CGK', 'DPS', 'SUB', 'KNO', 'UPG', 'YIA'];

const demandByWeekday = [1.14, 1, 0.94, 0.92, 1, 1.12, 1.04];
/** A connection costs less than its flights one by one. */
const connectionDiscount = 0.72;

/** What one passenger pays for one flight of a journey. */
export function fareCharges(
  flight: Flight,
  journey: Itinerary,
  fare: BookingClass,
  type: PricedType,
  terms: Terms,
): Charge[] {
  const full = basePrice(flight) * fare.factor * (isConnection(journey) ? connectionDiscount : 1);
  const amount = toRound(full * partOfAdultFare[type], 10_000);
  const offer = amount * flightOffer(flight.number, dayAt(flight.departure));
  const charges: Charge[] = [{ chargeType: chargeTypes.fare, chargeCode: '', amount }];
  const reduce = (chargeType: 1 | 7, chargeCode: string, off: number) => {
    if (off) charges.push({ chargeType, chargeCode, amount: Math.round(off) });
  };
  let taxed = 0;
  if (terms.paidWithMiles) reduce(chargeTypes.discount, 'MILES', amount);
  else {
    const promotion = (amount - offer) * (terms.promotion?.discount ?? 0);
    reduce(chargeTypes.discount, 'OFFER', offer);
    reduce(chargeTypes.promotion, terms.promotion?.code ?? '', promotion);
    taxed = amount - offer - promotion;
  }
  return [...charges, ...taxes(flight, type, taxed)];
}

function taxes({ from, to }: Flight, type: PricedType, taxed: number): Charge[] {
  const tax = (chargeCode: string, amount: number): Charge => ({
    chargeType: chargeTypes.tax,
    chargeCode,
    amount,
  });
  const abroad = isInternational(from, to);
  const airport = abroad ? 'international' : busyStations.includes(from) ? 'busy' : 'domestic';
  return [
    tax('VAT', abroad ? 0 : Math.round(taxed * valueAddedTax)),
    tax('IWJR', accidentInsurance),
    // The airport charge, which infants don't pay.
    tax('PSC', type === 'INF' ? 0 : airportCharges[airport]),
  ].filter(({ amount }) => amount > 0);
}

/** The cheapest economy fare of a flight, before demand closes any booking class. */
function basePrice(flight: Flight): number {
  const day = dayAt(flight.departure);
  const kilometres = distance(flight.from, flight.to);
  const sector = 190_000 + 520 * Math.min(kilometres, 1_000) + 380 * Math.max(0, kilometres - 1_000);
  const whim = 0.95 + 0.1 * new Random(`price ${flight.number} ${day}`).next();
  return sector * demandByWeekday[weekday(day)]! * season(dayText(day)) * whim;
}

/** School holidays and the turn of the year. */
function season(date: string): number {
  const monthAndDay = date.slice(5);
  if (monthAndDay >= '12-18' || monthAndDay <= '01-04') return 1.3;
  return monthAndDay >= '06-20' && monthAndDay <= '07-14' ? 1.2 : 1;
}

function toRound(amount: number, step: number): number {
  return Math.round(amount / step) * step;
}
