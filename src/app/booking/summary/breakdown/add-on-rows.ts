/*
 * Turns the tallied add-ons of one journey into rows for the price list. A fixed table says for
 * each group how its label reads, when it is shown and what it includes; `addOnRows` walks the
 * table in order and feeds it the journey's figures. Nothing is added up here: counts and sums
 * come ready from the price entry.
 */
import { getBundleData } from '../../../travel/fares/flight-bundling-utils';
import type { ChargeGroup, ChargeTally } from './charge-groups';
import type { FinalPriceEntry } from './final-price';
import type { PriceRow } from './price-line';

/** What a row knows of its group and of the journey. */
interface Sold extends ChargeTally {
  /**
   * The bundle's row reads its code and contents from here, as its tally holds only figures.
   */
  journey: FinalPriceEntry;
  /** "CGK-DPS" */
  route: string;
  /**
   * Hides the "ins" row and changes the name in the `escort` labels.
   */
  isCrestline: boolean;
}

interface AddOnRow {
  group: ChargeGroup;
  heading?: string;
  label: (sold: Sold) => string;
  /** By default, a row is shown if its sum isn't 0. */
  isShown?: (sold: Sold) => boolean;
  /** The items that it includes, without prices. */
  includes?: (sold: Sold) => string[];
}

/**
 * For items worth listing at no charge: 10 kg of granted baggage with a sum of 0 still shows "10
 * Kg".
 */
const evenWhenFree = ({ count }: Sold) => count !== 0;
/**
 * Stricter than the default test: a sum below 0, which discounts can cause, hides the row too.
 */
const whenCharged = ({ sum }: Sold) => sum > 0;

/**
 * These helpers take the fixed words when the table is built and the figures later: `times('RZN')`
 * with a count of 2 gives "2x RZN".
 */
const times = (name: string) => (sold: Sold) => `${sold.count}x ${name}`;
/**
 * The unit brings its own spacing: 3 meals give "CGK-DPS 3x Meal".
 */
const onRoute = (unit: string) => (sold: Sold) => `${sold.route} ${sold.count}${unit}`;
const perPax = (name: string) => (sold: Sold) => `${name} - ${sold.count} pax`;
/**
 * In the premium class the company's name is left out.
 */
const escort = (company: string, where: string) => (sold: Sold) =>
  `${sold.count} x ${sold.isCrestline ? 'Crest Assistance' : `Passenger Services ${company}`} - ${where}`;

/** The add-ons of a journey, in the order in which they are shown. */
const rows: readonly AddOnRow[] = [
  { group: 'seatRZN', label: times('RZN'), isShown: evenWhenFree },
  { group: 'seatJZN', label: times('JZN') },
  { group: 'seatPES', label: times('PES') },
  { group: 'rapid', heading: 'Rapid Test', label: onRoute('x test') },
  { group: 'rapidTax', heading: 'Rapid Test Tax', label: onRoute('x test') },
  { group: 'meal', heading: 'Meals', label: onRoute('x Meal') },
  { group: 'souvra', heading: 'Souvra', label: onRoute('x') },
  { group: 'surprise', heading: 'Wondera', label: onRoute('x') },
  { group: 'xb', heading: 'Extra Baggage', label: ({ count }) => `${count} Kg`, isShown: evenWhenFree },
  { group: 'fpk', label: times('Vevoda Dazi') },
  { group: 'dex', label: times('Dining Experience') },
  // The premium class has it inside its fare.
  { group: 'ins', label: () => 'Insurance', isShown: (sold) => whenCharged(sold) && !sold.isCrestline },
  { group: 'ssd', label: () => 'Insurance Zidoz Uvadav', isShown: whenCharged },
  { group: 'spl', label: () => 'Insurance Rorizo Vavo', isShown: whenCharged },
  { group: 'sbg', label: () => 'Insurance Shield Baggage', isShown: whenCharged },
  { group: 'ppl', label: () => 'Insurance Virozuz Ozav', isShown: whenCharged },
  { group: 'bundling', label: (sold) => perPax(getBundleLabel(sold))(sold), includes: bundleContents },
  { group: 'lhx', label: perPax('Halcyra Lounge') },
  { group: 'aphl', label: perPax('Concordia Lounge') },
  { group: 'wrpz', heading: 'WRPZ', label: ({ count }) => `${count} Koli`, isShown: evenWhenFree },
  { group: 'ds1', label: perPax('Swab Antigen') },
  { group: 'ds2', label: perPax('Swab PCR') },
  { group: 'apsl', label: perPax('Dazedar Ozaror') },
  { group: 'lhlp', label: perPax('Skyvale Lounge') },
  { group: 'psjd', label: escort('JOUMPA', 'Departure') },
  { group: 'psja', label: escort('JOUMPA', 'Arrival') },
  { group: 'pspd', label: escort('PASS', 'Departure') },
  { group: 'pspa', label: escort('PASS', 'Arrival') },
];

export function addOnRows(journey: FinalPriceEntry, isCrestline: boolean): PriceRow[] {
  const route = `${journey.jry_departure}-${journey.jry_arrival}`;
  return rows.flatMap(({ group, heading, label, isShown, includes }) => {
    const sold = { ...journey[group], journey, route, isCrestline };
    // A row's own test replaces the default one. The empty array makes `flatMap` drop the row.
    if (!(isShown ? isShown(sold) : sold.sum !== 0)) return [];
    // These lines carry no amount, because their price is already in the row's first line.
    const included = (includes?.(sold) ?? []).map((label) => ({ label }));
    return { heading, lines: [{ label: label(sold), amount: sold.sum }, ...included] };
  });
}

/**
 * The title is that of the last bundle in the fees, while the count beside it covers all of them.
 */
function getBundleLabel({ journey }: Sold): string {
  return getBundleData(journey.bundling.code)?.title ?? '';
}

/**
 * Must stay a function declaration: the table above refers to it while the module loads, when a
 * `const` down here wouldn't be ready.
 */
function bundleContents({ journey }: Sold): string[] {
  const { cex, kmd, meal } = journey.bundlingItems;
  // An empty array leaves no line: counts of 1, 0 and 2 give "1 x Personal Baggage Assistance" and
  // "2 x Meals + Mineral Water".
  const line = (count: number, name: string) => (count > 0 ? [`${count} x ${name}`] : []);
  return [
    ...line(cex, 'Personal Baggage Assistance'),
    ...line(kmd, 'Kids Merchandise'),
    ...line(meal, 'Meals + Mineral Water'),
  ];
}
