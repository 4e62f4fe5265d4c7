import type { SsrAvailabilityResponse, SsrSellRequest } from 'contract/addons';
import type { FlightInfo } from 'contract/availability';
import type { CredentialsService } from '../../core/session/credentials.service';
import { type FlightSearchRequest, type PaxCounts, seatsOf } from '../search/flight-search-request';
import type { SelectedJourneyKey } from '../flights/flight-selection';

export { getSimpleBundling } from './fare-packages';

/*
 * A fare bundle is a package of add-ons that is sold with a flight under one code. Import this file as a
 * whole: `import * as FlightBundlingUtils from '…/travel/fares/flight-bundling-utils'`.
 */

export interface BundleRule {
  title: string;
  /** What it includes, as the names of icons and texts. */
  benefits: string[];
  conditions: {
    aircraftType: string;
    /** Stations that it is sold from. */
    origin: string[];
    /** Infants don't count. */
    minPaxCount?: number;
    /** One of these must travel. */
    paxOr?: ('ADT' | 'CHD' | 'INF')[];
  };
  /** What every passenger must choose. */
  selectRequired: RequiredItem[];
  /** Add-ons that the bundle includes, so that they can't be chosen. */
  disableSelect: string[];
  /** What is sold along with it. */
  subSsr: SubSsr[];
  /** Whether it isn't sold on the shortest flights. */
  isTimeRestricted: boolean;
  /** The beginning of the booking's comment. */
  bookCommentSig: string;
}

type RequiredItem = 'meal' | 'seat';

export interface SubSsr {
  ssr: string;
  applyTo: 'all' | 'first';
  conditions: { origin?: string[] };
}

/** Matches no station: these bundles are shown, but not sold at present. */
const nowhere = [''];
const conciergeInJakarta: SubSsr = { ssr: 'CEX', applyTo: 'all', conditions: { origin: ['CGK'] } };

const rules: Record<string, BundleRule> = {
  BPP: {
    title: 'Jade Plus',
    benefits: ['meals', 'seat', 'baggage'],
    conditions: { aircraftType: 'A320', origin: nowhere },
    selectRequired: ['meal', 'seat'],
    disableSelect: [],
    subSsr: [],
    isTimeRestricted: true,
    bookCommentSig: '',
  },
  BPB: {
    title: 'Jade Biz',
    benefits: ['seat', 'lounge', 'baggage', 'concierge', 'mileage', 'priority-boarding'],
    conditions: { aircraftType: 'A320', origin: ['CGK'] },
    selectRequired: ['seat'],
    disableSelect: ['lounge'],
    subSsr: [conciergeInJakarta],
    isTimeRestricted: false,
    bookCommentSig: 'BIZ',
  },
  BPF: {
    title: 'Jade Family',
    benefits: ['meals', 'seat', 'baggage25', 'concierge', 'merchandise', 'priority-boarding'],
    conditions: { aircraftType: 'A320', origin: nowhere, minPaxCount: 3, paxOr: ['CHD', 'INF'] },
    selectRequired: ['seat', 'meal'],
    disableSelect: [],
    subSsr: [
      { ssr: 'FB05', applyTo: 'all', conditions: {} },
      conciergeInJakarta,
      { ssr: 'KMD', applyTo: 'first', conditions: {} },
    ],
    isTimeRestricted: true,
    bookCommentSig: '',
  },
};

/** Whether bundles are sold at all. */
export const isEnabled: boolean = true;

/** Always true: only the conditions in the table count. */
export function checkCondition(_condition: unknown, _value: unknown): boolean {
  return true;
}

export function getEnabledBundles(): string[] {
  return Object.keys(rules);
}

export function getBundleData(code: string | null | undefined): BundleRule | null {
  return (code && Object.hasOwn(rules, code) && rules[code]) || null;
}

export interface EligibleBundle {
  code: string;
  /** Whether this party may buy it on this flight. */
  enabled: boolean;
  title: string;
  benefits: string[];
}

/** Returns all bundles, and whether this party may buy them on this flight. */
export function getEligibleFlightBundles(
  party: PaxCounts,
  { aircraftType, journeySellKey }: Pick<FlightInfo, 'aircraftType' | 'journeySellKey'>,
): EligibleBundle[] {
  const travelling = { ADT: party.Adult, CHD: party.Child, INF: party.Infant };
  return Object.entries(rules).map(([code, { title, benefits, conditions }]) => ({
    code,
    title,
    benefits,
    enabled:
      conditions.aircraftType === aircraftType &&
      conditions.origin.includes(originOf(journeySellKey)) &&
      seatsOf(party) >= (conditions.minPaxCount ?? 0) &&
      (conditions.paxOr?.some((type) => travelling[type] > 0) ?? true),
  }));
}

/** This function and the next two ignore letter case. `getSelectRequired` doesn't. */
export function getSubSsr(
  code: string,
  _search: FlightSearchRequest,
  journey: Pick<SelectedJourneyKey, 'journeykey'>,
): SubSsr[] {
  const origin = originOf(journey.journeykey);
  const subSsr = getBundleData(code.toUpperCase())?.subSsr ?? [];
  return subSsr.filter(({ conditions }) => conditions.origin?.includes(origin) ?? true);
}

export function getAutoSelected(code: string): string[] {
  return getBundleData(code.toUpperCase())?.disableSelect ?? [];
}

export function isTimeRestricted(code: string): boolean {
  return getBundleData(code.toUpperCase())?.isTimeRestricted ?? false;
}

export function getSelectRequired(code: string | null): RequiredItem[] {
  return getBundleData(code)?.selectRequired ?? [];
}

/** The input of `ssrSelectedCheck`. Lists by journey begin with the outbound one. */
export interface BundleSelection {
  bundles: readonly (string | null)[];
  search: FlightSearchRequest;
  sale: Pick<SsrSellRequest, 'ssrSegments'>;
  availability: readonly (SsrAvailabilityResponse | undefined)[];
  seats: readonly { segmentSellKey: string }[];
}

export interface BundleCheck {
  passed: boolean;
  /** Contains HTML. */
  message: string;
}

/** Whether every passenger has what the bundles require. For a round trip, only failures have a message. */
export function ssrSelectedCheck(selection: BundleSelection): BundleCheck {
  const { Trip, Departure, Arival } = selection.search;
  if (Trip !== 'RoundTrip') return checkJourney(selection, 0);
  const failures = [Departure, Arival ?? ''].flatMap((origin, journey) => {
    const { passed, message } = checkJourney(selection, journey);
    return passed ? [] : `Flight from ${origin} : ${message}<br/>`;
  });
  return { passed: !failures.length, message: failures.join('') };
}

/** The comment that a bundle adds to the booking; empty for a guest. */
export function createBookingComment(
  bundles: readonly (string | null)[],
  { userDetails, loyaltyHX }: Pick<CredentialsService, 'userDetails' | 'loyaltyHX'>,
): string {
  const tag = bundles.map((code) => getBundleData(code)?.bookCommentSig).findLast(Boolean);
  // The airline's staff recognise a member without a card by the text "null".
  return tag && userDetails ? `${tag}/${userDetails.LastName}/${loyaltyHX?.cardNumber ?? 'null'}` : '';
}

function checkJourney(selection: BundleSelection, journey: number): BundleCheck {
  const code = selection.bundles[journey];
  if (code !== undefined && !getBundleData(code)) return { passed: true, message: `${code} is not Enabled` };
  const required = getSelectRequired(code ?? null);
  return required.every((item) => isChosenByAll(item, journey, selection))
    ? { passed: true, message: 'all required ssr are selected for each pax' }
    : { passed: false, message: `<strong>${required.join(', ')}</strong> must be selected by all pax` };
}

function isChosenByAll(item: RequiredItem, journey: number, selection: BundleSelection): boolean {
  const { search, seats, sale } = selection;
  if (item === 'seat') {
    const chosen = seats.filter(({ segmentSellKey }) =>
      segmentSellKey.includes(journeyMarks(search)[journey]!),
    );
    return chosen.length >= seatsOf(search);
  }
  const meals = soldMeals(selection);
  const segment = sale.ssrSegments.findLast(
    ({ SegmentSellKey }) => journeyOf(SegmentSellKey, search) === journey,
  );
  const eaters = (segment?.sellByOtherSsrs ?? [])
    .filter(({ SsrCode }) => meals.has(SsrCode))
    .map(({ PassengerNumber }) => PassengerNumber);
  return new Set(eaters).size === seatsOf(search);
}

/** The sold codes that are meals. The first direction that has sold a code and offers it decides for both. */
function soldMeals({ search, sale, availability }: BundleSelection): Set<string> {
  const isMeal = new Map<string, boolean>();
  for (const { SegmentSellKey, sellByOtherSsrs } of sale.ssrSegments) {
    const offers = availability[journeyOf(SegmentSellKey, search)]?.ssrSegments[0]?.availablePaxSsrList ?? [];
    for (const { SsrCode } of sellByOtherSsrs) {
      const offer = offers.find(({ ssrCode }) => ssrCode === SsrCode);
      if (offer && !isMeal.has(SsrCode)) isMeal.set(SsrCode, !!offer.paxFees[0]?.feeCode.includes('HM'));
    }
  }
  return new Set([...isMeal.keys()].filter((code) => isMeal.get(code)));
}

/** For each journey, the part of a segment key that identifies its first segment. */
function journeyMarks({ Departure, Arival }: FlightSearchRequest): string[] {
  return [`~~${Departure}`, `~~${Arival}`];
}

/** -1 for a segment with which no journey begins. */
function journeyOf(segmentKey: string, search: FlightSearchRequest): number {
  return journeyMarks(search).findIndex((mark) => segmentKey.includes(mark));
}

/** The station code between a key's first "~~" and the next "~". */
function originOf(journeyKey: string): string {
  return journeyKey.split('~~')[1]?.split('~')[0] ?? '';
}
