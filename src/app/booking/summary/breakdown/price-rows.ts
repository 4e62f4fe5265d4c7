import type { JourneyStationDetail, MilesSummary } from 'contract/reservation';
import { showFigure } from '../../../core/money/figure.pipe';
import { addOnRows } from './add-on-rows';
import type { FinalPriceEntry, HeadCount, PriceBreakdown } from './final-price';
import type { PriceLine, PriceRow } from './price-line';

// The labels are the airline's terms as they stand on a ticket, the same in both languages.

/** Rupiah that a booking with miles costs on top. */
const trailMilesFee = 75_000;

const seated = [
  { heading: 'Adult', type: 'adt', heads: 'totalAdt' },
  { heading: 'Child', type: 'chd', heads: 'totalChd' },
  { heading: 'Senior', type: 'src', heads: 'totalSrc' },
] as const;

/** A journey's price from top to bottom. The lines add up to its sub-total. */
export function journeyRows(journey: FinalPriceEntry, booking: PriceBreakdown): PriceRow[] {
  return [
    ...seated.map((passengers) => passengerRow(passengers, journey, booking)),
    infantRow(journey, booking),
    feesRow(journey),
    ...addOnRows(journey, booking.isCrestline),
  ].filter(({ lines }) => lines.length);
}

function passengerRow(
  { heading, type, heads }: (typeof seated)[number],
  journey: FinalPriceEntry,
  booking: PriceBreakdown,
): PriceRow {
  const { fare, disc, promo, iwjr, psc, vat, vx } = journey[type];
  const { krv, sbd, ins, lkrv, lhx1, krvm, bpx, bpt } = journey;
  // The price of the class or package is shown as part of the fare, in equal shares for all passengers.
  const share = (sum: number) => (sum / booking.totalPax) * booking[heads];
  // Another journey of the booking may be in the premium class.
  const premium = krv.sum + sbd.sum + lkrv.sum + lhx1.sum + krvm.sum;
  const inFare = premium + (booking.isCrestline ? ins : bpx).sum;
  const inVat = booking.isCrestline ? vx : share(bpt.sum);
  const isSenior = type === 'src';
  const lines = [
    { label: `${booking[heads]} x basic fare`, amount: fare - disc - promo + share(inFare) },
    ...lineIf(iwjr > 0 || isSenior, 'IWJR', iwjr),
    ...lineIf(psc > 0 || isSenior, journey.intlPscLabel, psc),
    ...lineIf(vat > 0 && !journey.touchesDili, 'Valued add tax', vat + inVat),
  ];
  return { heading, lines: booking[heads] ? lines : [] };
}

function infantRow({ inf, touchesDili }: FinalPriceEntry, { totalInf }: HeadCount): PriceRow {
  const lines = [
    { label: `${totalInf} x infant basic fare`, amount: inf.fare / totalInf },
    ...lineIf(inf.iwjr > 0, 'Infant IWJR', inf.iwjr),
    ...lineIf(inf.vat > 0 && !touchesDili, 'Infant VAT', inf.vat),
  ];
  return { heading: 'Infant', lines: totalInf ? lines : [] };
}

function feesRow({ travel_fee, service_charge, surcharge_meal, other_tax, inf }: FinalPriceEntry): PriceRow {
  const surcharge = travel_fee + service_charge + Math.max(0, inf.inf_sud);
  return {
    lines: [
      ...lineIf(travel_fee !== 0 || service_charge !== 0, 'Surcharge', surcharge),
      ...lineIf(surcharge_meal !== 0, 'Surcharge Meal', surcharge_meal),
      ...lineIf(other_tax !== 0, 'Other Taxes', other_tax),
    ],
  };
}

function lineIf(isShown: boolean, label: string, amount: number): PriceLine[] {
  return isShown ? [{ label, amount }] : [];
}

/** What a booking costs in miles. */
export function milesRows(
  { redeemMiles, redeemMilesTotal }: MilesSummary,
  booking: PriceBreakdown,
): PriceRow[] {
  const miles = (count: number) => `${showFigure(count)} Miles`;
  const passengers = heads(booking, ['Adult', 'Child', 'Infant']).map(({ name, count }) => ({
    heading: name,
    lines: [{ label: `${count} x Basic Mileage`, miles: miles(count * redeemMiles) }],
  }));
  const totals = [
    ...(booking.finalPrice.length > 1
      ? [{ label: 'RoundTrip', miles: `2 x ${miles(redeemMilesTotal / 2)}` }]
      : []),
    { label: 'Total Mileage Redeem', miles: miles(redeemMilesTotal) },
    { label: 'TrailMiles Fee', amount: trailMilesFee },
  ];
  return [...passengers, { isTotal: true, lines: totals }];
}

/** "2 Adult,1 Infant" */
export function getPaxDesc(party: HeadCount): string {
  return heads(party, ['Adult', 'Child', 'Infant', 'Senior'])
    .map(({ name, count }) => `${count} ${name}`)
    .join(',');
}

const headsByName = { Adult: 'totalAdt', Child: 'totalChd', Infant: 'totalInf', Senior: 'totalSrc' } as const;

/** Those of the named kinds of passengers that are in the party. */
function heads(party: HeadCount, names: (keyof typeof headsByName)[]) {
  return names.map((name) => ({ name, count: party[headsByName[name]] })).filter(({ count }) => count > 0);
}

/** A station's name as the last journey through it has it, or nothing. */
export function getStationName(code: string, journeys: readonly JourneyStationDetail[]): string {
  const names = journeys.flatMap(({ segmentStationDetail }) => {
    const stop = segmentStationDetail.find((one) => one.departureCode === code || one.arrivalCode === code);
    return stop ? [stop.departureCode === code ? stop.departureName : stop.arrivalName] : [];
  });
  return names.at(-1) ?? '';
}
