import type { SsrAvailabilityResponse, SurpriseEvent, SurpriseEventItem } from 'contract/addons';
import { SurpriseSsrState } from '../../../core/constants/enums';
import type { AddOnPassenger, SurpriseSsr } from '../../../travel/add-ons/add-on-segment';
import { listedIn, priceOf } from '../../../travel/add-ons/offers';
import type { SoldHere } from '../frame/add-on-trip';

export interface SurpriseSsrAvailability {
  ssrCode: string;
  /** Left on the flight. */
  available: number;
  /** Rupiah; 0 for one that can't be bought. */
  price: number;
}

export interface EventWithItems {
  event: SurpriseEvent;
  items: SurpriseEventItem[];
}

/** All surprises of a flight. */
export interface SurpriseCatalogue {
  stock: SurpriseSsrAvailability[];
  events: EventWithItems[];
}

/** One item, offered to one passenger. */
export interface SurpriseOffer {
  item: SurpriseEventItem;
  nameEvent: string;
  paxNumber: number;
  /** Rupiah. */
  amount: number;
  isChecked: boolean;
  /** The booking has it already. */
  isHeld: boolean;
  /** The sender's name. */
  note: string;
}

/** What this visit has `sold` counts as available, since it can be returned. */
export function surpriseStock(
  answer: SsrAvailabilityResponse,
  sold: readonly SoldHere[] = [],
): SurpriseSsrAvailability[] {
  return listedIn(answer)
    .filter(({ ssrCode }) => ssrCode.includes('SID'))
    .map((offer) => ({
      ssrCode: offer.ssrCode,
      available: offer.available + sold.filter(({ SsrCode }) => SsrCode === offer.ssrCode).length,
      price: priceOf(offer) ?? 0,
    }));
}

/** Every item of every event for each passenger, ticked where the passenger has it. */
export function surpriseOffers(
  { stock, events }: SurpriseCatalogue,
  passengers: readonly AddOnPassenger[],
): SurpriseOffer[] {
  return passengers.flatMap(({ passenggerNumber, surpriseSsrs }) => {
    const unmatched = new Set(surpriseSsrs);
    return events.flatMap(({ event, items }) =>
      items.map((item) => {
        // Two events may offer the same item. A surprise ticks only one: that of its own event, if known.
        const own = [...unmatched].find(
          (one) => one.ssrCode === item.ssrCode && (one.event ?? event.name) === event.name,
        );
        if (own) unmatched.delete(own);
        const listed = stock.find(({ ssrCode }) => ssrCode === item.ssrCode)?.price ?? 0;
        return {
          item,
          nameEvent: event.name,
          paxNumber: passenggerNumber,
          amount: own?.price || listed,
          isChecked: !!own,
          isHeld: surpriseSsrs.some((one) => one.ssrCode === item.ssrCode && isSold(one)),
          note: own?.note ?? '',
        };
      }),
    );
  });
}

/** A passenger can have an item only once, so a tick clears that of the same item under another event. */
export function withChange(
  offers: readonly SurpriseOffer[],
  changed: SurpriseOffer,
  changes: Partial<Pick<SurpriseOffer, 'isChecked' | 'note'>>,
): SurpriseOffer[] {
  return offers.map((offer) => {
    if (isSameRow(offer, changed)) return { ...offer, ...changes };
    const isTwin = offer.paxNumber === changed.paxNumber && offer.item.ssrCode === changed.item.ssrCode;
    return isTwin && changes.isChecked ? { ...offer, isChecked: false } : offer;
  });
}

function isSameRow(one: SurpriseOffer, other: SurpriseOffer): boolean {
  return (
    one.paxNumber === other.paxNumber &&
    one.item.id === other.item.id &&
    one.item.eventId === other.item.eventId
  );
}

/** The content of a passenger's tab. */
export function surpriseTab(offers: readonly SurpriseOffer[], paxNumber: number) {
  const ticked = offers.filter((offer) => offer.isChecked && offer.paxNumber === paxNumber);
  const first = ticked[0]?.nameEvent ?? '-';
  return {
    choice: ticked.length > 1 ? `${first}, etc` : first,
    price: ticked.reduce((total, { amount }) => total + amount, 0),
  };
}

/**
 * The reason why the ticks can't be saved, if any. Surprises in the booking count against the stock, too, but
 * never prevent a traveller who wants no more from going on.
 */
export function surpriseFault(
  offers: readonly SurpriseOffer[],
  stock: readonly SurpriseSsrAvailability[],
): string | undefined {
  const ticked = offers.filter(({ isChecked }) => isChecked);
  const wanted = ticked.filter(({ isHeld }) => !isHeld);
  if (!wanted.length) return undefined;
  if (wanted.some(({ note }) => !note.trim())) return 'Please Choose your Wondera and Fill form';
  const limit = stock.find(({ available }) => available !== 0)?.available ?? 0;
  const count = ticked.filter(({ item }) => stock.some(({ ssrCode }) => ssrCode === item.ssrCode)).length;
  return count > limit ? `Wondera left ${limit}` : undefined;
}

/** A passenger's surprises with the ticks applied. One whose item didn't load stays as it is. */
export function withTicks(passenger: AddOnPassenger, offers: readonly SurpriseOffer[]): SurpriseSsr[] {
  const open = offers.filter(({ paxNumber, isHeld }) => paxNumber === passenger.passenggerNumber && !isHeld);
  const kept = passenger.surpriseSsrs.filter(
    ({ ssrCode }) => !open.some(({ item }) => item.ssrCode === ssrCode),
  );
  const ticked = open
    .filter(({ isChecked }) => isChecked)
    .map(({ item, amount, note, nameEvent, paxNumber }) => ({
      ssrCode: item.ssrCode,
      price: amount,
      state: SurpriseSsrState.NEW,
      note,
      event: nameEvent,
      eventDetail: item.description,
      index: paxNumber,
    }));
  return [...kept, ...ticked];
}

export function isSold({ state }: SurpriseSsr): boolean {
  return state === SurpriseSsrState.DEFAULT;
}
