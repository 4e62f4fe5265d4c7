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
  /** Reads the booking again. If it has gained extras for good, tells the traveller and resolves to false. */
  reread(failure: unknown): Promise<boolean>;
}

/**
 * The extras that a visit has sold. They can be taken back until they are held or paid, so the hub works on
 * the booking without them and treats them as choices. Zones aren't among them: they go with their seat.
 */
export class OwnSales {
  /** The fee notes of each sold service. Undefined while it isn't known whether it was taken back. */
  #notes = new Map<string, string | undefined>();
  /** The booking's code, once it is made. */
  #recordLocator = '';
  /** The sold pieces that the booking contains. */
  pieces: SoldHere[] = [];
  /** Something was sold or taken back since the booking was read. Only reading it again shows the result. */
  isOutdated = false;

  /** The booking without this visit's sales, and what else it has gained for good since `before`. */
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

  /** The part of a sale that isn't sold yet, or was sold with other notes. */
  lacking(ssrSegments: readonly SsrSellSegment[]): SsrSellSegment[] {
    const notes = notesOf(ssrSegments);
    // "SBG" is priced by the baggage in the booking before its sale, and the hub's price leaves out this
    // visit's bags. So these are taken back, and sold again together with it.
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
   * Takes back what isn't `wanted` any more, before the rest is sold. A piece that is held by now, or still
   * there after the airline's answer, stays in the booking. Resolves, like `reread`, to whether the traveller
   * can go on.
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
    // If the cancellation has succeeded and only its answer was lost, nothing is left to take back.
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
      // Begins with the last, since the pieces after a removed one may get new numbers.
      for (const piece of pieces.toReversed()) await counter.cancel(piece);
    } catch (failure) {
      if (isRefusal(failure)) this.#notes.delete(name);
      throw failure;
    }
    this.#notes.delete(name);
  }

  /** The sold services that the new sale lacks or changes, and that have to be taken back before it. */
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

/** The toast about extras that weren't taken back, with the airline's own reason if there is one. */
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

/** Removes a piece, its fee and its weight from our copy of the booking, as the airline does. */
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
