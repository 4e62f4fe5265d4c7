import type { SsrCancelRequest, SsrSellRequest, SsrSellSegment } from 'contract/addons';
import type { Booking } from 'contract/reservation';
import { isRefusal } from '../../../api/failures';
import { allEnded } from '../../../core/all-ended';
import { bagWeight } from '../../../travel/add-ons/add-on-segment';
import { isZone } from '../../../travel/seats/seat-segment';
import type { SoldHere } from '../../flows/frame/add-on-trip';
import { isFor, refund } from './seats';

interface Counter {
  sell(sale: SsrSellRequest): Promise<unknown>;
  cancel(service: SsrCancelRequest): Promise<unknown>;
}

/**
 * What a visit has sold. Until it is held or paid, all of it can be taken back. So the hub works on the booking without
 * it, and what was chosen stays a choice. A seat's zone is no part of it: it goes with its seat.
 */
export class OwnSales {
  /** The notes that went with each service of a passenger; undefined once it is no longer whole. */
  #notes = new Map<string, string | undefined>();
  /** What the booking has of them, one for each piece. */
  pieces: SoldHere[] = [];

  get areAny(): boolean {
    return this.#notes.size > 0;
  }

  /** The booking as it would be without them: theirs is what it has gained since `before`. */
  without(booking: Booking, before: Booking): Booking {
    const rest = structuredClone(booking);
    const earlier = piecesOf(before);
    this.pieces = piecesOf(booking).filter(
      (piece) => this.#notes.has(nameOf(piece)) && !isAmong(earlier, piece),
    );
    for (const piece of this.pieces) takeOff(rest, piece);
    // What the booking doesn't have was not sold after all.
    const sold = new Set(this.pieces.map(nameOf));
    this.#notes = new Map([...this.#notes].filter(([name]) => sold.has(name)));
    return rest;
  }

  /** Asked of the booking as it is held: then they are no choice any more. */
  areIn(booking: Booking | undefined): boolean {
    return !!booking && piecesOf(booking).some((piece) => isAmong(this.pieces, piece));
  }

  /** What of a request isn't sold yet, or not as it says. */
  lacking({ ssrSegments }: SsrSellRequest): SsrSellSegment[] {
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

  /** Takes back what is no longer wanted, and sells what is new. */
  async replace(request: SsrSellRequest, counter: Counter): Promise<void> {
    const ssrSegments = this.lacking(request);
    const [wanted, changed] = [notesOf(request.ssrSegments), notesOf(ssrSegments)];
    const unwanted = this.pieces.map(nameOf).filter((name) => !wanted.has(name) || changed.has(name));
    await allEnded([...new Set(unwanted)].map((name) => this.#takeBack(name, request, counter)));
    this.#notes = wanted;
    if (ssrSegments.length) await counter.sell({ ...request, ssrSegments });
  }

  async #takeBack(name: string, { Signature }: SsrSellRequest, counter: Counter): Promise<void> {
    this.#notes.set(name, undefined);
    try {
      // The last first, since those behind one may move up.
      for (const piece of this.pieces.filter((one) => nameOf(one) === name).toReversed())
        await counter.cancel({ Signature, ...piece });
    } catch (failure) {
      // It is the booking's from now on.
      if (isRefusal(failure)) this.#notes.delete(name);
      throw failure;
    }
  }
}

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
