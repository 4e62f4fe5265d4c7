import type { SoldSsr, SsrSellRequest } from 'contract/addons';
import type { BookedPassenger, BookedSegment } from 'contract/reservation';
import type { AddOnItem, AddOnPassenger, AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import { getSsrDetail, priceOf } from '../../../../travel/add-ons/offers';
import type { SeatPassenger } from '../../../../travel/seats/seat-segment';
import type { AddOnJourney, AddOnTrip } from '../../../flows/frame/add-on-trip';
import type { HubHandover } from '../hub-handover';

/** The input of a sync. */
export interface SyncInput {
  trip: AddOnTrip;
  handover: HubHandover;
  /** Rupiah that the dining flow has shown for a tray. */
  priceDex?: number;
  /** The code of the baggage that the member's company pays. */
  corporateBag?: string;
}

/** One passenger on one segment. */
export interface PassengerOnSegment extends SyncInput {
  journey: AddOnJourney;
  segment: AddOnSegment;
  segmentIndex: number;
  passenger: AddOnPassenger;
  seat: SeatPassenger;
  /** The segment and the passenger as they are in the booking. */
  booked: { segment: BookedSegment; passenger: BookedPassenger };
  /** How many pieces of a code the booking has for this passenger on this segment. */
  holds(code: string): number;
}

/** Returns the entries of one kind of add-on for one passenger on one segment. Must not change anything. */
export type Rule = (slot: PassengerOnSegment) => Entry[];

export type PricedTile =
  'seat' | 'baggage' | 'meals' | 'wondera' | 'swab' | 'paxService' | 'lounge' | 'wrapping';

/** Amounts are rupiah. */
export interface Entry {
  /** What the airline is asked to sell. */
  sells?: Omit<SoldSsr, 'PassengerNumber'>;
  /** Flags that the sale request must then have. */
  marks?: Pick<SsrSellRequest, 'IsDiningExp' | 'IsHjnPromo'>;
  /** Its line in the summary. */
  line?: SummaryLine;
  /** What it counts in `totalPrice`, and on its tile. */
  amount?: number;
  tile?: PricedTile;
  /** By how much the booking's total rises, if not by `amount`. */
  cost?: number;
}

export interface SummaryLine {
  /** The price breakdown groups its lines by this. */
  chargeCode: string;
  ssrCode?: string;
  price: number;
}

/** A chosen item, sold at its price. */
export function sold(
  { ssrCode, price, totalPrice }: AddOnItem,
  chargeCode = ssrCode,
  tile?: PricedTile,
): Entry {
  return { sells: { SsrCode: ssrCode }, line: { chargeCode, ssrCode, price }, amount: totalPrice, tile };
}

/** Codes that come with the fare, unless the passenger has them: a second visit must not sell them again. */
export function included(slot: PassengerOnSegment, ...codes: string[]): Entry[] {
  return codes.filter((code) => !slot.holds(code)).map((SsrCode) => ({ sells: { SsrCode } }));
}

/** The same for one that the airline charges and the summary lists. */
export function includedAtItsPrice(slot: PassengerOnSegment, ssrCode: string, chargeCode: string): Entry[] {
  const price = offeredPrice(slot, ssrCode);
  return included(slot, ssrCode).map((entry) => ({
    ...entry,
    line: { chargeCode, ssrCode, price },
    cost: price,
  }));
}

export function offeredPrice({ journey }: PassengerOnSegment, code: string): number {
  return priceOf(getSsrDetail(journey.offer, code)) ?? 0;
}

export function onFirstSegment(rule: Rule): Rule {
  return (slot) => (slot.segmentIndex === 0 ? rule(slot) : []);
}
