import type { SsrCancelRequest, SsrSellRequest, SsrSellSegment } from 'contract/addons';
import type { Booking } from 'contract/reservation';
import { firstValueFrom } from 'rxjs';
import { isRefusal } from '../../../api/failures';
import { allEnded } from '../../../core/all-ended';
import { refusalReason } from '../../../core/http/api-error-body';
import { bagWeight } from '../../../travel/add-ons/add-on-segment';
import type { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { isZone } from '../../../travel/seats/seat-segment';
import type { SoldHere } from '../../flows/frame/add-on-trip';
import { isFor, refund } from './seats';

interface Counter {
  lookup: Pick<BookingLookup, 'current'>;
  cancel(piece: SoldHere): Promise<unknown>;
  /** Reads the booking anew. If it has gained what can't be taken back, tells the traveller, and answers false. */
  reread(failure: unknown): Promise<boolean>;
}

/**
 * What a visit has sold. Until it is held or paid, all of it can be taken back. So the hub works on the booking without
 * it, and what was chosen stays a choice. A seat's zone is no part of it: it goes with its seat.
 */
export class OwnSales {
  /** The notes that went with each service of a passenger; undefined while nobody knows how much of it is left. */
  #notes = new Map<string, string | undefined>();
  /** The booking's code, once it is made. */
  #recordLocator = '';
  /** What the booking has of them, one for each piece. */
  pieces: SoldHere[] = [];
  /** Something was sold or taken back since the booking was read. Whatever came of it, the booking knows. */
  isOutdated = false;

  /** The booking as it would be without them, and what that has gained since `before`: nobody can take it back here. */
  without(booking: Booking, before: Booking): { rest: Booking; gained: SoldHere[] } {
    const rest = structuredClone(booking);
    const earlier = piecesOf(before);
    const later = piecesOf(booking).filter((piece) => !isAmong(earlier, piece));
    this.pieces = later.filter((piece) => this.#notes.has(nameOf(piece)));
    for (const piece of this.pieces) takeOff(rest, piece);
    // What the booking doesn't have was not sold after all.
    const sold = new Set(this.pieces.map(nameOf));
    this.#notes = new Map([...this.#notes].filter(([name]) => sold.has(name)));
    this.#recordLocator = booking.recordLocator;
    this.isOutdated = false;
    return { rest, gained: later.filter((piece) => !sold.has(nameOf(piece)) && !isZone(piece.SsrCode)) };
  }

  /** What of a sale is still to be sold, because it isn't yet, or not as it says. */
  lacking(ssrSegments: readonly SsrSellSegment[]): SsrSellSegment[] {
    const notes = notesOf(ssrSegments);
    // "SBG" costs what the bags weigh that are there before it, and the hub has reckoned with none of these.
    const isWeighed = [...notes.keys()].some((name) => name.endsWith('SBG') && !this.#notes.has(name));
    return ssrSegments
      .map((segment) => ({
        ...segment,
        sellByOtherSsrs: segment.sellByOtherSsrs.filter((item) => {
          const name = nameOf({ ...segment, ...item });
          const isSold = this.#notes.has(name) && this.#notes.get(name) === notes.get(name);
          return !isSold || (isWeighed && bagWeight(item.SsrCode) > 0);
        }),
      }))
      .filter(({ sellByOtherSsrs }) => sellByOtherSsrs.length);
  }

  /**
   * Takes back what isn't `wanted` any more, before the rest is sold. What is held by now, or still there after an answer,
   * is the booking's from then on. Answers, like `reread`, whether the traveller can go on.
   */
  async takeBack(wanted: () => readonly SsrSellSegment[], counter: Counter): Promise<boolean> {
    const names = this.#unwanted(wanted());
    if (!names.length) return true;
    let failure: unknown;
    try {
      const held = await this.#held(counter);
      this.isOutdated = true;
      await allEnded(names.map((name) => this.#cancel(name, held, counter)));
    } catch (reason) {
      failure = reason;
    }
    if (!(await counter.reread(failure))) return false;
    // The answer may be all that was lost.
    if (this.#unwanted(wanted()).length) throw failure;
    return true;
  }

  async #held({ lookup }: Counter): Promise<SoldHere[]> {
    if (!this.#recordLocator) return [];
    const booking = await firstValueFrom(lookup.current(this.#recordLocator));
    if (!booking) throw new Error('Nobody knows what is held');
    return piecesOf(booking);
  }

  async #cancel(name: string, held: readonly SoldHere[], counter: Counter): Promise<void> {
    const pieces = this.pieces.filter((piece) => nameOf(piece) === name && !isAmong(held, piece));
    this.#notes.set(name, undefined);
    try {
      // The last first, since those behind one may move up.
      for (const piece of pieces.toReversed()) await counter.cancel(piece);
    } catch (failure) {
      if (isRefusal(failure)) this.#notes.delete(name);
      throw failure;
    }
    this.#notes.delete(name);
  }

  /** The services that have to go before just these can be sold. */
  #unwanted(ssrSegments: readonly SsrSellSegment[]): string[] {
    const [wanted, changed] = [notesOf(ssrSegments), notesOf(this.lacking(ssrSegments))];
    const names = new Set(this.pieces.map(nameOf));
    return [...names].filter((name) => !wanted.has(name) || changed.has(name));
  }

  /** Sells what is new in a request. */
  async sell(request: SsrSellRequest, send: (sale: SsrSellRequest) => Promise<unknown>): Promise<void> {
    const ssrSegments = this.lacking(request.ssrSegments);
    if (!ssrSegments.length) return;
    this.isOutdated = true;
    this.#notes = notesOf(request.ssrSegments);
    await send({ ...request, ssrSegments });
  }
}

/** The toast about what isn't taken back: the airline's own sentence, where it has one, and what that means. */
export const staysBooked = (failure: unknown) =>
  ['page.manage.label.stays', { header: refusalReason(failure), duration: 5000 }] as const;

type Item = Pick<SsrCancelRequest, 'SegmentSellKey' | 'PassengerNumber' | 'SsrCode'>;

function nameOf({ SegmentSellKey, PassengerNumber, SsrCode }: Item): string {
  return [SegmentSellKey, PassengerNumber, SsrCode].join();
}

function notesOf(segments: readonly SsrSellSegment[]): Map<string, string> {
  const notes = new Map<string, string>();
  for (const { SegmentSellKey, sellByOtherSsrs } of segments)
    for (const item of sellByOtherSsrs.filter(({ SsrCode }) => !isZone(SsrCode))) {
      const name = nameOf({ SegmentSellKey, ...item });
      notes.set(name, `${notes.get(name) ?? ''}\n${item.FeeNote ?? ''}`);
    }
  return notes;
}

function piecesOf({ journeys }: Booking): SoldHere[] {
  return journeys
    .flatMap(({ segments }) => segments)
    .flatMap(({ segmentSellKey, paxSSRs }) =>
      paxSSRs.map(({ passengerNumber, ssrNumber, ssrCode }) => ({
        PassengerNumber: passengerNumber,
        SsrNumber: ssrNumber,
        SsrCode: ssrCode,
        SegmentSellKey: segmentSellKey,
      })),
    );
}

function isAmong(pieces: readonly SoldHere[], piece: SoldHere): boolean {
  return pieces.some((one) => one.SsrNumber === piece.SsrNumber && nameOf(one) === nameOf(piece));
}

/** Does to a booking that was read what the airline does to its own when it takes a piece back. */
function takeOff(booking: Booking, piece: SoldHere): void {
  const { journeys, passengers } = booking;
  const { SegmentSellKey, PassengerNumber, SsrNumber, SsrCode } = piece;
  const segment = journeys
    .flatMap(({ segments }) => segments)
    .find(({ segmentSellKey }) => segmentSellKey === SegmentSellKey)!;
  const flight = { departure: segment.departureStation, arrival: segment.arrivalStation };
  const passenger = passengers[PassengerNumber]!;
  const fee = passenger.passengerFees.findLast((one) => one.ssrCode === SsrCode && isFor(one, flight));
  if (fee) refund(booking, passenger, [fee]);
  segment.paxSSRs = segment.paxSSRs.filter(
    (one) =>
      one.passengerNumber !== PassengerNumber || one.ssrCode !== SsrCode || one.ssrNumber !== SsrNumber,
  );
  segment.paxSegments[PassengerNumber]!.baggageAllowanceWeight -= bagWeight(SsrCode);
}
